using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>A press area that stands for a paint.</summary>
public class ColorUIButton : GuiEventForwarder
{
    public ColorInfo? Color { get; set; }
}
