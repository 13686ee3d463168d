using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>
/// A part of the shop that is shown over the darkened room, with pages and tabs below them. Before the first login of a run, it
/// only says that it needs a connection, since goods and prices aren't known yet.
/// </summary>
public abstract class PagesPanel : Element
{
    /// <summary>Width of the tabs for the parts of the shop.</summary>
    private const float LeftEdge = 224;

    private readonly Label m_Hindrance = new Label
    {
        Size = new Vector2(900, 60), FontSize = TextSize.MainButton, Weight = FontWeight.SemiBold, Align = TextAlign.Center, Color = Palette.Paper,
    }.Localized("ID_YouMustBeOnline");

    private Element m_Pages = null!;

    protected PagesPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public virtual void OpenPanel()
    {
        Shown = true;
        ShowWhatIsKnown();
    }

    public void ClosePanel() => Shown = false;

    /// <summary>Adds the background and frame around pages and tabs.</summary>
    protected Element[] Frame(params IReadOnlyList<Element> content) =>
    [
        new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.78f), CatchesPointers = true },
        new Element
        {
            Anchor = Anchor.Fill, Margin = new Edges(LeftEdge, 0, Measure.ScreenMargin, 0),
            Children = [new Fitted { LeastHeight = 1080, Children = [m_Pages = new Element { Anchor = Anchor.Fill, Children = content }, m_Hindrance] }],
        },
    ];

    protected override void OnFrame() => ShowWhatIsKnown();

    private void ShowWhatIsKnown()
    {
        m_Pages.Shown = OnlineServicePF.PlayFabId.Length > 0;
        m_Hindrance.Shown = !m_Pages.Shown;
    }
}
