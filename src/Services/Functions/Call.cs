using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Services.Players;
using Duneshift.Services.Push;
using Duneshift.Services.Storage;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions;

/// <summary>One request while it is answered.</summary>
internal sealed class Call(Database data, GameTables tables, JsonObject arguments, long now)
{
    private Player? m_Player;

    public Database Data => data;

    public GameTables Tables => tables;

    /// <summary>Epoch seconds.</summary>
    public long Now => now;

    /// <summary>The ticket with which the asker proved who they are.</summary>
    public string Session { get; init; } = "";

    /// <inheritdoc cref="WaitingRequest.AllowsAccount"/>
    public Func<bool>? AllowsAccount { get; init; }

    /// <summary>The lines to the running games.</summary>
    public PushLines Push { get; init; } = null!;

    /// <summary>Goes to the players' running games once the request has taken effect.</summary>
    public List<PushMessage> Messages { get; private init; } = [];

    /// <summary>Who asks.</summary>
    public Player Player
    {
        get => m_Player ?? throw new InvalidOperationException("The function has no session");
        init => m_Player = value;
    }

    public Player PlayerWith(string account) => new(data, tables, account, now);

    /// <summary>For what a request brings to somebody else.</summary>
    public Call As(string account) => new(data, tables, arguments, now)
    {
        Player = PlayerWith(account), Push = Push, Messages = Messages,
    };

    /// <summary>Lets another player's game know of something that the player did.</summary>
    public void Tell(string account, string type, params ReadOnlySpan<(string Key, string Value)> more)
    {
        var message = new Dictionary<string, string>
        {
            ["qz_mtype"] = type,
            ["qz_id"] = Player.Id,
            ["qz_name"] = Player.Profile().DisplayName,
            ["qz_datetime"] = $"{now}",
        };
        foreach (var (key, value) in more) message[key] = value;
        Messages.Add(new PushMessage(account, message));
    }

    /// <summary>The request's values; one of the wrong kind refuses the request, as does a lack of one that can't be null.</summary>
    public T Arguments<T>()
    {
        try
        {
            var values = arguments.Deserialize<T>(ServiceJson.Options)!;
            var missing = Array.Find(Needs<T>.Properties, property => property.GetValue(values) == null);
            return missing == null ? values : throw Refusal.BadRequest("InvalidArguments", missing.Name + " is missing");
        }
        catch (JsonException fault)
        {
            throw Refusal.BadRequest("InvalidArguments", fault.Message);
        }
    }

    private static class Needs<T>
    {
        public static readonly PropertyInfo[] Properties = Array.FindAll(typeof(T).GetProperties(), property =>
            !property.PropertyType.IsValueType && new NullabilityInfoContext().Create(property).ReadState == NullabilityState.NotNull);
    }
}
