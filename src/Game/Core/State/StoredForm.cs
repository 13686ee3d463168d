namespace Duneshift.Game.Core.State;

/// <summary>How a value stands in the preferences. What is not there reads as an empty text, which gives the default.</summary>
public sealed record StoredForm<T>(Func<string, T> Read, Func<T, string> Write);
