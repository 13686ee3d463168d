using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>Comes down from above when a friend has sent something, and can be answered while it is there.</summary>
public sealed class NotifPanel : SlidingBanner
{
    private const float ButtonHeight = 76;

    private readonly Label m_MainText;
    private readonly ProfilePicture m_ProfilePict;
    private readonly Keycap m_YesKey;
    private Action<bool>? m_ResultCallback;
    private bool m_IsQuestionNext;

    public NotifPanel() : base(new Vector2(1100, 151), shownSeconds: 5, isGlass: false) => Fill(
        m_ProfilePict = new ProfilePicture { X = -478, Size = new Vector2(96) },
        m_MainText = new Label
        {
            Pivot = new Vector2(0, 0.5f), X = -406, Size = new Vector2(510, 84), Weight = FontWeight.SemiBold, Wraps = true, MaxLines = 2,
        },
        YesButton = new DialogButton
        {
            IsMain = true, OnClick = () => Answer(true), Children = [m_YesKey = new Keycap { Text = "Y", Anchor = Anchor.Bottom, Y = -18 }],
        },
        NoButton = new DialogButton { X = 420, Size = new Vector2(200, ButtonHeight), OnClick = () => Answer(false) },
        CloseButton = new IconButton
        {
            X = 472, Size = new Vector2(Measure.Target), HasGlass = false, Icon = Icons.Close, IconShare = 0.4f, OnClick = () => Answer(false),
        });

    public enum NotifPanelType
    {
        YesNo,
        Go,
    }

    /// <summary>Also says "Go", where there is nothing to refuse.</summary>
    public DialogButton YesButton { get; }

    public DialogButton NoButton { get; }

    public IconButton CloseButton { get; }

    /// <param name="mainText">With the sender's name, as it is to be seen.</param>
    /// <param name="profileUrl">The sender's picture.</param>
    /// <param name="playerName">It stands out where the text has it.</param>
    /// <param name="panelType">A question, or the way to where the message belongs.</param>
    /// <param name="resultCallback">Told the answer; none is a no.</param>
    public void Show(string mainText, string profileUrl, string playerName, NotifPanelType panelType, Action<bool>? resultCallback)
    {
        // Somebody waits for the answer to a question; mere news stands in a list, too.
        if (((IsOpen && NoButton.Shown) || m_IsQuestionNext) && panelType == NotifPanelType.Go) return;
        m_IsQuestionNext = panelType == NotifPanelType.YesNo;
        Slide(() => Fill(mainText, profileUrl, playerName, panelType == NotifPanelType.YesNo, resultCallback));
    }

    public override void ClosePanel(bool animate)
    {
        var callback = m_ResultCallback;
        m_ResultCallback = null;
        base.ClosePanel(animate);
        callback?.Invoke(false);
    }

    /// <summary>Nobody gets there with the arrows before it is gone.</summary>
    protected override void OnFrame()
    {
        if (IsOpen && m_YesKey.Shown && !Focus.IsTyping && (Input.WasPressed(Key.Y) || Input.WasPressed(Key.PadNorth))) Answer(true);
    }

    private void Fill(string mainText, string profileUrl, string playerName, bool isQuestion, Action<bool>? resultCallback)
    {
        (m_ResultCallback, m_IsQuestionNext) = (resultCallback, false);
        (NoButton.Shown, m_YesKey.Shown, CloseButton.Shown) = (isQuestion, isQuestion, !isQuestion);
        (YesButton.X, YesButton.Size) = isQuestion ? (218, new Vector2(172, ButtonHeight)) : (281, new Vector2(220, ButtonHeight));
        YesButton.Text = Localization.Localize(isQuestion ? "ID_Yes" : "ID_Go", GuiLocalize.CaseType.AllUpper);
        NoButton.Text = Localization.Localize("ID_No", GuiLocalize.CaseType.AllUpper);
        var (text, name) = (RichText.Escape(mainText), RichText.Escape(playerName));
        m_MainText.Text = name.Length > 0 ? text.Replace(name, $"<color=yellow>{name}</color>", StringComparison.Ordinal) : text;
        m_ProfilePict.Show(profileUrl);
        // The question stays for a few seconds only, and the player may be looking elsewhere.
        if (isQuestion) SoundManager.Instance.Play(MenuSound.Chat);
    }

    private void Answer(bool isYes)
    {
        SoundManager.Instance.PlayButtonClick();
        var callback = m_ResultCallback;
        m_ResultCallback = null;
        ClosePanel(false);
        callback?.Invoke(isYes);
    }
}
