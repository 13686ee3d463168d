namespace Duneshift.Contract;

internal sealed record SaveMissionProgressionsReply(bool Saved);
