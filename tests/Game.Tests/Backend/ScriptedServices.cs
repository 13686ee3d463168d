/*
 * Stands in for the services with fixed answers, so that tests can choose exactly what the client
 * reads. The constructor connects BackendClient to a handler that records every request and looks
 * up the answer by function name. Answers have to be set before the frames in which the client
 * asks, and LogIn steps the host so that the login is answered on return.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Tests.Backend;

/// <summary>Gives the answers that a test has set, refuses all other requests, and records them.</summary>
internal sealed class ScriptedServices
{
    private readonly Dictionary<string, string> m_Answers = new() { ["loginWithCustomId"] = """{"PlayerId": "me", "SessionTicket": "s"}""" };

    /// <summary>
    /// Requests and m_Answers have no lock, so the handler must not run on a thread of its own.
    /// </summary>
    public ScriptedServices() => BackendClient.Connect((_, function, json) =>
    {
        Requests.Add((function, JsonNode.Parse(json)!.AsObject()));
        return m_Answers.TryGetValue(function, out var answer) ? (200, answer) : (404, "");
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
        // Replaces the standing login answer, which later logins without settings get too.
        // titleData becomes a child of this object, so the same instance can't be passed twice.
        Answer("loginWithCustomId", new JsonObject
        {
            ["PlayerId"] = "me", ["SessionTicket"] = "s", ["NewlyCreated"] = isNew, ["Info"] = new JsonObject { ["TitleData"] = titleData },
        }.ToJsonString());
        LogIn();
    }

    /// <summary>Sets the answer for a new player without any progress.</summary>
    public void AnswerWelcome(bool isAdmin) => Answer("getWelcomeData", ContractJson.Write(new WelcomeData
    {
        IsAdmin = isAdmin, STATS = new(), ChallengeMode = "{}", GARAGE_POSITIONS = new([]), USER_PREFERENCES = new(), EXPRESSIONS_INVENTORY = new(),
        ROOMS = new JsonObject(), ROOM_PROGRESS = new(), FreeRewards = new([]), RGIFTS = [], RFREQUESTS = [], SENTGIFTS = [], RewardedAd = new(0, 0, 0),
        FUELSETTINGS = new(), FixedBundleOffers = new([]), PowerUpPrices = [],
    }));
}
