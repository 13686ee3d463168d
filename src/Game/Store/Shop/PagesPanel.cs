using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>A part of the shop that is shown over the darkened room, with pages and tabs below them.</summary>
public abstract class PagesPanel : Element
{
    /// <summary>Width of the tabs for the parts of the shop.</summary>
    private const float LeftEdge = 224;

    protected PagesPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public virtual void OpenPanel() => Shown = true;

    public void ClosePanel() => Shown = false;

    /// <summary>Adds the background and frame around pages and tabs.</summary>
    protected static Element[] Frame(params IReadOnlyList<Element> content) =>
    [
        new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.78f), CatchesPointers = true },
        new Element
        {
            Anchor = Anchor.Fill, Margin = new Edges(LeftEdge, 0, Measure.ScreenMargin, 0),
            Children = [new Fitted { LeastHeight = 1080, Children = content }],
        },
    ];
}
