using System.Text.Json;
using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>A player who sends every wish until it is answered, as the game does, and remembers what the next wishes need.</summary>
internal sealed class Shopper(ServiceCall call, ServiceCall line, string secret)
{
    private ServicePlayer m_Player = new(call, secret);

    public string Id => m_Player.Id;

    public string Session => m_Player.Session;

    /// <summary>When the services started the last race.</summary>
    public long Start { get; set; }

    /// <summary>Videos that were begun.</summary>
    public Queue<string> Clips { get; } = [];

    /// <summary>What has had an effect, by the names of the functions.</summary>
    public HashSet<string> Granted { get; } = [];

    /// <summary>No session lasts for ever.</summary>
    public void LogIn() => m_Player = new ServicePlayer(call, secret);

    /// <summary>Asks what changes nothing, over a line without faults.</summary>
    public TReply Ask<TReply>(IRequest<TReply> question) where TReply : class => Send(call, question)!;

    /// <summary>Sends what takes effect once; nothing comes back when it was refused.</summary>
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
