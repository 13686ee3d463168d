namespace Duneshift.Services.Functions.Boards;

/// <summary>A profile with the player's coins, by which people recognise an account of their own.</summary>
internal sealed class GetProfileWithGold : GetProfile
{
    protected override bool TellsGold => true;
}
