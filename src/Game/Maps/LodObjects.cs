namespace Duneshift.Game.Maps;

public sealed class LodObjects
{
    /// <summary>Groups of objects; each higher quality adds the next group.</summary>
    public List<LodGroup> LODQualityObjects { get; set; } = [];
}
