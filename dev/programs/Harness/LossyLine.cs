using System.Net;
using System.Net.Sockets;

namespace Duneshift.Harness;

/// <summary>
/// Simulates a bad connection to a server: each datagram is delayed by the delay and up to the jitter, or lost, independently in
/// each direction, and may overtake others. Games connect to its port instead of the server's.
/// </summary>
public sealed class LossyLine : IDisposable
{
    private const int BufferSize = 4 << 20;

    private readonly Lock m_Lock = new();
    private readonly PriorityQueue<(byte[] Data, Socket From, EndPoint To), long> m_OnTheWay = new();
    private readonly Dictionary<EndPoint, Socket> m_Players = [];
    private readonly Socket m_Front = Open();
    private readonly Random m_Random;
    private readonly double m_Delay;
    private readonly double m_Jitter;
    private readonly double m_Loss;
    private volatile bool m_Closed;

    public LossyLine(double delayMilliseconds, double jitterMilliseconds, double loss, int seed)
    {
        (m_Delay, m_Jitter, m_Loss, m_Random) = (delayMilliseconds, jitterMilliseconds, loss, new Random(seed));
        new Thread(() => Receive(m_Front, null)) { IsBackground = true }.Start();
        new Thread(Deliver) { IsBackground = true }.Start();
    }

    public int Port => ((IPEndPoint)m_Front.LocalEndPoint!).Port;

    /// <summary>The server's port.</summary>
    public int ServerPort { private get; set; }

    /// <summary>Whether all datagrams are lost.</summary>
    public bool IsCut { get; set; }

    /// <summary>
    /// Whether newcomers send in the name of the player who came first, who also gets the answers. That player gets whatever they
    /// send, too, in the name of the server.
    /// </summary>
    public bool IsForging { get; set; }

    public void Dispose()
    {
        m_Closed = true;
        m_Front.Dispose();
        lock (m_Lock)
        {
            foreach (var socket in m_Players.Values) socket.Dispose();
        }
    }

    private static Socket Open()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = BufferSize };
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }

    /// <param name="player">The player who gets the socket's datagrams; null for the socket that receives from players.</param>
    private void Receive(Socket socket, EndPoint? player)
    {
        var buffer = new byte[2048];
        while (!m_Closed)
        {
            try
            {
                EndPoint from = new IPEndPoint(IPAddress.Any, 0);
                var length = socket.ReceiveFrom(buffer, ref from);
                if (player == null && VictimOf(from) is { } victim) Carry(buffer[..length], m_Front, victim);
                Carry(buffer[..length], player == null ? SocketOf(from) : m_Front, player ?? new IPEndPoint(IPAddress.Loopback, ServerPort));
            }
            catch (SocketException)
            {
                // The other side is gone, but later datagrams may still arrive.
            }
            catch (ObjectDisposedException)
            {
                return;
            }
        }
    }

    private void Carry(byte[] data, Socket from, EndPoint to)
    {
        lock (m_Lock)
        {
            if (IsCut || m_Random.NextDouble() < m_Loss) return;
            var late = m_Delay + m_Jitter * (2 * m_Random.NextDouble() - 1);
            m_OnTheWay.Enqueue((data, from, to), Environment.TickCount64 + (long)late);
        }
    }

    private EndPoint? VictimOf(EndPoint sender)
    {
        lock (m_Lock) return IsForging && !m_Players.ContainsKey(sender) ? m_Players.Keys.First() : null;
    }

    private Socket SocketOf(EndPoint player)
    {
        lock (m_Lock)
        {
            if (m_Players.TryGetValue(player, out var known)) return known;
            if (IsForging) return m_Players.Values.First();
            var socket = m_Players[player] = Open();
            new Thread(() => Receive(socket, player)) { IsBackground = true }.Start();
            return socket;
        }
    }

    private void Deliver()
    {
        while (!m_Closed)
        {
            Thread.Sleep(1);
            lock (m_Lock)
            {
                while (m_OnTheWay.TryPeek(out var next, out var due) && due <= Environment.TickCount64)
                {
                    m_OnTheWay.Dequeue();
                    Send(next.Data, next.From, next.To);
                }
            }
        }
    }

    private static void Send(byte[] data, Socket from, EndPoint to)
    {
        try
        {
            from.SendTo(data, to);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            // The connection was closed.
        }
    }
}
