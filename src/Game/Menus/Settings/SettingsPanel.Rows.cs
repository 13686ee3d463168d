/*
 * Builds the rows of the two settings pages and ties each control to the code that handles it.
 * CreateGeneral and CreateControls are iterators that the constructor spreads into the pages, so
 * the elements are made, the handlers attached and the late properties set while they are
 * enumerated. Each must be run once per panel: a second run would attach the handlers again. A
 * switch passes through SwitchRow, which wires the toggle and leaves the layout to Row; other
 * controls go straight to Row.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The rows of both pages.</summary>
public sealed partial class SettingsPanel
{
    /// <summary>
    /// Places are counted downwards from the top edge, so Y is negative: row 3 lies at -366 - 3 *
    /// 92 = -642.
    /// </summary>
    private const float RowWidth = 728;
    private const float RowHeight = 92;
    private const float FirstRow = -366;

    /// <summary>
    /// Keeps a function beside each toggle instead of a value, so that the present state can be
    /// read again at any later time.
    /// </summary>
    private readonly List<(SwitchToggle Toggle, Func<bool> IsOn)> m_Switches = [];

    private ListRow m_VibrationRow = null!;
    /// <summary>
    /// Stands beside the road keys, and OnFrame shows it only while the transmission isn't
    /// automatic.
    /// </summary>
    private KeyHintRow m_GearHint = null!;

    public SwitchToggle SoundButton { get; } = new();

    public SwitchToggle SfxButton { get; } = new();

    public SwitchToggle MirrorsButton { get; } = new();

    public SwitchToggle ShowFlagButton { get; } = new();

    public SwitchToggle VibrationButton { get; } = new();

    public Label LanguageText { get; private set; } = null!;

    /// <summary>For players who bought the removal of adverts and still see them.</summary>
    public ListRow RestoreButton { get; private set; } = null!;

    public Button PrivacyButton { get; private set; } = null!;

    /// <summary>Only shown in the garage.</summary>
    public DangerButton DeleteAccount { get; private set; } = null!;

    public PreviewPanel Preview { get; private set; } = null!;

    private Choice SpeedUnitChoice { get; } = new() { Size = new Vector2(300, 64) };

    private Choice TransmissionChoice { get; } = new();

    private Choice ThrottleChoice { get; } = new();

    /// <summary>
    /// As wide as a whole row, since it stands below its caption and not at the right end of it.
    /// </summary>
    private Choice SteeringChoice { get; } = new()
    {
        Size = new Vector2(RowWidth, 132),
    };

    private IEnumerable<Element> CreateGeneral()
    {
        yield return SwitchRow(0, Icons.Music, "ID_Music", SoundButton, () => Settings.SoundOn, ChooseSound);
        yield return SwitchRow(1, Icons.Sound, "ID_Effects", SfxButton, () => Settings.SfxOn, ChooseSfx);
        yield return SwitchRow(2, Icons.Mirror, "ID_Mirrors", MirrorsButton, () => Settings.MirrorsOn, ChooseMirrors);
        yield return SwitchRow(3, Icons.Flag, "ID_ShowFlag", ShowFlagButton, () => ShowsFlag, ChooseShowFlag);
        // The number of the option is cast straight to the enum, so the options must keep the
        // order of the SpeedUnit values.
        SpeedUnitChoice.Chosen += unit => OnSpeedUnitPressed((SpeedUnit)unit);
        yield return Row(0, isRight: true, Icons.Speed, "ID_SpeedUnit", SpeedUnitChoice);
        yield return Row(1, isRight: true, Icons.Globe, "ID_Language", CreateLanguageChoice());
        // Only a picture: the press is handled by the row, which takes the focus because it is
        // given an action.
        var arrow = new Image { X = -18, Size = new Vector2(28), Icon = Icons.Right, Color = Palette.Paper };
        yield return RestoreButton = Row(2, isRight: true, Icons.Receipt, "ID_RestorePurchases", arrow, OnRestorePressed);
        yield return m_VibrationRow = SwitchRow(
            3, Icons.Stick, "ID_Vibration", VibrationButton, PlayerSettings.Vibration,
            sample: () => VibrationManager.Instance.VibrateCheckpoint(), isRight: true);
        // Stands 20 below the four rows, at -366 - 4 * 92 - 20 = -754. A fifth row in this column
        // would cover it.
        yield return PrivacyButton = new Button
        {
            Dock = Anchor.TopLeft, Position = new Vector2(192, FirstRow - 4 * RowHeight - 20), Size = new Vector2(348, Measure.Target), Icon = Icons.Info,
            OnClick = OnPrivacyPolicyPressed,
        }.Localized("ID_PrivacyPolicy");
        yield return DeleteAccount = new DangerButton
        {
            Dock = Anchor.TopRight, Position = new Vector2(-192, FirstRow - 4 * RowHeight - 20), Size = new Vector2(348, Measure.Target), Icon = Icons.Bin,
            OnClick = OnDeleteAccountPressed,
        }.Localized("ID_DeleteAccount");
    }

    private IEnumerable<Element> CreateControls()
    {
        // The first option passes true and the second false, so swapping the options would turn
        // the setting round. Steering instead looks its option up in m_SteeringModes, whose order
        // must match the one on screen.
        TransmissionChoice.Chosen += option => OnTransmissionPressed(option == 0);
        ThrottleChoice.Chosen += option => OnThrottlePressed(option == 0);
        SteeringChoice.Chosen += mode => OnSteeringPressed(m_SteeringModes[mode]);
        yield return Row(0, isRight: false, Icons.Gate, "ID_Transmission", TransmissionChoice);
        yield return Row(1, isRight: false, Icons.Throttle, "ID_Throttle", ThrottleChoice);
        // Without a control the row is a mere caption that takes no focus; the choice follows
        // below it.
        yield return Row(2, isRight: false, Icons.Wheel, "ID_Steering", null);
        (SteeringChoice.Anchor, SteeringChoice.Pivot) = (Anchor.TopLeft, new Vector2(0, 1));
        // The pivot is the upper left corner, so this is the top edge: three rows end at -642, and
        // 16 more give -658.
        SteeringChoice.Position = new Vector2(192, FirstRow - 3 * RowHeight - 16);
        yield return SteeringChoice;
        // Its place is derived from the choice above, -658 - 132 - 28 = -818, so the choice must
        // have its position and size by now.
        yield return new Row
        {
            Dock = Anchor.TopLeft, Position = new Vector2(192, SteeringChoice.Y - SteeringChoice.Size.Y - 28), Spacing = 10,
            Children =
            [
                new KeyHintRow(
                    isForRoad: true, ("\u2190 \u2192", "ID_Steering"), ("\u2191", "ID_Throttle"), ("\u2193", "ID_Brake"), ("N", "ID_Nitro"), ("H", "ID_Horn"),
                    ("C", "ID_Talk"), ("Esc", "ID_Pause")),
                m_GearHint = new KeyHintRow(isForRoad: true, ("A Z", "ID_Gears")),
            ],
        };
        // The preview must exist before its wrapper, whose scale is worked out from the preview's
        // width. The wrapper fits it to the width of a row, while AdjustPanelLayout sets the scale
        // of the preview itself; kept apart, neither overwrites the other. The pivot in the upper
        // right corner keeps that corner in place when the preview shrinks.
        Preview = new PreviewPanel { Anchor = Anchor.TopRight, Pivot = Vector2.One };
        yield return new Element
        {
            Anchor = Anchor.TopRight, Position = new Vector2(-192, FirstRow), Scale = new Vector2(RowWidth / Preview.Size.X),
            Children = [Preview],
        };
    }

    /// <param name="sample">Demonstrates the setting when it is switched on.</param>
    private ListRow SwitchRow(
        int index, Icon icon, string key, SwitchToggle toggle, Setting<bool> setting, Action? sample = null, bool isRight = false) =>
        SwitchRow(index, icon, key, toggle, () => setting.Value, on =>
        {
            // The setting is changed first, so that the sample meets the new value. The sample is
            // called after either choice, on or off.
            setting.Choose(on);
            sample?.Invoke();
        }, isRight);

    private ListRow SwitchRow(
        int index, Icon icon, string key, SwitchToggle toggle, Func<bool> isOn, Action<bool> choose, bool isRight = false)
    {
        // The whole row acts as the switch, for mouse and keys.
        toggle.Reachable = false;
        // A press on the row reaches this handler through toggle.Click. The choice is made before
        // the sound is asked for, so the click is played with the new setting in place.
        toggle.Clicked += () =>
        {
            choose(toggle.IsOn);
            SoundManager.Instance.PlayButtonClick();
        };
        m_Switches.Add((toggle, isOn));
        var row = Row(index, isRight, icon, key, toggle);
        row.Clicked += toggle.Click;
        return row;
    }

    /// <summary>
    /// Lays out one row, 192 from the left or right edge, and puts the control at its right end.
    /// The caption leaves room for the control's width and 20 more, so 320 for a choice 300 wide,
    /// and none without a control.
    /// </summary>
    private static ListRow Row(int index, bool isRight, Icon icon, string key, Element? control, Action? press = null)
    {
        // Switch rows pass no action, since SwitchRow attaches the click afterwards, and would
        // otherwise miss the focus. Rows with a choice take none, which leaves it to the choice.
        var isSwitch = control is SwitchToggle;
        var row = new ListRow
        {
            Dock = isRight ? Anchor.TopRight : Anchor.TopLeft, Position = new Vector2(isRight ? -192 : 192, FirstRow - index * RowHeight),
            Size = new Vector2(RowWidth, RowHeight), Icon = icon, TakesFocus = isSwitch || press != null,
            RoomAtRight = control?.Size.X + 20 ?? 0,
        }.Localized(key);
        // Adding null to an event changes nothing, so rows without an action need no check.
        row.Clicked += press;
        if (control == null) return row;
        (control.Anchor, control.Pivot) = (Anchor.Right, new Vector2(1, 0.5f));
        // Makes the row the parent of the control, which EnableTab relies on when it focuses the
        // row of the first switch.
        row.Add(control);
        return row;
    }

    /// <summary>
    /// The label is 140 narrower than the plate, which leaves 220 of 360 for the name and room for
    /// the two buttons of 64.
    /// </summary>
    private Element CreateLanguageChoice() => new Plate
    {
        Size = new Vector2(360, 64), Color = Palette.Ink.WithAlpha(0.55f),
        Children =
        [
            new IconButton { HasGlass = false, Dock = Anchor.Left, Size = new Vector2(64), Icon = Icons.Left, OnClick = OnLanguageLeftPressed },
            LanguageText = new Label
            {
                Anchor = Anchor.Fill, Size = new Vector2(-140, 0), FontSize = TextSize.Button, Weight = FontWeight.SemiBold,
                Align = TextAlign.Center,
            },
            new IconButton
            {
                HasGlass = false, Dock = Anchor.Right, Size = new Vector2(64), Icon = Icons.Right,
                OnClick = OnLanguageRightPressed,
            },
        ],
    };
}
