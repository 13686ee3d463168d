using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Controls;

/// <summary>What the player's keyboard has written on its keys: the game knows them by their places.</summary>
public static class KeyNames
{
    static KeyNames() => HostReset.Register(() => Read = null);

    /// <summary>Asks the window system for the name of a key.</summary>
    internal static Func<Key, string>? Read { get; set; }

    /// <summary>The letter in the place that has the given one on a US keyboard. Other names are the same everywhere.</summary>
    public static string Own(string name) =>
        name is [>= 'A' and <= 'Z'] && Read?.Invoke(Key.A + (name[0] - 'A')) is { Length: > 0 } own ? own : name;
}
