namespace Duneshift.Services.Players;

internal static class ItemClass
{
    public const string Vehicle = "VEHICLE";
}
