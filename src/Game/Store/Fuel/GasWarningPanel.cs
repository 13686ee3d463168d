using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>
/// Shown before a race without fuel: offers fuel for a video or diamonds, or the race without it for less experience.
/// </summary>
public sealed class GasWarningPanel : Popup
{
    private readonly Label m_Advice;
    private Action? m_Race;

    public GasWarningPanel() : base(Window(1240, 690))
    {
        FuelStoreItems = [new(BuyFuelType.Ad), new(BuyFuelType.Single), new(BuyFuelType.Timed)];
        FuelCapacityItems = [new(0)];
        IReadOnlyList<FuelItem> cards = [.. FuelStoreItems, .. FuelCapacityItems];
        foreach (var card in cards)
        {
            card.Size = new Vector2(270, 290);
            card.Bought += _ => OnFilled(hasWatched: card == FuelStoreItems[0]);
        }

        Fill(
            CreateCloseButton(),
            new FuelGauge { Dock = Anchor.TopLeft, Position = new Vector2(40, -28), Scale = new Vector2(1.5f), Explains = true },
            m_Advice = new Label { Dock = Anchor.TopLeft, Position = new Vector2(56, -160), Size = new Vector2(1128, 70), Wraps = true, Color = Palette.Paper }
                .Localized("ID_OutOfFuel"),
            new Row { Dock = Anchor.TopLeft, Position = new Vector2(56, -244), Spacing = 16, Children = cards },
            RaceOnButton = new Button { Anchor = Anchor.AlongBottom, Y = 88, Size = new Vector2(-112, 80), OnClick = OnRaceOnPressed }
                .Localized("ID_RaceOn", GuiLocalize.CaseType.AllUpper));
    }

    public event Action? Closed;

    /// <summary>Called after a video instead of the race, which it gets, to offer more before.</summary>
    public Action<Action>? OfferMore { private get; init; }

    /// <summary>Whether the last race is over and gets its result as soon as the next one begins.</summary>
    public Func<bool> IsAfterRace { private get; init; } = static () => false;

    /// <summary>Whether there is no fuel for the race that the player wants to begin.</summary>
    public bool IsTankEmpty => IsAfterRace() ? OnlineServicePF.Fuel.IsUsedUp : OnlineServicePF.Fuel.IsEmpty;

    public IReadOnlyList<FuelStoreItem> FuelStoreItems { get; }

    public IReadOnlyList<FuelCapacityItem> FuelCapacityItems { get; }

    public Button RaceOnButton { get; }

    /// <summary>Starts a race at once. If there is no fuel, asks the player first.</summary>
    public void Ask(Action race)
    {
        if (!IsTankEmpty)
        {
            race();
            return;
        }

        m_Race = race;
        UpdatePanel(true);
    }

    protected override void OnOpened() => Focus.Suggest(FuelStoreItems[0].ClaimButton);

    /// <summary>The tank fills up by itself while the player hesitates. Then the race costs a unit as usual, and earns everything.</summary>
    protected override void OnFrame()
    {
        var isEmpty = IsTankEmpty;
        if (m_Advice.Shown == isEmpty) return;
        m_Advice.Shown = isEmpty;
        var text = RaceOnButton.Get<GuiLocalize>()!;
        text.Key = isEmpty ? "ID_RaceOn" : "ID_Race";
        text.OnLocalize();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_Race = null;
        Closed?.Invoke();
    }

    /// <summary>Starts the race after a purchase. Fuel that refills by itself doesn't start it.</summary>
    private void OnFilled(bool hasWatched)
    {
        if (!Shown || IsTankEmpty) return;
        if (hasWatched && (OfferMore, m_Race) is ({ } offer, { } race)) m_Race = () => offer(race);
        RaceOn();
    }

    private void OnRaceOnPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        RaceOn();
    }

    private void RaceOn()
    {
        var race = m_Race;
        UpdatePanel(false);
        race?.Invoke();
    }
}
