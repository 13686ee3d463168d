namespace Duneshift.Services.Functions.Login;

internal sealed class GetTime : ServiceFunction<GetTimeRequest, GetTimeReply>
{
    public override bool NeedsSession => false;

    public override GetTimeReply Answer(Call call, GetTimeRequest wish) => new(DateTimeOffset.FromUnixTimeSeconds(call.Now).UtcDateTime);
}
