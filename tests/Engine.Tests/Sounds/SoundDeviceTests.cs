/*
 * Checks that SoundDevice.Close() returns even when the output accepts no more data. SDL's disk
 * driver is pointed at a named pipe that is held open but not read, so writing to it comes to a
 * standstill.
 */
using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Sounds;
using static SDL.SDL3;

namespace Duneshift.Engine.Tests.Sounds;

public sealed class SoundDeviceTests
{
    /// <summary>As when another user or program has the sound card. Here it is a pipe that nobody reads.</summary>
    [Fact]
    public async Task The_game_can_be_ended_while_the_sound_output_takes_no_sound()
    {
        // The test needs mkfifo and passes without a check on other systems.
        if (!OperatingSystem.IsLinux()) return;
        var path = Path.Combine(Path.GetTempPath(), $"output-{Guid.NewGuid()}");
        using (var making = Process.Start("mkfifo", path)) await making.WaitForExitAsync(TestContext.Current.CancellationToken);
        // Opened for reading as well as writing, so that the driver can open its end without
        // waiting for a reader. The handle must outlive the task.
        using (File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite))
        {
            // Runs apart from the test, so that a Close() that hangs fails after 15 seconds
            // instead of blocking the run.
            await Task.Run(() =>
            {
                _ = new GameHost();
                using var window = new GameWindow(new WindowOptions("Trial") { IsOffScreen = true });
                SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
                SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, path);
                SoundDevice.Open();
                SoundDevice.WaitUntilOpen();
                Assert.True(Mixer.HasDevice);
                Thread.Sleep(500);
                SoundDevice.Close();
            }, TestContext.Current.CancellationToken).WaitAsync(TimeSpan.FromSeconds(15), TestContext.Current.CancellationToken);
        }

        File.Delete(path);
    }
}
