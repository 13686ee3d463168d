using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Controls;

/// <summary>The labels on the player's keyboard, because the game identifies keys by their position.</summary>
public static class KeyNames
{
    /// <summary>The labels of the letters that were already asked for, because a keycap is often redrawn.</summary>
    private static readonly string?[] m_Known = new string?[26];

    static KeyNames() => HostReset.Register(() => Read = null);

    /// <summary>Asks the window system for a key's label.</summary>
    internal static Func<Key, string>? Read
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }

    /// <summary>The label of the key that has this letter on a US keyboard. Other names are returned unchanged.</summary>
    public static string Own(string name)
    {
        if (Read == null || name is not [>= 'A' and <= 'Z']) return name;
        var letter = name[0] - 'A';
        return m_Known[letter] ??= Read(Key.A + letter) is { Length: > 0 } own ? own : name;
    }

    /// <summary>Call it when the player has chosen another keyboard layout.</summary>
    internal static void Forget() => Array.Clear(m_Known);
}
