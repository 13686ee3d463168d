using System.Globalization;
using System.Runtime.CompilerServices;

namespace Duneshift.Game.Progression;

/// <summary>
/// One level of a mission. Each kind is a class of its own, which answers those of the hooks below that it counts by. What
/// has to outlast the run is kept in the mission's progress; a kind's own fields live no longer than the level.
/// </summary>
public abstract class MissionLevel
{
    /// <summary>The level's record in the order in which it was written, each value as text.</summary>
    public IReadOnlyDictionary<string, string?> Properties { get; private set; } = new Dictionary<string, string?>();

    public ILevelsMissionInterface MissionInterface { get; private set; } = null!;

    public string RewardType => Properties["RewardType"]!;

    public int RewardAmount => Whole();

    public virtual string Name => Describe("Name", [.. Properties.Values]);

    public virtual string Title => Localization.Localize($"ID_{GetType().Name}Title", GuiLocalize.CaseType.AllUpper);

    public virtual string Description => Describe("Description", [.. Properties.Values]);

    protected float Progress => MissionInterface.Progress;

    public void Init(IReadOnlyDictionary<string, string?> properties, ILevelsMissionInterface missionInterface) =>
        (Properties, MissionInterface) = (properties, missionInterface);

    /// <summary>Done or not done, unless the kind counts.</summary>
    public virtual UIMissionBarData GetBarData() => new(1, (int)MathF.Round(Progress));

    /// <summary>Every physics step of a running race.</summary>
    public virtual void OnGameUpdate(float deltaTime) { }

    public virtual void OnOvertake() { }

    public virtual void OnOvertakeComboEnd() { }

    /// <summary>Once a race, when it starts to run.</summary>
    public virtual void OnGameStart() { }

    /// <summary>The services have booked a race's result.</summary>
    public virtual void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) { }

    public virtual void OnSteeringModeChanged(SteeringMode steeringMode) { }

    /// <param name="currencyCode">One of <see cref="Currency"/>.</param>
    /// <param name="amount">What was just spent.</param>
    public virtual void OnCurrencySpent(string currencyCode, int amount) { }

    public virtual void OnFriendAdded() { }

    public virtual void OnUserCrashed() { }

    public virtual void OnOpposingLaneEntered() { }

    public virtual void OnOpposingLaneLeft() { }

    /// <param name="completedMission">The mission whose level was claimed, as it was before.</param>
    public virtual void OnMissionCompleted(IMission completedMission) { }

    public virtual void OnTestDriveFinished() { }

    /// <summary>A race that two had agreed on has been booked.</summary>
    public virtual void OnFriendRaceFinished() { }

    /// <summary>The level has just become the player's.</summary>
    public virtual void OnMissionLoaded() { }

    public virtual void OnUserXpUpdated() { }

    /// <param name="i">The line or emoji that was sent.</param>
    public virtual void OnChatSent(int i) { }

    public virtual void OnVehicleUpgraded() { }

    public virtual void OnVehiclePainted() { }

    public virtual void OnVehicleSkinned() { }

    public virtual void OnSentGiftCountUpdated() { }

    public virtual void OnInventoryUpdated() { }

    public virtual void OnRewardedAdWatch(int newRewardedAdCount) { }

    protected static string Marked(object value) =>
        string.Create(Localization.Instance.Culture, $"<color=#3edefa>{value}</color>");

    protected void Complete() => MissionInterface.UpdateProgress(1);

    /// <summary>The kind's text with that ending. The first argument is what is counted, if anything is.</summary>
    protected string Describe(string ending, params ReadOnlySpan<object?> arguments)
    {
        var isOne = arguments is [string count, ..] && count == Marked(1);
        return string.Format(Localization.Instance.Culture, Plurals.Choose(Localization.Localize($"ID_{GetType().Name}{ending}"), isOne), arguments);
    }

    /// <summary>A value of the record, by the name of the property that asks.</summary>
    protected int Whole([CallerMemberName] string name = "") => (int)double.Parse(Properties[name]!, CultureInfo.InvariantCulture);

    /// <inheritdoc cref="Whole"/>
    protected float Number([CallerMemberName] string name = "") => float.Parse(Properties[name]!, CultureInfo.InvariantCulture);

    /// <summary>A value that the record may leave out.</summary>
    protected string? Text([CallerMemberName] string name = "") => Properties.GetValueOrDefault(name);

    /// <summary>A mode that the record may leave out, by its name or number.</summary>
    protected MissionManager.GameMode? Mode([CallerMemberName] string name = "") =>
        Enum.TryParse<MissionManager.GameMode>(Text(name), out var mode) ? mode : null;
}
