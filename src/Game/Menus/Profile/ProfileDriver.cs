/*
 * Shows the driver through a texture into which GeneralManager's profile character is rendered, so
 * the figure itself lives outside this element. While enabled, it switches that character on and
 * turns it to the front angle as a greeting, until the player drags. The owner calls Empty when a
 * new player is chosen and Dress when the profile is there. The gear is kept, so that it can be
 * put on again when downloads finish.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Catalogues;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Menus;

/// <summary>The player's driver in their gear, in front of the number of their level.</summary>
public sealed class ProfileDriver : Element
{
    public const float AreaWidth = 560;

    /// <summary>
    /// The angle at which the greeting starts; it ends at 0 after half a second.
    /// </summary>
    private const float FirstAngle = 25;

    private readonly NumberLabel m_Level;
    private readonly Image m_Figure;
    private readonly Image m_TurnSign;
    private EquippedExpressions m_Gear = new();
    private Tween? m_Greeting;

    public ProfileDriver()
    {
        // The page covers the right end, so that only the left corners are round.
        (Anchor, Pivot, Size) = (Anchor.AlongLeft, new Vector2(0, 0.5f), new Vector2(AreaWidth + Measure.Radius, 0));
        (Clips, ClipRadius) = (true, Measure.Radius);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = new Color(17, 17, 19) },
            m_Level = new NumberLabel
            {
                Anchor = Anchor.AlongTop, Y = -310, Size = new Vector2(-Measure.Radius, 400), FontSize = 400,
                Color = Palette.Chalk.WithAlpha(0.085f), Align = Engine.Typography.TextAlign.Center,
            },
            m_Figure = new Image
            {
                Dock = Anchor.TopLeft, Position = new Vector2(-136, -92), Size = new Vector2(832),
                Texture = ResourceManager.Instance.GameResources.CharacterProfileRender,
            },
            new Scrim
            {
                Dock = Anchor.AlongBottom, Size = new Vector2(0, 312), Top = Palette.Ink.WithAlpha(0),
                Bottom = Palette.Ink.WithAlpha(0.9f),
            },
            Hand = new ProfileCharacterMove(),
            m_TurnSign = new Image
            {
                Dock = Anchor.TopRight, Position = new Vector2(-44, -30), Size = new Vector2(40), Icon = Icons.Turn,
                Color = Palette.Ash,
            },
        ];
        // The greeting and the drag both write CharacterProfileAngle. If the tween went on, it
        // would overwrite the player's turning on its next step.
        Hand.Turned += () =>
        {
            m_TurnSign.Shown = false;
            m_Greeting?.Kill();
        };
    }

    public ProfileCharacterMove Hand { get; }

    /// <summary>Hides the figure, which still wears the gear of the last player, and the level until <see cref="Dress"/>.</summary>
    public void Empty() => m_Figure.Shown = m_Level.Shown = false;

    internal void Dress(EquippedExpressions gear, int level)
    {
        m_Level.Value = level;
        m_Figure.Shown = m_Level.Shown = true;
        // Stored before the call below, which reads the gear from this field.
        m_Gear = gear;
        Dress();
    }

    protected override void OnEnabled()
    {
        GeneralManager.ProfileCharacterRenderMode = ProfileCharacterRenderMode.Profile;
        GeneralManager.SetProfileCharacterActive(true);
        // Dressing again after a download gives the figure the gear that wasn't at hand the first
        // time.
        CustomizationRepository.Instance.Downloaded += Dress;
        // Without a manager there is no angle to turn. The subscription above is made all the
        // same, and OnDisabled removes it in either case.
        if (GeneralManager.Instance is not { } manager) return;
        manager.CharacterProfileAngle = FirstAngle;
        m_Greeting = Tweening.To(
            manager, static m => m.CharacterProfileAngle, static (m, angle) => m.CharacterProfileAngle = angle, 0, 0.5f,
            realTime: true)
            .With(Ease.OutCubic);
    }

    protected override void OnDisabled()
    {
        // The angle belongs to the manager and outlives this element, so a greeting left running
        // would go on changing it after the profile has closed.
        m_Greeting?.Kill();
        CustomizationRepository.Instance.Downloaded -= Dress;
        GeneralManager.SetProfileCharacterActive(false);
    }

    private void Dress()
    {
        // The figure may be missing or already destroyed. The gear then stays in m_Gear until the
        // next call.
        if (GeneralManager.Instance?.ProfileCharacter is not { Alive: true } figure) return;
        (figure.Helmet, figure.Suit, figure.Glove) = (m_Gear.EquippedHelmet, m_Gear.EquippedSuit, m_Gear.EquippedGlove);
    }
}
