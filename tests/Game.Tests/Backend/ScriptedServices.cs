using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Tests.Backend;

/// <summary>Answers what a test told it to, and remembers what it was asked.</summary>
internal sealed class ScriptedServices
{
    private readonly Dictionary<string, string> m_Answers = new() { ["loginWithCustomId"] = """{"PlayerId": "me", "SessionTicket": "s"}""" };

    public ScriptedServices() => BackendClient.Connect((_, function, json) =>
    {
        Requests.Add((function, JsonNode.Parse(json)!.AsObject()));
        return (200, m_Answers.GetValueOrDefault(function, "{}"));
    }, onOwnThread: false);

    public GameHost Host { get; } = new(seed: 1);

    public List<(string Function, JsonObject Values)> Requests { get; } = [];

    public void Answer(string function, string json) => m_Answers[function] = json;

    public void LogIn()
    {
        OnlineServicePF.LoginWithCustomId("id");
        Host.Step(2);
    }

    /// <summary>Logs in with these settings.</summary>
    public void LogIn(JsonObject titleData, bool isNew = false)
    {
        Answer("loginWithCustomId", new JsonObject
        {
            ["PlayerId"] = "me", ["SessionTicket"] = "s", ["NewlyCreated"] = isNew, ["Info"] = new JsonObject { ["TitleData"] = titleData },
        }.ToJsonString());
        LogIn();
    }
}
