using LiteNetLib;

namespace Duneshift.Contract.Rooms;

/// <summary>Stops the library from logging every damaged datagram, since anybody can send them.</summary>
internal sealed class QuietLog : INetLogger
{
    public static void Install() => NetDebug.Logger = new QuietLog();

    void INetLogger.WriteNet(NetLogLevel level, string str, params object[] args) { }
}
