/*
 * Joins a room's terms with the player's progress in it, so that screens can ask one object what
 * to show and whether the player may enter. The forwarding properties read the two models on each
 * call, so changes to those show here at once. CompleteCount decides both which goal IsClaimable
 * tests and which prize GetTrophyOrKeyReward returns, so the two conditions must stay the same.
 * IsAvailable combines the checks of car, trophies and coins.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Online;

/// <summary>A bet room with the player's progress in it.</summary>
internal sealed class RoomViewModel(RoomModel room, RoomProgressModel progress)
{
    public string Name { get; set; } = "";

    public string RankName { get; set; } = "";

    /// <summary>The name as headings write it.</summary>
    public string Heading => GuiLocalize.ProcessCaseType(Name, GuiLocalize.CaseType.AllUpper);

    public string RankHeading => GuiLocalize.ProcessCaseType(RankName, GuiLocalize.CaseType.AllUpper);

    public List<string> Maps => room.Maps;

    public List<int> Tiers => room.Tiers;

    public int WinCO => room.WinCO;

    public int LoseCO => room.LoseCO;

    public int WinTrophy => room.WinTrophy;

    public int LoseTrophy => room.LoseTrophy;

    public int TrophyCount => room.TrophyCount;

    public TrophyRewardModel? TrophyReward => room.TrophyReward;

    public int RequiredTrophy => room.RequiredTrophy;

    public int WinRequiredForKeyReward => room.WinRequiredForKeyReward;

    public TrophyRewardModel? KeyReward => room.KeyReward;

    public Season[] Season => room.Season;

    public DayStatus[] DayStatus => room.DayStatus;

    public Weather[] Weather => room.Weather;

    public TrafficDensity TrafficDensity => room.TrafficDensity;

    public RoomFeatureInfo[] Features => room.Features;

    public int RaceDistance => room.RaceDistance;

    public int Trophy => progress.Trophy;

    public int CompleteCount => progress.CompleteCount;

    public int Wins => progress.Wins;

    public int GetEntryFee() => LoseCO;

    /// <summary>What a win pays back in all.</summary>
    public int GetPrize() => WinCO + LoseCO;

    /// <summary>
    /// Before the first prize trophies count, afterwards wins do. With a TrophyCount of 40, 21
    /// trophies aren't enough; once CompleteCount is 1, trophies no longer matter and Wins must
    /// reach WinRequiredForKeyReward.
    /// </summary>
    public bool IsClaimable() => CompleteCount <= 0 ? Trophy >= TrophyCount : Wins >= WinRequiredForKeyReward;

    public TrophyRewardModel? GetTrophyOrKeyReward() => CompleteCount <= 0 ? TrophyReward : KeyReward;

    /// <summary>
    /// The answer can change while the player browses the garage, because UserCar follows the owned
    /// car shown there.
    /// </summary>
    public bool TierSatisfied() => Tiers.Contains(OnlineServicePF.GetVehicleTier(MultiplayerManager.UserCar));

    public bool TrophySatisfied() => OnlineServicePF.MyMaxTrophyReached >= RequiredTrophy;

    /// <summary>
    /// Coins equal to the stake are enough.
    /// </summary>
    public bool MoneySatisfied() => Inventory.Instance.Coins >= LoseCO;

    public bool IsAvailable() => TierSatisfied() && TrophySatisfied() && MoneySatisfied();
}
