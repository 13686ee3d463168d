using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Send gifts to friends, all of the career together.</summary>
public sealed class TotalSentGiftsMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerSentGiftCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnSentGiftCountUpdated() => CheckWinCondition();
}
