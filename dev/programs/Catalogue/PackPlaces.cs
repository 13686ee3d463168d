using Duneshift.Engine.Packs;

namespace Duneshift.Catalogue;

internal static class PackPlaces
{
    /// <summary>Whether a pack comes with the game, is fetched when it is needed, or is missing altogether.</summary>
    public static string Describe(string name)
    {
        var pack = name.ToLowerInvariant();
        if (PackLibrary.IsShipped(pack)) return "on the device";
        return PackLibrary.IsOffered(pack) ? "on demand" : "MISSING";
    }
}
