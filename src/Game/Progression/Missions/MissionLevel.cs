using System.Globalization;
using System.Runtime.CompilerServices;

namespace Duneshift.Game.Progression;

/// <summary>
/// One level of a mission. Each kind is a separate class, which overrides the hooks that it needs. What must survive a restart is
/// stored in the mission's progress; other fields only exist as long as the level.
/// </summary>
public abstract class MissionLevel
{
    /// <summary>The values of the level's record in their order, each as text.</summary>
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

    /// <summary>The bar's values: done or not done, unless the kind counts.</summary>
    public virtual UIMissionBarData GetBarData() => new(1, (int)MathF.Round(Progress));

    /// <summary>Called in every physics step of a running race.</summary>
    public virtual void OnGameUpdate(float deltaTime) { }

    public virtual void OnOvertake() { }

    public virtual void OnOvertakeComboEnd() { }

    /// <summary>Called once per race, when it starts.</summary>
    public virtual void OnGameStart() { }

    /// <summary>Called when the services have recorded a race's result.</summary>
    public virtual void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) { }

    public virtual void OnSteeringModeChanged(SteeringMode steeringMode) { }

    /// <param name="currencyCode">One of <see cref="Currency"/>.</param>
    /// <param name="amount">The amount that was just spent.</param>
    public virtual void OnCurrencySpent(string currencyCode, int amount) { }

    public virtual void OnFriendAdded() { }

    public virtual void OnUserCrashed() { }

    public virtual void OnOpposingLaneEntered() { }

    public virtual void OnOpposingLaneLeft() { }

    /// <param name="completedMission">The mission whose level was claimed, in its state before that.</param>
    public virtual void OnMissionCompleted(IMission completedMission) { }

    public virtual void OnTestDriveFinished() { }

    /// <summary>Called when the result of a race between friends was recorded.</summary>
    public virtual void OnFriendRaceFinished() { }

    /// <summary>Called when the level has just begun or was loaded.</summary>
    public virtual void OnMissionLoaded() { }

    public virtual void OnUserXpUpdated() { }

    /// <param name="i">The number of the chat text or emoji that was sent.</param>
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

    /// <summary>
    /// The kind's text whose key has that ending. The first argument is the count, if there is one, and decides between singular
    /// and plural.
    /// </summary>
    protected string Describe(string ending, params ReadOnlySpan<object?> arguments)
    {
        var isOne = arguments is [string count, ..] && count == Marked(1);
        return Plurals.Choose(Localization.Localize($"ID_{GetType().Name}{ending}"), isOne).Fill(arguments);
    }

    /// <summary>A value of the record, by the name of the calling property.</summary>
    protected int Whole([CallerMemberName] string name = "") => (int)double.Parse(Properties[name]!, CultureInfo.InvariantCulture);

    /// <inheritdoc cref="Whole"/>
    protected float Number([CallerMemberName] string name = "") => float.Parse(Properties[name]!, CultureInfo.InvariantCulture);

    /// <summary>An optional value of the record.</summary>
    protected string? Text([CallerMemberName] string name = "") => Properties.GetValueOrDefault(name);

    /// <summary>An optional mode in the record, by its name or number.</summary>
    protected MissionManager.GameMode? Mode([CallerMemberName] string name = "") =>
        Enum.TryParse<MissionManager.GameMode>(Text(name), out var mode) ? mode : null;
}
