/*
 * Shows the opponent's chat in a bubble that follows their car across the screen. OnChatReceived
 * fills the bubble when a message arrives, and OnLateFrame moves it for as long as it is shown.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Customization;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online.Screens;

/// <summary>What the opponent says while driving close ahead: the bubble hangs over the car.</summary>
[Order(AfterCameras)]
public sealed class CarMessage : Element
{
    private const int AfterCameras = 1001;
    private const float RoofHeight = 1.5f;
    private const float OverRoof = 40;
    private const float LeastX = 260;

    private readonly PlayerMessagePanel m_Message;

    public CarMessage()
    {
        (Anchor, Reachable) = (Anchor.Fill, false);
        Add(m_Message = new PlayerMessagePanel { Anchor = Anchor.BottomLeft, NamesSpeaker = true });
    }

    protected override void OnStarted() => MultiplayerManager.ChatReceivedEvent += OnChatReceived;

    /// <summary>
    /// The event is static and would otherwise keep calling this element after its end.
    /// </summary>
    protected override void OnDestroyed() => MultiplayerManager.ChatReceivedEvent -= OnChatReceived;

    protected override void OnLateFrame()
    {
        if (!m_Message.Shown || GameManager.Instance is not { OpponentCar: { } car, MainCamera: { } eye }) return;
        if (eye.ToScreen(car.Object.Position + new Vector3(0, RoofHeight, 0)) is not { } seen)
        {
            // Without a point on the screen the message is ended, not just hidden until the car is
            // back in view.
            m_Message.Silence();
            return;
        }

        var place = seen / Canvas.PixelsPerUnit;
        // The panel is anchored at the bottom, so Y is turned round by subtracting from Height.
        // Math.Clamp throws if its limits cross, so the canvas must be at least 520 units across.
        m_Message.Position = new Vector2(Math.Clamp(place.X, LeastX, Canvas.UnitsAcross - LeastX), Height - place.Y + OverRoof);
    }

    private void OnChatReceived(int chat)
    {
        // A message that can't be shown now is dropped, not kept for later.
        if (Registry.ChatMuted || GameManager.Instance is not { } race || !race.Is3DChatVisible()) return;
        if (ChatManager.Instance.GetChatInfo((Chat)chat) is not { } info) return;
        var speaker = MultiplayerManager.Opponent;
        m_Message.UpdateSpeaker(RacerName.Call(speaker?.Name, isPlayer: false), MultiplayerManager.OpponentProfilePicture, speaker?.Country ?? -1);
        m_Message.Say(info);
        SoundManager.Instance.Play(MenuSound.Chat);
    }
}
