using LiteNetLib;

namespace Duneshift.Contract.Rooms;

/// <summary>Keeps the library from writing every damaged datagram to the console; anybody can send them.</summary>
internal sealed class QuietLog : INetLogger
{
    public static void Install() => NetDebug.Logger = new QuietLog();

    void INetLogger.WriteNet(NetLogLevel level, string str, params object[] args) { }
}
