namespace Duneshift.Game.Store;

/// <summary>The table of products.</summary>
public sealed class IapLibrary
{
    public List<IapItem> Products { get; set; } = [];
}
