namespace Duneshift.Services.Functions.Store;

/// <summary>Returns the player's fuel, including what has refilled since.</summary>
internal sealed class LoadFuel : ServiceFunction<LoadFuelRequest, FuelModel>
{
    public override FuelModel Answer(Call call, LoadFuelRequest wish)
    {
        var tank = call.Player.Tank.Read();
        call.Player.Tank.Write(tank);
        return tank;
    }
}
