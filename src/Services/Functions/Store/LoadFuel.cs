namespace Duneshift.Services.Functions.Store;

/// <summary>The tank with what has refilled since.</summary>
internal sealed class LoadFuel : UntypedFunction
{
    public override object Answer(Call call)
    {
        var tank = call.Player.Tank.Read();
        call.Player.Tank.Write(tank);
        return tank;
    }
}
