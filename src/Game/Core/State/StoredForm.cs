namespace Duneshift.Game.Core.State;

/// <summary>
/// How a value is written to the preferences as text. A missing value is read as an empty text, which gives the default.
/// </summary>
public sealed record StoredForm<T>(Func<string, T> Read, Func<T, string> Write);
