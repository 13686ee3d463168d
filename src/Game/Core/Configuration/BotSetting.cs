namespace Duneshift.Game.Core.Configuration;

/// <summary>
/// How often a bot tries to crash, by how far it is ahead of the player (negative: behind), in metres. It decides again after a
/// random time between the two periods, in seconds.
/// </summary>
public sealed class BotSetting
{
    public string Name { get; set; } = "Default";

    public float CrashChanceAhead { get; set; }

    public float CrashChanceNear { get; set; }

    public float CrashChanceBehind { get; set; }

    public float WindowMax { get; set; }

    public float WindowMin { get; set; }

    public float CloseToFinishDistance { get; set; }

    public float CrashChanceWhenCloseToFinish { get; set; }

    public float DecideToCrashPeriodMax { get; set; } = 5;

    public float DecideToCrashPeriodMin { get; set; } = 5;
}
