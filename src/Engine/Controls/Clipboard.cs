using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Controls;

/// <summary>The system's clipboard. Without a window, only copies within the game work.</summary>
public static class Clipboard
{
    private static string m_Own = "";

    static Clipboard() => HostReset.Register(() => (m_Own, Read, Write) = ("", null, null));

    public static string Text
    {
        get => Read?.Invoke() ?? m_Own;
        set
        {
            m_Own = value;
            Write?.Invoke(value);
        }
    }

    internal static Func<string?>? Read { get; set; }

    internal static Action<string>? Write { get; set; }
}
