using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Catalogues;

/// <summary>The driver's gear that comes with the game.</summary>
public sealed class CustomizationLibrary
{
    public CustomizationInfo? DefaultHelmet { get; set; }

    public CustomizationInfo? DefaultGloves { get; set; }

    public CustomizationInfo? DefaultSuit { get; set; }

    /// <summary>A badge for each tier.</summary>
    public List<Texture> Tiers { get; set; } = [];

    public List<CustomizationInfo> Helmets { get; set; } = [];

    public List<CustomizationInfo> Gloves { get; set; } = [];

    public List<CustomizationInfo> Suits { get; set; } = [];
}
