using System.Net;
using LiteNetLib.Layers;

namespace Duneshift.Contract.Rooms;

/// <summary>
/// Drops the datagrams for which the library would end a connection at once, although anybody can send them with somebody else's
/// address. A game that starts anew has another address, and a server that has lost a connection falls silent.
/// </summary>
/// <param name="isConnected">Whether there is a connection with an address that must not be replaced by a new one.</param>
internal sealed class ForgeryFilter(Func<IPEndPoint, bool> isConnected) : PacketLayerBase(0)
{
    /// <summary>The library's number for a request for a new connection.</summary>
    private const int ConnectionRequest = 6;

    /// <summary>The same for the answer that the other side knows of no connection.</summary>
    private const int NoConnection = 15;

    /// <summary>The part of a datagram's first byte that says what it is.</summary>
    private const int KindBits = 0x1f;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        var kind = data[0] & KindBits;
        if (kind == NoConnection || (kind == ConnectionRequest && isConnected(endPoint))) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length) { }
}
