/*
 * Lets the player say short chats in a duel and shows what both racers say as bubbles. InitPanel
 * comes first: it reads the saved filter, rebuilds the items from the loadout and lays them out.
 * Clicks, digits and the gamepad all lead to OnChatItemPressed, which either refuses or goes on to
 * Send, and sending closes the dialog. Chats of the opponent come in through an event of
 * MultiplayerManager. The context decides how a gamepad chooses: by a mark in the race, where the
 * items take no focus, and by the focus on the result.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Online.Screens;

/// <summary>
/// The quick chat of races of two: the emojis and lines that the player has chosen, and the bubbles of both. The same in the
/// race and on its result.
/// </summary>
public sealed class ChatPanel : Element
{
    private const float OpenSeconds = 0.2f;
    private const float SecondsBetweenChats = 2;
    private const float Gap = 8;
    /// <summary>
    /// Three emojis and two of these gaps are as wide as a line: 3 * 142 + 2 * 9 = 444.
    /// </summary>
    private const float EmojiGap = 9;
    private const float BubbleGap = 24;
    private const int EmojisPerRow = 3;
    private const int Digits = 9;

    private readonly ChatContext m_Context;
    private readonly List<ChatItem> m_ChatItems = [];
    private readonly ScrollView m_ScrollRect;
    private readonly Button m_Filter;
    private readonly IconButton m_MuteImage;
    private readonly Element m_Empty;
    private readonly PlayerMessagePanel m_PlayerMessage;
    private readonly PlayerMessagePanel m_EnemyMessage;
    private readonly FocusMemory m_FocusMemory = new();
    /// <summary>
    /// The item that the gamepad's chat button says in a race. Mark keeps it in step with the
    /// item's own IsMarked, so change it there, except when the items themselves are thrown away.
    /// </summary>
    private ChatItem? m_Marked;
    private ChatFilter m_ChatFilter;
    /// <summary>
    /// Negative infinity makes the time since the last chat infinite, so the first one isn't
    /// refused as too early.
    /// </summary>
    private double m_LastSendTime = double.NegativeInfinity;

    /// <param name="context">Ingame or LevelEnd.</param>
    public ChatPanel(ChatContext context)
    {
        (m_Context, Anchor, Shown) = (context, Anchor.Fill, false);
        Children =
        [
            m_PlayerMessage = IsIngame
                ? new PlayerMessagePanel { Anchor = Anchor.Bottom, Y = 270 }
                : new PlayerMessagePanel { Pivot = new Vector2(0, 1), HasTail = false },
            m_EnemyMessage = IsIngame
                ? new PlayerMessagePanel { Anchor = Anchor.Top, NamesSpeaker = true, HasTail = false }
                : new PlayerMessagePanel { Pivot = Vector2.One, HasTail = false },
            ChatDialog = new Plate
            {
                // On a result there are texts behind it.
                Color = Palette.Ink.WithAlpha(IsIngame ? 0.86f : 0.98f), CatchesPointers = true, Shown = false,
                Children =
                [
                    m_Filter = new Button
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(16, -16), Size = new Vector2(344, Measure.Target), TakesFocus = !IsIngame,
                        OnClick = OnFilterPressed, Children = [new Keycap { Text = "0", Dock = Anchor.Right, X = -4 }],
                    },
                    m_MuteImage = new IconButton
                    {
                        Dock = Anchor.TopRight, Position = new Vector2(-16, -16), Size = new Vector2(92, Measure.Target), TakesFocus = !IsIngame,
                        OnClick = OnMutePressed,
                    },
                    m_ScrollRect = new ScrollView { Anchor = Anchor.Fill, Margin = new Edges(16, 92, 16, 16) },
                    m_Empty = new Label
                    {
                        Size = new Vector2(420, 40), Color = Palette.Paper, Align = TextAlign.Center, Shown = false,
                    }.Localized("ID_ChatSelect"),
                ],
            },
        ];
        PlaceDialog();
    }

    public Element ChatDialog { get; }

    public IReadOnlyList<ChatItem> ChatItems => m_ChatItems;

    public bool IsOpen { get; private set; }

    private bool IsIngame => m_Context == ChatContext.Ingame;

    private static IngameUI IngameUI => IngameUI.Instance!;

    /// <summary>Offers what the player has chosen by now.</summary>
    public void InitPanel()
    {
        Shown = GameManager.IsDuel;
        if (!Shown) return;
        // The saved number may lie outside the enum, so it is forced into it. ChatFilterMax is the
        // count of filters and not one of them, hence the - 1.
        m_ChatFilter = (ChatFilter)Math.Clamp(Registry.LastSelectedChatFilter, 0, (int)ChatFilter.ChatFilterMax - 1);
        InitChatItems();
        FilterChatItems();
        ShowMuted();
    }

    public void OnChatPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        if (IsOpen) ClosePanel();
        else OpenPanel();
    }

    /// <summary>Opening the chat also unmutes the opponent.</summary>
    public void OpenPanel()
    {
        IsOpen = ChatDialog.Shown = true;
        // Stops a closing animation that is still running, since its completion would hide the
        // dialog that has just been opened.
        Tweening.Kill(ChatDialog);
        ChatDialog.ScaleTo(1, OpenSeconds);
        if (!IsIngame && m_ChatItems.Find(item => item.Shown) is { } first)
        {
            // Remembered before the focus moves, so that ClosePanel can give it back to whatever
            // had it.
            m_FocusMemory.Remember();
            Focus.Suggest(first);
        }

        // Without a gamepad, or when the filter leaves no item, this passes null and so removes an
        // old mark.
        Mark(IsIngame && Input.IsByGamepad ? m_ChatItems.Find(item => item.Shown) : null);
        if (!Registry.ChatMuted) return;
        Mute(false);
        IngameUI.ShowSystemMessage(Localization.Localize("ID_ChatUnmuted"));
    }

    public void ClosePanel()
    {
        // Sending closes the panel too, and a second call must neither restart the animation nor
        // restore the focus again.
        if (!IsOpen) return;
        // Cleared at once, while the dialog stays visible until it has shrunk. So TakeKeys stops
        // saying items during the animation.
        IsOpen = false;
        Tweening.Kill(ChatDialog);
        ChatDialog.ScaleTo(0, OpenSeconds).OnCompleted(() => ChatDialog.Shown = false);
        m_FocusMemory.Restore();
    }

    public void OnChatItemPressed(ChatItem chatItem)
    {
        // Being muted is checked before the pause. A refusal leaves m_LastSendTime alone, so
        // impatient presses don't prolong the wait: after a chat at 10 s, a press at 11.5 s is
        // refused and one at 12 s goes out.
        if (Registry.ChatMuted) Refuse("ID_UnmuteToUseChat");
        else if (Clock.Real - m_LastSendTime < SecondsBetweenChats) Refuse("ID_DontFloodChat");
        else Send(chatItem.ChatInfo);
    }

    /// <summary>
    /// Digits say the first entries, since the arrow keys are used for driving in a race. Nine emojis take them all, so that 0 leads
    /// on to the lines. On a gamepad, the direction pad chooses one, and the button that opens the chat says it. The result takes the
    /// same keys.
    /// </summary>
    public void TakeKeys()
    {
        // Shown has to be checked, because FilterChatItems numbers only the visible items and
        // hidden ones keep their old digit. Adding the digit to Digit0 relies on the digit keys
        // following each other in the enum.
        var said = m_ChatItems.Find(item => item is { Shown: true, Digit: { } digit } && Input.WasPressed(Key.Digit0 + digit));
        // On the result the focus may be on something other than a chat item. Then this gives
        // null, and the same press falls through to OnChatPressed below, which closes the open
        // dialog.
        if (Input.WasPressed(Key.PadNorth)) said = IsIngame ? m_Marked : Focus.Current as ChatItem;
        // The order of these branches matters: the chat button says an item only while the dialog
        // is open and one is chosen, and otherwise opens or closes it.
        if (IsOpen && said is { Shown: true }) OnChatItemPressed(said);
        else if (IsOpen && Input.WasPressed(Key.Digit0)) OnFilterPressed();
        else if (Input.WasPressed(Key.C) || Input.WasPressed(Key.PadNorth)) OnChatPressed();
        else if (IsIngame && IsOpen && !DrivingAxes.IsStickPushed) MoveMark();
    }

    public void OnMutePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        // Comes before the report and the message, as both read the setting again and have to tell
        // the new state.
        Mute(!Registry.ChatMuted);
        Analytics.Instance.SendChatMute(Registry.ChatMuted);
        IngameUI.ShowSystemMessage(Localization.Localize(Registry.ChatMuted ? "ID_ChatMuted" : "ID_ChatUnmuted"));
    }

    public void OnFilterPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        // Steps to the next filter and from the last one back to 0.
        m_ChatFilter = (ChatFilter)(((int)m_ChatFilter + 1) % (int)ChatFilter.ChatFilterMax);
        Registry.LastSelectedChatFilter = (int)m_ChatFilter;
        Registry.Save();
        FilterChatItems();
    }

    /// <summary>
    /// The event refers to this panel for as long as it is subscribed, so OnDestroyed has to undo
    /// this.
    /// </summary>
    protected override void OnStarted() => MultiplayerManager.ChatReceivedEvent += OnChatReceived;

    protected override void OnDestroyed() => MultiplayerManager.ChatReceivedEvent -= OnChatReceived;

    /// <summary>What is said from the car in sight hangs over that car.</summary>
    private void OnChatReceived(int chat)
    {
        // OverCars listens to the same event and takes the chat when Is3DChatVisible is true. The
        // opposite test here keeps one message from appearing in both places.
        if (!Object.ActiveInTree || Registry.ChatMuted || GameManager.Instance is not { } race || race.Is3DChatVisible()) return;
        // The panel of the race speaks only while the race is running, and that of the result only
        // when it isn't.
        if (IsIngame != (race.RaceState == EnRaceState.Running)) return;
        // A number without a known chat is dropped silently.
        if (ChatManager.Instance.GetChatInfo((Chat)chat) is not { } info) return;
        var speaker = MultiplayerManager.Opponent;
        m_EnemyMessage.UpdateSpeaker(speaker?.Name ?? default, MultiplayerManager.OpponentProfilePicture, speaker?.Country ?? -1);
        m_EnemyMessage.Say(info);
        // It hangs from its upper edge.
        if (IsIngame) m_EnemyMessage.Y = -166 - m_EnemyMessage.Size.Y;
        else m_EnemyMessage.Position = FindPlaceBeside(IngameUI.MultiResultPanel.OpponentResultPanel, -1);
        SoundManager.Instance.Play(MenuSound.Chat);
    }

    /// <summary>On the result both speak beside their photos, where nothing is written.</summary>
    private Vector2 FindPlaceBeside(PlayerResultPanel racer, int side) =>
        ToLocal(racer.Sign.ToScreen(new Vector2(side * (racer.Sign.Size.X + BubbleGap), 0)));

    private void PlaceDialog()
    {
        if (IsIngame)
        {
            (ChatDialog.Anchor, ChatDialog.Pivot) = (Anchor.AlongRight, Vector2.One);
            ChatDialog.Margin = new Edges(0, 160, 0, 210);
            (ChatDialog.Size, ChatDialog.X) = (ChatDialog.Size with { X = 476 }, -38);
        }
        else
        {
            (ChatDialog.Anchor, ChatDialog.Pivot) = (Anchor.BottomLeft, Vector2.Zero);
            (ChatDialog.Position, ChatDialog.Size) = (new Vector2(64, 160), new Vector2(476, 620));
        }

        // Starts shrunk to nothing, so that the first OpenPanel has something to grow from.
        ChatDialog.Scale = Vector2.Zero;
    }

    private void InitChatItems()
    {
        // The marked item is about to be removed, and MoveMark would otherwise start from its
        // position.
        m_Marked = null;
        m_ScrollRect.Content.Clear();
        m_ChatItems.Clear();
        var loadout = OnlineServicePF.GetExpressionsEquipmentViewModel();
        var lines = IsIngame ? loadout.GetPreviewChatsInGame() : loadout.GetPreviewChatsLevelEnd();
        // Emojis have to come before lines, since FilterChatItems tells them apart by index.
        // OfType drops the numbers for which there is no chat.
        foreach (var info in loadout.GerPreviewEmojis().Concat(lines).Select(id => ChatManager.Instance.GetChatInfo((Chat)id)).OfType<ChatInfo>())
        {
            var item = new ChatItem(info) { Dock = Anchor.TopLeft, TakesFocus = !IsIngame };
            item.Clicked += () => OnChatItemPressed(item);
            m_ChatItems.Add(item);
            m_ScrollRect.Content.Add(item);
        }
    }

    /// <summary>Emojis in rows of three, then the lines below each other.</summary>
    private void FilterChatItems()
    {
        m_Filter.Localized(m_ChatFilter switch { ChatFilter.Emoji => "ID_Emoji", ChatFilter.Text => "ID_Text", _ => "ID_All" });
        foreach (var item in m_ChatItems) item.Shown = m_ChatFilter == ChatFilter.All || item.ChatFilter == m_ChatFilter;
        var shown = m_ChatItems.Where(item => item.Shown).ToList();
        var emojis = shown.Count(item => item.ChatFilter == ChatFilter.Emoji);
        // Rounds the rows up: 4 emojis give (4 + 2) / 3 = 2 rows of 104 + 8, so the lines begin
        // 224 below the top. Without emojis it is 0 and they begin at the top.
        var linesFrom = (emojis + EmojisPerRow - 1) / EmojisPerRow * (ChatItem.EmojiSize.Y + Gap);
        for (var i = 0; i < shown.Count; i++)
        {
            // Counts visible items only, so the digits start at 1 under each filter. The tenth
            // item gets none.
            shown[i].Digit = i < Digits ? i + 1 : null;
            // Y falls downwards. Index 4 is column 1 of row 1, at (151, -112); with 4 emojis the
            // first line is at -224 and the second at -300.
            shown[i].Position = i < emojis
                ? new Vector2(i % EmojisPerRow * (ChatItem.EmojiSize.X + EmojiGap), -(i / EmojisPerRow) * (ChatItem.EmojiSize.Y + Gap))
                : new Vector2(0, -linesFrom - (i - emojis) * (ChatItem.LineSize.Y + Gap));
        }

        m_Empty.Shown = shown.Count == 0;
        m_ScrollRect.Content.Size = new Vector2(ChatItem.LineSize.X, linesFrom + (shown.Count - emojis) * (ChatItem.LineSize.Y + Gap));
        m_ScrollRect.ScrollTo(Vector2.Zero, 0);
    }

    private void MoveMark()
    {
        // Each axis is -1, 0 or 1, and opposite keys pressed together cancel out.
        var way = new Vector2(Pressed(Key.PadRight) - Pressed(Key.PadLeft), Pressed(Key.PadUp) - Pressed(Key.PadDown));
        if (way == Vector2.Zero) return;
        // Without a mark, the search starts just above the first item at (0, 0), so that pressing
        // down finds it.
        var from = m_Marked?.Position ?? new Vector2(0, 1);
        // The lines are as wide as a row of emojis, so only those in the same row are beside each other.
        var next = m_ChatItems.Where(item => item.Shown && Vector2.Dot(item.Position - from, way) > 0 && (way.X == 0 || item.Y == from.Y))
            .MinBy(item => Vector2.DistanceSquared(item.Position, from));
        // At the edge of the list nothing lies that way, and the mark stays where it is.
        if (next != null) Mark(next);

        static int Pressed(Key key) => Input.WasPressed(key) ? 1 : 0;
    }

    private void Mark(ChatItem? item)
    {
        // The old mark goes before the new one is set, so marking the same item again leaves it
        // marked.
        m_Marked?.IsMarked = false;
        m_Marked = item;
        if (item == null) return;
        item.IsMarked = true;
        m_ScrollRect.Reveal(item);
    }

    private static void Refuse(string reason)
    {
        SoundManager.Instance.Play(MenuSound.Locked);
        IngameUI.Tell(reason);
    }

    private void Send(ChatInfo chat)
    {
        // Only a chat that is really sent starts the pause that OnChatItemPressed checks.
        m_LastSendTime = Clock.Real;
        MultiplayerManager.SendChat((int)chat.Chat);
        Analytics.Instance.SendChat($"{chat.Chat}", IsIngame);
        // In the race the bubble keeps the place given in the constructor. On the result it
        // depends on where the player's sign is now.
        if (!IsIngame) m_PlayerMessage.Position = FindPlaceBeside(IngameUI.MultiResultPanel.PlayerResultPanel, 1);
        m_PlayerMessage.Say(chat);
        SoundManager.Instance.Play(MenuSound.Chat);
        ClosePanel();
    }

    private void Mute(bool isMuted)
    {
        Registry.ChatMuted = isMuted;
        Registry.Save();
        ShowMuted();
    }

    private void ShowMuted()
    {
        // The setting lives in Registry and can change outside this panel, which is why InitPanel
        // calls this as well.
        m_MuteImage.Icon = Registry.ChatMuted ? Icons.Muted : Icons.Sound;
        m_MuteImage.Color = Registry.ChatMuted ? Palette.Ash : Palette.Chalk;
    }
}
