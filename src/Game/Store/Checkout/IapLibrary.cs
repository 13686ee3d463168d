namespace Duneshift.Game.Store;

/// <summary>The catalogue of products as it is written down.</summary>
public sealed class IapLibrary
{
    public List<IapItem> Products { get; set; } = [];
}
