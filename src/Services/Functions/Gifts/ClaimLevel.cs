namespace Duneshift.Services.Functions.Gifts;

/// <summary>Pays the reward for all levels since the last claim.</summary>
internal sealed class ClaimLevel : ServiceFunction<ClaimLevelRequest, ClaimLevelResponseModel>
{
    public override ClaimLevelResponseModel Answer(Call call, ClaimLevelRequest wish) =>
        new ClaimLevel2().Answer(call, new ClaimLevel2Request(Claim: 1, Level: null));
}
