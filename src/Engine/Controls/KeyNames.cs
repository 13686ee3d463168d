using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Controls;

/// <summary>The labels on the player's keyboard, because the game identifies keys by their position.</summary>
public static class KeyNames
{
    static KeyNames() => HostReset.Register(() => Read = null);

    /// <summary>Asks the window system for a key's label.</summary>
    internal static Func<Key, string>? Read { get; set; }

    /// <summary>The label of the key that has this letter on a US keyboard. Other names are returned unchanged.</summary>
    public static string Own(string name) =>
        name is [>= 'A' and <= 'Z'] && Read?.Invoke(Key.A + (name[0] - 'A')) is { Length: > 0 } own ? own : name;
}
