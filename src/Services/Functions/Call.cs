using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Services.Players;
using Duneshift.Services.Push;
using Duneshift.Services.Storage;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions;

/// <summary>One request while it is answered.</summary>
internal sealed class Call(Database data, GameTables tables, JsonObject arguments, DateTimeOffset time)
{
    private Player? m_Player;

    public Database Data => data;

    public GameTables Tables => tables;

    public DateTimeOffset Time => time;

    /// <summary>The same in epoch seconds.</summary>
    public long Now => time.ToUnixTimeSeconds();

    /// <summary>The client's own id for the request; it stays the same when the request is sent again.</summary>
    public string? RequestId => arguments["RequestId"] is JsonValue value && value.TryGetValue(out string? id) ? id : null;

    /// <summary>The caller's session ticket; empty before a login.</summary>
    public string Session { get; init; } = "";

    /// <inheritdoc cref="WaitingRequest.AllowsAccount"/>
    public Func<bool>? AllowsAccount { get; init; }

    /// <summary>The result of the last <see cref="SlowWork"/>.</summary>
    public object? SlowResult { get; init; }

    /// <summary>Reaches the players' running games.</summary>
    public PushQueues Push { get; init; } = null!;

    /// <summary>Sent to the players' running games once the request has taken effect.</summary>
    public List<PushMessage> Messages { get; private init; } = [];

    /// <summary>The caller.</summary>
    public Player Player
    {
        get => m_Player ?? throw new InvalidOperationException("The function has no session");
        init => m_Player = value;
    }

    public Player PlayerWith(string account) => new(data, tables, account, Now);

    /// <summary>The same request on behalf of another player, for effects that it has on them.</summary>
    public Call As(string account) => new(data, tables, arguments, time)
    {
        Player = PlayerWith(account), Push = Push, Messages = Messages,
    };

    /// <summary>Tells another player's game that the caller did something.</summary>
    public void Tell(string account, string type, params ReadOnlySpan<(string Key, string Value)> more)
    {
        var message = new Dictionary<string, string>
        {
            ["qz_mtype"] = type,
            ["qz_id"] = Player.Id,
            ["qz_name"] = Player.Profile().DisplayName,
            ["qz_datetime"] = $"{Now}",
        };
        foreach (var (key, value) in more) message[key] = value;
        Messages.Add(new PushMessage(account, message));
    }

    /// <summary>Tells the player's games, except the caller's own, to fetch everything anew.</summary>
    public void TellOfChange(string account) =>
        Messages.Add(new PushMessage(account, new Dictionary<string, string> { ["qz_mtype"] = MessageType.Changed }, Except: Session));

    /// <summary>The request's values. The request is refused if one is missing or has the wrong type.</summary>
    public T Arguments<T>()
    {
        try
        {
            return Whole<T>.Check(arguments.Deserialize<T>(ServiceJson.Options));
        }
        catch (JsonException fault)
        {
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, fault.Message);
        }
    }
}
