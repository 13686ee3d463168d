namespace Duneshift.Contract;

internal sealed record RestartMissionWithRewardedAdReply : Balances
{
    public bool Restarted { get; init; }

    public MissionDto[] UpdatedMissions { get; init; } = [];
}
