using System.Text.Json;
using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>
/// A player who repeats every request until it is answered, as the game does, and remembers the data for the next requests.
/// </summary>
internal sealed class Shopper(ServiceCall call, ServiceCall line, string secret)
{
    private ServicePlayer m_Player = new(call, secret);

    public string Id => m_Player.Id;

    public string Session => m_Player.Session;

    /// <summary>The start time of the last race.</summary>
    public long Start { get; set; }

    /// <summary>The ids of started videos.</summary>
    public Queue<string> Clips { get; } = [];

    /// <summary>The names of the functions that have had an effect.</summary>
    public HashSet<string> Granted { get; } = [];

    /// <summary>Logs in again, since sessions expire.</summary>
    public void LogIn() => m_Player = new ServicePlayer(call, secret);

    /// <summary>Sends a request that changes nothing, over a good connection.</summary>
    public TReply Ask<TReply>(IRequest<TReply> question) where TReply : class => Send(call, question)!;

    /// <summary>Sends a request that takes effect once. Null if it was refused.</summary>
    public TReply? Wish<TReply>(IRequest<TReply> wish) where TReply : class
    {
        var reply = Send(line, wish);
        if (reply != null) Granted.Add(FunctionName.Of(wish.GetType()));
        return reply;
    }

    private TReply? Send<TReply>(ServiceCall way, IRequest<TReply> wish) where TReply : class
    {
        var json = JsonSerializer.SerializeToNode(wish, wish.GetType(), ContractJson.Options)!.AsObject();
        json["RequestId"] = Guid.NewGuid().ToString();
        while (true)
        {
            var (status, reply) = way(Session, FunctionName.Of(wish.GetType()), json.ToJsonString());
            if (status == 200) return ContractJson.Read<TReply>(reply);
            if (status < 500) return null;
        }
    }
}
