using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>Stands between an empty tank and the next race: fuel for a video, or the race without it for less experience.</summary>
public sealed class GasWarningPanel : Element
{
    private readonly Element m_Box;
    private Action? m_Race;
    private bool m_HasWatched;

    public GasWarningPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.8f), CatchesPointers = true },
            m_Box = new Plate
            {
                Size = new Vector2(880, 440), CatchesPointers = true,
                Children =
                [
                    new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(56, -44), Size = new Vector2(560, 60), FontSize = TextSize.MainButton,
                        Weight = FontWeight.ExtraBold,
                    }
                        .Localized("ID_TankEmpty", GuiLocalize.CaseType.AllUpper),
                    new FuelGauge { Dock = Anchor.TopRight, Position = new Vector2(-110, -36) },
                    new IconButton { Dock = Anchor.TopRight, Position = new Vector2(-28, -36), HasGlass = false, Icon = Icons.Close, OnClick = OnClosePressed },
                    new Label
                    {
                        Dock = Anchor.Left, Position = new Vector2(56, 26), Size = new Vector2(768, 110), Wraps = true, Color = Palette.Paper,
                    }
                        .Localized("ID_OutOfFuel"),
                    RaceOnButton = new Button { Dock = Anchor.BottomLeft, Position = new Vector2(56, 52), Size = new Vector2(320, 100), OnClick = RaceOn }
                        .Localized("ID_RaceOn", GuiLocalize.CaseType.AllUpper),
                    RefillButton = new MainButton
                    {
                        Dock = Anchor.BottomRight, Position = new Vector2(-48, 52), Size = new Vector2(400, 100), Icon = Icons.Video,
                        OnClick = OnRefillPressed,
                    }
                        .Localized("ID_Refill", GuiLocalize.CaseType.AllUpper),
                ],
            },
        ];
    }

    public event Action? Closed;

    public MainButton RefillButton { get; }

    public Button RaceOnButton { get; }

    /// <summary>Starts a race at once, or with an empty tank as soon as the player has chosen how.</summary>
    public void Ask(Action race)
    {
        if (!OnlineServicePF.Fuel.IsEmpty)
        {
            race();
            return;
        }

        m_Race = race;
        UpdatePanel(true);
    }

    public void UpdatePanel(bool active)
    {
        (Shown, m_HasWatched) = (active, false);
        if (!active)
        {
            m_Race = null;
            Closed?.Invoke();
            return;
        }

        RaceOnButton.Shown = m_Race != null;
        m_Box.Scale = Vector2.Zero;
        m_Box.ScaleTo(1, 0.3f).With(Ease.OutBack);
        Focus.Suggest(RefillButton);
    }

    public void OnClosePressed() => UpdatePanel(false);

    protected override void OnEnabled() => OnlineServicePF.FuelChanged += OnFuelChanged;

    protected override void OnDisabled() => OnlineServicePF.FuelChanged -= OnFuelChanged;

    protected override void OnFrame()
    {
        if (Clock.Frame % 10 == 0) RefillButton.Usable = AdManager.Instance.IsRewardedVideoAvailable();
    }

    private void OnRefillPressed() => AdManager.Instance.ShowRewardedVideo(RewardType.Fuel, callback: () => m_HasWatched = true);

    /// <summary>Fuel that was watched for is there; what the tank gains by itself starts no race.</summary>
    private void OnFuelChanged()
    {
        if (m_HasWatched && !OnlineServicePF.Fuel.IsEmpty) RaceOn();
    }

    private void RaceOn()
    {
        var race = m_Race;
        UpdatePanel(false);
        race?.Invoke();
    }
}
