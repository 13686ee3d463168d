using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Customization;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online.Screens;

/// <summary>
/// Labels over the cars of a race of two. At the start both show their driver's name, on the road only the opponent's does. A chat
/// message takes the name's place.
/// </summary>
[Order(AfterCameras)]
public sealed class OverCars : Element
{
    private const int AfterCameras = 1001;
    private const float RoofHeight = 1.5f;
    private const float LeastX = 260;

    /// <summary>Above the roof, in units of the screen.</summary>
    private const float MessageAt = 40;

    /// <summary>Between a message and the upper edge of the screen.</summary>
    private const float LeastTop = 24;

    /// <inheritdoc cref="MessageAt"/>
    private const float NameAt = 18;

    /// <summary>In metres. Beyond this distance a name shrinks with its car.</summary>
    private const float NearTag = 12;

    private const float SmallestTag = 0.62f;

    /// <summary>In metres. Whatever is this near to the opponent's position doesn't hide the car: it may be the car itself.</summary>
    private const float CarLength = 4;

    private const float FadesPerSecond = 5;

    private readonly NameTag m_OwnName;
    private readonly NameTag m_Name;
    private readonly PlayerMessagePanel m_Message;

    /// <summary>Fades to 0 while another car hides the opponent's, or the name would seem to belong to that car.</summary>
    private float m_Sight = 1;

    public OverCars()
    {
        (Anchor, Reachable) = (Anchor.Fill, false);
        Children =
        [
            m_OwnName = new NameTag { Anchor = Anchor.BottomLeft },
            m_Name = new NameTag { Anchor = Anchor.BottomLeft },
            m_Message = new PlayerMessagePanel { Anchor = Anchor.BottomLeft, NamesSpeaker = true },
        ];
    }

    protected override void OnStarted() => MultiplayerManager.ChatReceivedEvent += OnChatReceived;

    protected override void OnDestroyed() => MultiplayerManager.ChatReceivedEvent -= OnChatReceived;

    protected override void OnLateFrame()
    {
        m_OwnName.Shown = m_Name.Shown = false;
        if (GameManager.Instance is not { OpponentCar: { } opponent, UserCar: { } car, MainCamera: { } eye } race) return;
        var isStart = race.RaceState == EnRaceState.Preparing && race.SecondsToStart > GameManager.EnterCarToSecondsStart;
        if (isStart) Hang(m_OwnName, MultiplayerManager.User, isPlayer: true, car.Position, eye);
        if (isStart || (race.RaceState == EnRaceState.Running && !m_Message.Shown))
        {
            Hang(m_Name, MultiplayerManager.Opponent, isPlayer: false, opponent.Object.Position, eye);
            // On the road the name fades with its car. At the start both cars stand side by side in full view.
            m_Sight = Maths.MoveTowards(m_Sight, IsHidden(opponent.Object.Position, eye) ? 0 : 1, FadesPerSecond * Clock.Delta);
            m_Name.Alpha = isStart ? 1 : opponent.Opacity * m_Sight;
        }

        if (!m_Message.Shown) return;
        // A car that is overtaken leaves its message behind at the edge of the screen, until it has been read.
        if (FindPlace(opponent.Object.Position, eye) is { } place)
            m_Message.Position = new Vector2(
                Math.Clamp(place.X, LeastX, Canvas.UnitsAcross - LeastX), MathF.Min(place.Y + MessageAt, Height - m_Message.Size.Y - LeastTop));
    }

    private static bool IsHidden(Vector3 car, Camera eye)
    {
        var from = eye.Object.Position;
        var way = car + new Vector3(0, 1, 0) - from;
        return RoadPhysics.Ray(from, way, way.Length() - CarLength, CollisionLayers.Mask(GameManager.LayerCarAI), out _);
    }

    private void Hang(NameTag tag, MultiplayerParticipant? racer, bool isPlayer, Vector3 car, Camera eye)
    {
        var distance = Vector3.Distance(car, eye.Object.Position);
        if (distance > eye.Far || FindPlace(car, eye) is not { } place) return;
        tag.Show((racer?.Name ?? default) with { IsMe = isPlayer }, racer?.Country ?? -1);
        tag.Position = place + new Vector2(0, NameAt);
        tag.Scale = new Vector2(Math.Clamp(NearTag / distance, SmallestTag, 1));
        tag.Shown = true;
    }

    /// <summary>Where the car's roof is on the screen, from its lower left.</summary>
    private Vector2? FindPlace(Vector3 car, Camera eye) =>
        eye.ToScreen(car + new Vector3(0, RoofHeight, 0)) is not { } seen ? null
            : new Vector2(seen.X / Canvas.PixelsPerUnit, Height - seen.Y / Canvas.PixelsPerUnit);

    private void OnChatReceived(int chat)
    {
        if (Registry.ChatMuted || GameManager.Instance is not { } race || !race.Is3DChatVisible()) return;
        if (ChatManager.Instance.GetChatInfo((Chat)chat) is not { } info) return;
        var speaker = MultiplayerManager.Opponent;
        m_Message.UpdateSpeaker(speaker?.Name ?? default, MultiplayerManager.OpponentProfilePicture, speaker?.Country ?? -1);
        m_Message.Say(info);
        SoundManager.Instance.Play(MenuSound.Chat);
    }
}
