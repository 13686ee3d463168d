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

    /// <summary>By this id the asker knows the request, also when it is sent again.</summary>
    public string? RequestId => arguments["RequestId"] is JsonValue value && value.TryGetValue(out string? id) ? id : null;

    /// <summary>The ticket with which the asker proved who they are.</summary>
    public string Session { get; init; } = "";

    /// <inheritdoc cref="WaitingRequest.AllowsAccount"/>
    public Func<bool>? AllowsAccount { get; init; }

    /// <summary>What the last <see cref="Detour"/> has brought.</summary>
    public object? Reckoned { get; init; }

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

    public Player PlayerWith(string account) => new(data, tables, account, Now);

    /// <summary>For what a request brings to somebody else.</summary>
    public Call As(string account) => new(data, tables, arguments, time)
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
            ["qz_datetime"] = $"{Now}",
        };
        foreach (var (key, value) in more) message[key] = value;
        Messages.Add(new PushMessage(account, message));
    }

    /// <summary>The request's values; one that is missing or of the wrong kind refuses the request.</summary>
    public T Arguments<T>()
    {
        try
        {
            return Whole<T>.Check(arguments.Deserialize<T>(ServiceJson.Options));
        }
        catch (JsonException fault)
        {
            throw Refusal.BadRequest("InvalidArguments", fault.Message);
        }
    }
}
