using Duneshift.Engine.Packs;

namespace Duneshift.Catalogue;

internal static class PackPlaces
{
    /// <summary>Says whether a pack comes with the game, is downloaded when needed, or is missing.</summary>
    public static string Describe(string name)
    {
        var pack = name.ToLowerInvariant();
        if (PackLibrary.IsShipped(pack)) return "on the device";
        return PackLibrary.IsOffered(pack) ? "on demand" : "MISSING";
    }
}
