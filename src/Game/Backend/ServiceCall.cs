namespace Duneshift.Game.Backend;

/// <summary>
/// Sends a request to the hosted services and waits for the answer: an HTTP status (200 for success, 503 if there was no answer)
/// and its JSON. It may take seconds, so a game in a window never calls it on its own thread.
/// </summary>
public delegate (int Status, string Json) ServiceCall(string session, string function, string json);
