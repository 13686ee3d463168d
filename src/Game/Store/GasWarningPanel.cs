/*
 * Covers the screen with a dark layer and a box that offers a video for fuel or closes again. It
 * starts hidden, and UpdatePanel opens and closes it, for callers as well as for its own two
 * buttons.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Core;

namespace Duneshift.Game.Store;

/// <summary>Tells that the tank is empty, and offers fuel for a video.</summary>
public sealed class GasWarningPanel : Element
{
    private readonly Element m_Box;
    private readonly Button m_Refill;

    public GasWarningPanel()
    {
        Anchor = Anchor.Fill;
        Shown = false;
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.8f), CatchesPointers = true },
            m_Box = new Plate
            {
                Size = new Vector2(720, 380), CatchesPointers = true,
                Children =
                [
                    new Image { Anchor = Anchor.Top, Y = -80, Size = new Vector2(76), Icon = Icons.Fuel, Color = Palette.Orange },
                    new Label { Y = 26, Size = new Vector2(620, 100), Wraps = true, Align = TextAlign.Center }.Localized("ID_OutOfFuel"),
                    m_Refill = new Button
                    {
                        Anchor = Anchor.Bottom, Position = new Vector2(-140, 74), Size = new Vector2(260, 76), Icon = Icons.Video,
                        OnClick = OnRefillPressed,
                    }
                        .Localized("ID_Refill", GuiLocalize.CaseType.AllUpper),
                    new Button
                    {
                        Anchor = Anchor.Bottom, Position = new Vector2(140, 74), Size = new Vector2(260, 76),
                        OnClick = () => UpdatePanel(false),
                    }
                        .Localized("ID_Close", GuiLocalize.CaseType.AllUpper),
                ],
            },
        ];
    }

    public void UpdatePanel(bool active)
    {
        Shown = active;
        if (!active) return;
        // Read once per opening: the button doesn't change if a video becomes available or runs
        // out while the box is open.
        m_Refill.Usable = AdManager.Instance.IsRewardedVideoAvailable();
        // The box keeps its full scale from the last opening, so it has to go back to zero for the
        // animation to show again.
        m_Box.Scale = Vector2.Zero;
        m_Box.ScaleTo(1, 0.3f).With(Ease.OutBack);
    }

    private void OnRefillPressed()
    {
        // Closes before the video starts, so the box is gone when the player returns. No callback
        // is passed, so nothing here reacts to the video's end.
        UpdatePanel(false);
        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
    }
}
