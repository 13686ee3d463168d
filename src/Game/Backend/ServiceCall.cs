namespace Duneshift.Game.Backend;

/// <summary>
/// Sends a request to the hosted services and waits for the answer: an HTTP status (200 for success, 503 if there was no answer)
/// and its JSON. Never called on the game's own thread.
/// </summary>
public delegate (int Status, string Json) ServiceCall(string session, string function, string json);
