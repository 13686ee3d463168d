using System.Diagnostics.CodeAnalysis;

namespace Duneshift.Engine.Scenes;

/// <summary>Something that can be destroyed while others still have a reference to it.</summary>
public interface IMortal
{
    bool Alive { get; }
}

public static class Mortality
{
    /// <summary>False for null and for anything destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this IMortal? thing) => thing is { Alive: true };

    /// <summary>The thing itself, or null if it is destroyed; for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNone<T>(this T? thing) where T : class, IMortal => thing is { Alive: true } ? thing : null;
}
