using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>A banner for messages from friends, which can be answered while it is shown.</summary>
public sealed class NotifPanel : SlidingBanner
{
    /// <summary>
    /// How long a friend's call can be answered: the friend waits for twenty seconds, and the way to the garage takes some of them.
    /// </summary>
    public const float SecondsOfCall = 12;

    private const float SecondsOfNews = 5;

    /// <summary>Until then, its keys are meant for what was there before, such as the way back or a car's horn.</summary>
    private const float SecondsToRead = 1;

    private const float ButtonHeight = 76;

    private readonly bool m_IsOnResult;
    private readonly Label m_MainText;
    private readonly ProfilePicture m_ProfilePict;
    private Action<bool>? m_ResultCallback;
    private bool m_IsQuestionNext;
    private double m_ReadFrom;

    /// <summary>Takes the answer to the message that is shown once the open one has made room.</summary>
    private Action<bool>? m_NextCallback;

    /// <param name="isOnResult">Whether it shows friends' calls on a race's result, and not all messages in the garage.</param>
    public NotifPanel(bool isOnResult = false) : base(new Vector2(1100, 151), isOnResult ? SecondsOfCall : SecondsOfNews, isGlass: false)
    {
        m_IsOnResult = isOnResult;
        Fill(
            m_ProfilePict = new ProfilePicture { X = -478, Size = new Vector2(96) },
            m_MainText = new Label
            {
                Pivot = new Vector2(0, 0.5f), X = -406, Size = new Vector2(510, 126), Weight = FontWeight.SemiBold, Wraps = true, MaxLines = 3,
            },
            YesButton = new DialogButton
            {
                IsMain = true, OnClick = () => Answer(true),
                Children = [new Keycap { Text = "Y", Sign = isOnResult ? PadSign.Left : null, Anchor = Anchor.Bottom, Y = -18 }],
            },
            NoButton = new DialogButton
            {
                X = 420, Size = new Vector2(200, ButtonHeight), OnClick = () => Answer(false),
                Children = [new Keycap { Text = "Esc", Anchor = Anchor.Bottom, Y = -18 }],
            },
            CloseButton = new IconButton
            {
                X = 472, Size = new Vector2(Measure.Target), HasGlass = false, Icon = Icons.Close, IconShare = 0.4f, OnClick = () => Answer(false),
            });
    }

    public enum NotifPanelType
    {
        YesNo,
        Go,
    }

    /// <summary>Shows "Go" for messages without a question.</summary>
    public DialogButton YesButton { get; }

    public DialogButton NoButton { get; }

    public IconButton CloseButton { get; }

    /// <summary>Whether it shows a question, for whose answer somebody waits.</summary>
    public bool IsAsking => IsOpen && NoButton.Shown;

    /// <summary>The usual button of a gamepad talks to the opponent there.</summary>
    private Key PadKey => m_IsOnResult ? Key.PadWest : Key.PadNorth;

    /// <param name="mainText">The text, including the sender's name.</param>
    /// <param name="profileUrl">The sender's picture.</param>
    /// <param name="playerName">The sender's name, which is highlighted in the text.</param>
    /// <param name="panelType">A question, or a button that leads to the message's screen.</param>
    /// <param name="resultCallback">Called with the answer; false if there was none.</param>
    public void Show(string mainText, string profileUrl, DriverName playerName, NotifPanelType panelType, Action<bool>? resultCallback)
    {
        // Don't replace a question with news, which is also in a list.
        if ((IsAsking || m_IsQuestionNext) && panelType == NotifPanelType.Go) return;
        var isQuestion = m_IsQuestionNext = panelType == NotifPanelType.YesNo;
        var replaced = m_NextCallback;
        m_NextCallback = resultCallback;
        Slide(() => Fill(mainText, profileUrl, playerName, isQuestion, resultCallback), isQuestion ? SecondsOfCall : null);
        replaced?.Invoke(false);
    }

    /// <summary>Answers an open question with No. False if there is none in front, and the key for it means something else.</summary>
    public bool Refuse()
    {
        if (!IsAsking || !IsMeant(NoButton)) return false;
        Answer(false);
        return true;
    }

    public override void ClosePanel(bool animate)
    {
        var callback = m_ResultCallback;
        m_ResultCallback = null;
        base.ClosePanel(animate);
        callback?.Invoke(false);
    }

    /// <summary>The message that still waits for its turn isn't answered either.</summary>
    public override void Dismiss()
    {
        var next = m_NextCallback;
        (m_NextCallback, m_IsQuestionNext) = (null, false);
        base.Dismiss();
        next?.Invoke(false);
    }

    /// <summary>
    /// Keys of its own, since the banner is gone before the arrow keys could reach it. They don't work while a video or a payment
    /// covers it.
    /// </summary>
    protected override void OnFrame()
    {
        if (!IsOpen || Focus.IsTyping || !(Input.WasPressed(Key.Y) || Input.WasPressed(PadKey))) return;
        if (IsMeant(YesButton)) Answer(true);
    }

    private bool IsMeant(DialogButton button) => Clock.Real >= m_ReadFrom && Focus.IsInFront(button);

    private void Fill(string mainText, string profileUrl, DriverName playerName, bool isQuestion, Action<bool>? resultCallback)
    {
        (m_ResultCallback, m_NextCallback, m_IsQuestionNext, m_ReadFrom) = (resultCallback, null, false, Clock.Real + SecondsToRead);
        (NoButton.Shown, CloseButton.Shown) = (isQuestion, !isQuestion);
        (YesButton.X, YesButton.Size) = isQuestion ? (218, new Vector2(172, ButtonHeight)) : (281, new Vector2(220, ButtonHeight));
        YesButton.Text = Localization.Localize(isQuestion ? "ID_Yes" : "ID_Go", GuiLocalize.CaseType.AllUpper);
        NoButton.Text = Localization.Localize("ID_No", GuiLocalize.CaseType.AllUpper);
        m_MainText.Text = mainText.Replace($"{playerName}", $"<color=yellow>{playerName}</color>", StringComparison.Ordinal);
        m_ProfilePict.Show(profileUrl);
        // A sound, since the question is only shown for a few seconds and the player may be looking elsewhere.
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
