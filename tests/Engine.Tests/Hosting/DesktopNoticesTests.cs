using System.Runtime.Versioning;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Tests.Hosting;

public sealed class DesktopNoticesTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("notices").FullName;
    private readonly string? m_Programs = Environment.GetEnvironmentVariable("PATH");

    public void Dispose()
    {
        DesktopNotices.Forget();
        Environment.SetEnvironmentVariable("PATH", m_Programs);
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void An_old_desktop_shows_the_notice_though_it_cant_be_clicked()
    {
        if (!OperatingSystem.IsLinux()) return;
        var shown = Path.Combine(m_Folder, "shown");
        Install($"""
            case "$*" in *--action*) echo "Unknown option" >&2; exit 1;; esac
            echo "$*" >"{shown}.part"
            mv "{shown}.part" "{shown}"
            """);
        DesktopNotices.Show("Ann calls", "", () => { });
        Assert.True(SpinWait.SpinUntil(() => File.Exists(shown), 5000));
        Assert.Contains("Ann calls", File.ReadAllText(shown));
    }

    [Fact]
    public void A_desktop_that_shows_no_notices_flashes_the_games_button()
    {
        if (!OperatingSystem.IsLinux()) return;
        _ = new Window();
        Install("exit 1");
        DesktopNotices.Show("Ann calls", "", () => { });
        Assert.True(SpinWait.SpinUntil(() => Window.Flashes, 5000));
    }

    [Fact]
    public async Task The_game_goes_on_when_a_notice_ends_just_as_it_is_forgotten()
    {
        if (!OperatingSystem.IsLinux()) return;
        Install("exit 0");
        var notices = Task.Run(() =>
        {
            for (var i = 0; i < 500; i++)
            {
                DesktopNotices.Show("Ann calls", "", () => { });
                SpinWait.SpinUntil(() => false, i % 5);
                DesktopNotices.Forget();
            }
        });
        await notices.WaitAsync(TimeSpan.FromSeconds(20));
    }

    [SupportedOSPlatform("linux")]
    private void Install(string script)
    {
        var program = Path.Combine(m_Folder, "notify-send");
        File.WriteAllText(program, $"#!/bin/sh\n{script}");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Environment.SetEnvironmentVariable("PATH", $"{m_Folder}:{m_Programs}");
    }

    private sealed class Window : GameHost
    {
        public static bool Flashes => IsCalling;
    }
}
