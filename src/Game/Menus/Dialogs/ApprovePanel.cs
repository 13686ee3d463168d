using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>The dialog of all screens: a question with Yes and No, or a notice with one button.</summary>
public sealed class ApprovePanel : Element
{
    private const float ButtonDistance = 120;
    private const float OnDashboard = 206;
    private const float BesideCar = 400;
    private const float OverCar = 0.3f;

    private static readonly Color m_ButtonText = Color.White.WithAlpha(200f / 255);

    private readonly FocusMemory m_FocusMemory = new();
    private readonly Keycap m_YesKey;
    private readonly Keycap m_NoKey;
    private ApprovePanelType m_PanelType;
    private Action<bool>? m_ResultCallback;
    private Color m_Shade;

    public ApprovePanel()
    {
        Anchor = Anchor.Fill;
        Shown = false;
        Children =
        [
            BG = new Image { Anchor = Anchor.Fill, CatchesPointers = true },
            MainPanel = new Plate
            {
                Size = new Vector2(720, 380), Color = new Color(38, 38, 41), CatchesPointers = true,
                Children =
                [
                    HeaderText = new Label
                    {
                        Anchor = Anchor.Top, Y = -70, Size = new Vector2(640, 60), FontSize = TextSize.MainButton,
                        Weight = FontWeight.ExtraBold,
                        Leans = true, Align = TextAlign.Center,
                    },
                    InfoText = new Label
                    {
                        Y = 26, Size = new Vector2(620, 130), Wraps = true, Align = TextAlign.Center, GroupsDigits = true,
                        Color = Palette.Chalk.WithAlpha(0.85f),
                    },
                    YesButton = new DialogButton
                    {
                        Anchor = Anchor.Bottom, Y = 74, IsMain = true, OnClick = OnYesPressed,
                        Children = [m_YesKey = new Keycap { Text = "Y", Anchor = Anchor.Bottom, Y = -18 }],
                    },
                    NoButton = new DialogButton
                    {
                        Anchor = Anchor.Bottom, Position = new Vector2(ButtonDistance, 74), OnClick = OnNoPressed,
                        Children = [m_NoKey = new Keycap { Text = "Esc", Anchor = Anchor.Bottom, Y = -18 }],
                    },
                ],
            },
        ];
    }

    public event Action? OnClosedEvent;

    public enum ApprovePanelType
    {
        YesNo,
        OK,
    }

    public Element MainPanel { get; }

    public Image BG { get; }

    public Label HeaderText { get; }

    public Label InfoText { get; }

    public DialogButton YesButton { get; }

    public DialogButton NoButton { get; }

    public bool IsOpen { get; private set; }

    public void InitPanel(Color bgColor) => m_Shade = bgColor;

    /// <param name="infoText">The message.</param>
    /// <param name="headerText">The title.</param>
    /// <param name="panelType">A question, or a notice.</param>
    /// <param name="resultCallback">Called with the answer.</param>
    /// <param name="approveText">The text on a notice's button.</param>
    public void Show(
        string infoText, string headerText, ApprovePanelType panelType, Action<bool>? resultCallback = null, string approveText = "")
    {
        YesButton.Color = NoButton.Color = m_ButtonText;
        (InfoText.Text, HeaderText.Text) = (infoText, headerText);
        (m_ResultCallback, m_PanelType) = (resultCallback, panelType);
        if (!IsOpen) m_FocusMemory.Remember();
        Shown = IsOpen = true;
        if (approveText.Length > 0) YesButton.Text = approveText;
        var isQuestion = panelType == ApprovePanelType.YesNo;
        YesButton.X = isQuestion ? -ButtonDistance : 0;
        NoButton.Shown = isQuestion;
        if (isQuestion)
        {
            YesButton.Text = Localization.Localize("ID_Yes", GuiLocalize.CaseType.AllUpper);
            NoButton.Text = Localization.Localize("ID_No", GuiLocalize.CaseType.AllUpper);
        }

        // The focus is on No, so that pressing a key twice doesn't confirm a question. It is marked even after a click, to show
        // what the key would do.
        Focus.Suggest(isQuestion ? NoButton : YesButton, isMarked: true);
        (BG.Color, YesButton.TakesFocus, m_YesKey.Shown, m_NoKey.Shown) = (m_Shade, true, false, false);
        (MainPanel.Anchor, MainPanel.Position) = (Anchor.Center, Vector2.Zero);
        MainPanel.Scale = Vector2.Zero;
        MainPanel.ScaleTo(1, 0.3f).With(Ease.OutBack);
    }

    /// <summary>Moves beside the car in the room, for questions about it.</summary>
    public void RevealCar()
    {
        BG.Color = m_Shade.WithAlpha(OverCar);
        (MainPanel.Anchor, MainPanel.X) = (Anchor.Right, -BesideCar);
    }

    /// <summary>
    /// Removes the shade, for questions that are shown while driving. Since the keys for steering would also choose an answer,
    /// Yes gets a key of its own.
    /// </summary>
    public void StandAside()
    {
        (BG.Color, YesButton.TakesFocus, m_YesKey.Shown, m_NoKey.Shown) = (m_Shade.WithAlpha(0), false, true, true);
        (MainPanel.Anchor, MainPanel.Y) = (Anchor.Bottom, OnDashboard);
    }

    public void OnYesPressed() => Answer(true);

    public void OnNoPressed()
    {
        if (m_PanelType == ApprovePanelType.YesNo) Answer(false);
        else SoundManager.Instance.PlayButtonClick();
    }

    /// <summary>Closes the dialog without an answer.</summary>
    public void Close()
    {
        OnClosedEvent?.Invoke();
        ClosePanel();
    }

    public void ClosePanel()
    {
        IsOpen = false;
        m_ResultCallback = null;
        Shown = false;
        m_FocusMemory.Restore();
    }

    protected override void OnFrame()
    {
        // A screen that only now opens beneath, as after a race that didn't come about, has marked its own button.
        var usual = NoButton.Shown ? NoButton : YesButton;
        if (Focus.Current is not (null or DialogButton) && Focus.IsInFront(usual)) Focus.Set(usual);
        if (m_YesKey.Shown && !HastyPresses.AreIgnored && (Input.WasPressed(Key.Y) || Input.WasPressed(Key.PadNorth))) OnYesPressed();
    }

    private void Answer(bool isYes)
    {
        SoundManager.Instance.PlayButtonClick();
        // Close first, since the callback may open the next dialog.
        var callback = m_ResultCallback;
        Close();
        callback?.Invoke(isYes);
    }
}
