namespace Duneshift.Game.Backend;

/// <summary>
/// Brings one request to the hosted services and waits for the answer: a status as on the web (200 when it succeeded, 503
/// when nobody answers) and its JSON. Never called on the game's own thread.
/// </summary>
public delegate (int Status, string Json) ServiceCall(string session, string function, string json);
