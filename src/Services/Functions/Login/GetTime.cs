namespace Duneshift.Services.Functions.Login;

internal sealed class GetTime : ServiceFunction<GetTimeRequest, GetTimeReply>
{
    public override bool NeedsSession => false;

    /// <summary>Not in whole seconds: a day's countdown would begin at 24:00:01.</summary>
    public override GetTimeReply Answer(Call call, GetTimeRequest wish) => new(call.Time.UtcDateTime);
}
