namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    public static int MyXp { get; private set; }
}
