namespace Duneshift.Game.Maps;

public sealed class LodObjects
{
    /// <summary>Group by group, each added by the next better quality.</summary>
    public List<LodGroup> LODQualityObjects { get; set; } = [];
}
