/*
 * Covers the screen in black, then either moves straight on to the intro scene or opens a dialog
 * over the game title. OnStarted makes that choice from the stored consent. One label serves both
 * the question and the privacy text: TurnPage switches it, and m_IsPolicy tells which of the two
 * it holds. Accept stores the answer and leads to the same intro scene as the shortcut for players
 * who have agreed before.
 */
using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.StartUp;

/// <summary>Asks once, at the first start, whether the player agrees to what is stored about them.</summary>
public sealed class Consent : Canvas
{
    private const float OpenSeconds = 0.3f;
    /// <summary>
    /// Also fixes the dialog's lower edge: Y is -100 - 476 / 2 = -338. Growing to 640 leaves that
    /// edge in place and raises the upper one from 138 to 302.
    /// </summary>
    private const float AskingHeight = 476;

    /// <summary>The window's height with the whole privacy text.</summary>
    private const float TallHeight = 640;

    private readonly GameTitle m_Title;
    private readonly Label m_Text;
    /// <summary>
    /// Starts false to match the texts set in the constructor.
    /// </summary>
    private bool m_IsPolicy;

    public Consent() => Children =
    [
        m_Title = new GameTitle { Anchor = Anchor.Top, Y = -170, Scale = new Vector2(0.8f) },
        Dialog = new Plate
        {
            // It grows upwards, so that "Agree" doesn't move while somebody is about to press it.
            Pivot = new Vector2(0.5f, 0), Size = new Vector2(900, AskingHeight), Y = -100 - AskingHeight / 2, CastsShadow = true,
            Children =
            [
                new Label
                {
                    Anchor = Anchor.AlongTop, Y = -76, Size = new Vector2(-96, 60), FontSize = TextSize.MainButton,
                    Weight = FontWeight.ExtraBold,
                    Leans = true, Align = TextAlign.Center,
                }.Localized("ID_ConsentTitle"),
                m_Text = new Label
                {
                    Anchor = Anchor.Fill, Margin = new Edges(64, 132, 64, 190), Wraps = true, AlignDown = 0, Align = TextAlign.Center,
                    Color = Palette.Paper,
                }.Localized("ID_ConsentText"),
                ReadPrivacyPolicyButton = new Button
                {
                    Dock = Anchor.BottomLeft, Position = new Vector2(48, 48), Size = new Vector2(260, 84), OnClick = TurnPage,
                }
                    .Localized("ID_PrivacyPolicy"),
                QuitButton = new Button
                {
                    Dock = Anchor.BottomLeft, Position = new Vector2(324, 48), Size = new Vector2(160, 84),
                    OnClick = GameHost.RequestQuit,
                }
                    .Localized("ID_Quit"),
                AcceptButton = new MainButton
                {
                    Dock = Anchor.BottomRight, Position = new Vector2(-48, 48), Size = new Vector2(320, 84), OnClick = Accept,
                }
                    .Localized("ID_Accept"),
            ],
        },
        Black = new Image { Anchor = Anchor.Fill, Color = Color.Black },
    ];

    public Element Dialog { get; }

    /// <summary>Covers the screen until it is known whether the player must be asked.</summary>
    public Element Black { get; }

    public Pressable ReadPrivacyPolicyButton { get; }

    public Pressable AcceptButton { get; }

    public Pressable QuitButton { get; }

    protected override void OnStarted()
    {
        // Hidden before the check, so that a player who has already agreed sees only black until
        // the intro replaces this scene.
        Dialog.Shown = false;
        if (Registry.ConsentAccepted)
        {
            SceneLoader.Load(StartScenes.Intro);
            return;
        }

        // Added only when the player is asked, because the intro scene brings its own Music.
        Object.Add<Music>(StartScenes.ChooseMusic);
        Black.Shown = false;
        Dialog.Shown = true;
        // The pop needs a start at zero; OutBack overshoots the full size a little before it
        // settles.
        Dialog.Scale = Vector2.Zero;
        Dialog.ScaleTo(1, OpenSeconds).With(Ease.OutBack);
        Focus.Suggest(AcceptButton, isMarked: true);
    }

    protected override void OnFrame()
    {
        // Going back works only from the privacy text; on the question these keys do nothing here.
        // Once Accept has hidden the dialog they are ignored too.
        if (m_IsPolicy && Dialog.Shown && (Input.WasPressed(Key.Escape) || Input.WasPressed(Key.PadEast))) TurnPage();
    }

    /// <summary>Switches between the question and the privacy text.</summary>
    private void TurnPage()
    {
        SoundManager.Instance.PlayButtonClick();
        // Flipped first, since all the choices below read the new value.
        m_IsPolicy = !m_IsPolicy;
        Dialog.SizeTo(new Vector2(Dialog.Size.X, m_IsPolicy ? TallHeight : AskingHeight), OpenSeconds).With(Ease.OutCubic);
        // The title would be partly outside a low window.
        m_Title.FadeTo(m_IsPolicy ? 0 : 1, OpenSeconds);
        (m_Text.FontSize, m_Text.Align) = m_IsPolicy ? (TextSize.Button, TextAlign.Left) : (TextSize.Row, TextAlign.Center);
        ChangeText(m_Text, m_IsPolicy ? "ID_PrivacyPolicyText" : "ID_ConsentText");
        ChangeText(ReadPrivacyPolicyButton, m_IsPolicy ? "ID_Back" : "ID_PrivacyPolicy");
    }

    /// <summary>
    /// The element must carry a GuiLocalize. The key is set before OnLocalize, which takes no
    /// argument and so depends on what is stored.
    /// </summary>
    private static void ChangeText(Element element, string key)
    {
        var text = element.Get<GuiLocalize>()!;
        text.Key = key;
        text.OnLocalize();
    }

    private void Accept()
    {
        SoundManager.Instance.PlayButtonClick();
        Dialog.Shown = false;
        // Stored and saved before the scene changes, so that OnStarted finds the answer at the
        // next start and doesn't ask again.
        Registry.ConsentAccepted = true;
        Registry.Save();
        SceneLoader.Load(StartScenes.Intro);
    }
}
