using System.ComponentModel;
using System.Diagnostics;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Desktop notifications for players who are looking at something else. The texts are passed as arguments and never interpreted by
/// a shell. Where there are no notifications, the game's button in the taskbar flashes instead.
/// </summary>
public static class DesktopNotices
{
    private const string Opened = "default";

    private static readonly Lock m_Lock = new();
    private static readonly List<Process> m_Shown = [];

    /// <summary>Replaces the desktop in tests.</summary>
    public static Action<string, string, Action?>? Shower { get; set; }

    static DesktopNotices() => HostReset.Register(() => Shower = null);

    /// <param name="title">The first line.</param>
    /// <param name="text">The rest of the message; may be empty.</param>
    /// <param name="opened">Called on another thread when the player clicks on the notification, if the desktop reports
    /// that.</param>
    public static void Show(string title, string text, Action? opened = null)
    {
        if (Shower is { } shower) shower(title, text, opened);
        else if (OperatingSystem.IsLinux()) Send(title, text, opened);
        else if (OperatingSystem.IsMacOS()) Start("osascript", [
            "-e", "on run words", "-e", "display notification (item 2 of words) with title (item 1 of words)", "-e", "end run", title, text]);
        else GameHost.RequestAttention();
    }

    /// <summary>Stops waiting for clicks.</summary>
    public static void Forget()
    {
        lock (m_Lock)
        {
            foreach (var process in m_Shown) End(process);
            m_Shown.Clear();
        }
    }

    private static void Send(string title, string text, Action? opened)
    {
        string[] shown = ["--app-name=Duneshift", "--hint=int:transient:1", "--", title, Escape(text)];
        if (opened == null) SendPlain();
        // Older versions refuse a notice that can be clicked.
        else Start("notify-send", [$"--action={Opened}=Duneshift", .. shown], opened, refused: SendPlain);

        // Small desktops have the program, but nothing that would show its notices.
        void SendPlain() => Start("notify-send", shown, refused: GameHost.RequestAttention);
    }

    private static void Start(string program, IEnumerable<string> arguments, Action? opened = null, Action? refused = null)
    {
        try
        {
            var process = new Process
            {
                StartInfo = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true },
                EnableRaisingEvents = refused != null,
            };
            process.OutputDataReceived += (_, line) =>
            {
                if (line.Data == Opened) opened?.Invoke();
            };
            // The process calls this while it holds a lock that forgetting it needs too.
            process.Exited += (_, _) => Task.Run(() =>
            {
                lock (m_Lock)
                    if (m_Shown.Contains(process) && process.ExitCode != 0) refused?.Invoke();
            });
            lock (m_Lock)
            {
                process.Start();
                process.BeginOutputReadLine();
                process.BeginErrorReadLine();
                m_Shown.Add(process);
            }
        }
        catch (Win32Exception)
        {
            Log.Info($"There is no {program} to show a notice with.");
            GameHost.RequestAttention();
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
            // It has already ended.
        }

        process.Dispose();
    }

    /// <summary>Desktops interpret tags in the text, but not in the title.</summary>
    private static string Escape(string text) => text.Replace("&", "&amp;", StringComparison.Ordinal)
        .Replace("<", "&lt;", StringComparison.Ordinal).Replace(">", "&gt;", StringComparison.Ordinal);
}
