using System.Net;
using LiteNetLib.Layers;

namespace Duneshift.Server;

/// <summary>
/// Drops requests for a new connection in the name of a player who is in a room. The library would end that player's connection for
/// them, and anybody can send a datagram with somebody else's address. A game that starts anew has another address.
/// </summary>
internal sealed class ForgeryFilter(Func<IPEndPoint, bool> isInRoom) : PacketLayerBase(0)
{
    /// <summary>The library's number for such a request.</summary>
    private const int ConnectionRequest = 6;

    /// <summary>The part of a datagram's first byte that says what it is.</summary>
    private const int KindBits = 0x1f;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        if ((data[0] & KindBits) == ConnectionRequest && isInRoom(endPoint)) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length) { }
}
