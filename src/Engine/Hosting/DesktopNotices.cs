using System.ComponentModel;
using System.Diagnostics;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Short notices among those of the desktop, for players who look at something else. What they say is handed over as it is: no
/// shell reads it. A desktop without such notices shows none.
/// </summary>
public static class DesktopNotices
{
    private const string Opened = "default";

    private static readonly Lock m_Lock = new();
    private static readonly List<Process> m_Shown = [];

    /// <summary>Stands in for the desktop, so that a test sees what would be shown.</summary>
    public static Action<string, string, Action?>? Shower { get; set; }

    static DesktopNotices() => HostReset.Register(() => Shower = null);

    /// <param name="title">Its first line.</param>
    /// <param name="text">What else there is to say; may be empty.</param>
    /// <param name="opened">Called, on another thread, when the player clicks on the notice, where the desktop tells it.</param>
    public static void Show(string title, string text, Action? opened = null)
    {
        if (Shower is { } shower) shower(title, text, opened);
        else if (OperatingSystem.IsLinux()) Start("notify-send", opened, [
            "--app-name=Duneshift", "--hint=int:transient:1", .. opened == null ? Array.Empty<string>() : [$"--action={Opened}=Duneshift"],
            "--", title, Escape(text)]);
        else if (OperatingSystem.IsMacOS()) Start("osascript", null, [
            "-e", "on run words", "-e", "display notification (item 2 of words) with title (item 1 of words)", "-e", "end run", title, text]);
    }

    /// <summary>Nobody waits for clicks any more.</summary>
    public static void Forget()
    {
        lock (m_Lock)
        {
            foreach (var process in m_Shown) End(process);
            m_Shown.Clear();
        }
    }

    private static void Start(string program, Action? opened, IEnumerable<string> arguments)
    {
        try
        {
            var process = new Process
            {
                StartInfo = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true },
            };
            process.OutputDataReceived += (_, line) =>
            {
                if (line.Data == Opened) opened?.Invoke();
            };
            process.Start();
            process.BeginOutputReadLine();
            process.BeginErrorReadLine();
            lock (m_Lock) m_Shown.Add(process);
        }
        catch (Win32Exception)
        {
            Log.Info($"There is no {program} to show a notice with.");
        }
    }

    private static void End(Process process)
    {
        try
        {
            process.Kill();
        }
        catch (InvalidOperationException)
        {
            // It has ended by itself.
        }

        process.Dispose();
    }

    /// <summary>Desktops read tags in the text, but none in the title.</summary>
    private static string Escape(string text) => text.Replace("&", "&amp;", StringComparison.Ordinal)
        .Replace("<", "&lt;", StringComparison.Ordinal).Replace(">", "&gt;", StringComparison.Ordinal);
}
