/*
 * Checks that preferences and secrets survive kills, damaged files, files held by other programs
 * and locked key rings. Most tests call Restart(), which starts a new host and opens a data
 * folder, change something, restart and read it back, so that the answer comes from disk and not
 * from memory. Hold() plays another program that has a file open. Preferences are written in the
 * background after Flush(), so tests that touch the file themselves call BackgroundFiles.Finish()
 * first. Each test has its own folder, which Dispose() removes.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("preferences").FullName;

    private string FilePath => Path.Combine(m_Folder, "preferences.json");

    public void Dispose()
    {
        // A new host ends the last game, which may still be writing files.
        _ = new GameHost();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void Kills_while_saving_lose_nothing_that_was_saved()
    {
        const int Kills = 10;
        var folders = Enumerable.Range(0, Kills).Select(number => Path.Combine(m_Folder, $"{number}")).ToArray();
        // The writers start in parallel to save time, and AsOrdered keeps them in the order of the
        // folders for Zip below.
        var writers = folders.AsParallel().AsOrdered().WithDegreeOfParallelism(Kills)
            .Select(folder => new RestlessWriter(folder)).ToArray();
        foreach (var (writer, folder) in writers.Zip(folders))
        {
            // Zero to five milliseconds, so that the kills hit different moments of a save.
            Thread.Sleep(Random.Shared.Next(6));
            var saved = writer.Kill();
            writer.Dispose();

            Restart(folder);
            // The file may be newer than the last save the writer reported, but not older, and
            // there must be at least one.
            Assert.InRange(int.Parse(Preferences.GetText("first")), Math.Max(saved, 1), int.MaxValue);
            // Equal first and last values show that the file comes from one save and is not a
            // mixture of two.
            Assert.Equal(Preferences.GetText("first"), Preferences.GetText("last"));
            Assert.Empty(Directory.GetFiles(folder, "*.damaged*"));
        }
    }

    [Fact]
    public void A_damaged_file_is_kept_aside_and_the_one_before_it_serves()
    {
        Restart(m_Folder);
        Preferences.Set("money", "1");
        Preferences.Flush();
        Preferences.Set("money", "2");
        Preferences.Flush();
        // Without this wait, the background write could replace the damaged text that follows.
        BackgroundFiles.Finish();
        // Cut off in the middle, as by a write that did not finish. The version before it still
        // holds "1".
        File.WriteAllText(FilePath, "{\"money\": \"2");

        Restart(m_Folder);
        Assert.Equal("1", Preferences.GetText("money"));
        Preferences.Set("money", "3");
        Preferences.Flush();
        BackgroundFiles.Finish();
        // Later saves leave the damaged file as it was found.
        Assert.Equal("{\"money\": \"2", File.ReadAllText(FilePath + ".damaged"));
    }

    [Fact]
    public void Settings_that_somebody_holds_for_a_moment_at_the_start_are_read_and_saved_as_ever()
    {
        Restart(m_Folder);
        Preferences.Set("money", "1");
        Preferences.Flush();
        Restart(m_Folder);
        var scan = Hold("preferences.json");
        // The file is freed after 400 milliseconds. The read has to wait for it instead of taking
        // the settings for empty.
        using (new Timer(_ => scan.Dispose(), null, 400, Timeout.Infinite)) Assert.Equal("1", Preferences.GetText("money"));
        Preferences.Set("money", "2");
        Preferences.Flush();
        Restart(m_Folder);
        Assert.Equal("2", Preferences.GetText("money"));
    }

    [Fact]
    public void Settings_that_somebody_held_at_the_start_are_saved_once_they_are_free()
    {
        Restart(m_Folder);
        // Saved one by one, so that the previous version can lack the latest key. If that version
        // were later written over the real file, "friend" would be lost.
        foreach (var (key, text) in new[] { ("money", "1"), ("level", "5"), ("friend", "Ilse") })
        {
            Preferences.Set(key, text);
            Preferences.Flush();
        }

        Restart(m_Folder);
        using (Hold("preferences.json"))
        {
            Assert.Equal("1", Preferences.GetText("money"));
            Preferences.Set("money", "2");
            Preferences.Delete("level");
            // With the previous version held too, this save can neither read nor replace either
            // file, so the changes have to be kept for later.
            using (Hold("preferences.json.previous")) Preferences.Flush();
            // The game often saves several times in a moment, and writes on another thread.
            for (var speed = 0; speed < 50; speed++)
            {
                Preferences.Set("speed", $"{speed}");
                Preferences.Flush();
            }

            BackgroundFiles.Finish();
        }

        // The file is free again, and this save brings the changes made meanwhile together with
        // what the file held.
        Preferences.Flush();
        Restart(m_Folder);
        // The new value, the deletion and the untouched key must all have arrived.
        Assert.Equal(("2", "", "Ilse"), (Preferences.GetText("money"), Preferences.GetText("level"), Preferences.GetText("friend")));
    }

    [Fact]
    public void Without_a_data_folder_nothing_outlives_the_run()
    {
        _ = new GameHost();
        Preferences.Set("money", "1");
        Preferences.Flush();
        // A new host without DataFolder.Open() starts with nothing, so settings do not leak from
        // one run into the next.
        _ = new GameHost();
        Assert.Empty(Preferences.GetText("money"));
    }

    [Fact]
    public void Secrets_stand_in_a_file_that_only_the_player_can_read()
    {
        Restart(m_Folder);
        Secrets.Set("login", "open sesame");
        Restart(m_Folder);
        Assert.Equal("open sesame", Secrets.Get("login"));
        var files = Directory.GetFiles(m_Folder);
        Assert.NotEmpty(files);
        // Windows has no Unix file modes to compare.
        if (OperatingSystem.IsWindows()) return;
        foreach (var file in files) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void A_damaged_file_costs_no_login_and_a_removed_one_leaves_no_copy()
    {
        Restart(m_Folder);
        Secrets.Set("login", "open sesame");
        File.WriteAllText(Path.Combine(m_Folder, "secrets.json"), "");
        Restart(m_Folder);
        Assert.Equal("open sesame", Secrets.Get("login"));

        Secrets.Set("other", "kept");
        Secrets.Delete("login");
        // Looks through all files in the folder, because an older version or a damaged copy could
        // still contain the deleted login.
        Assert.All(Directory.GetFiles(m_Folder), file => Assert.DoesNotContain("sesame", File.ReadAllText(file), StringComparison.Ordinal));
    }

    [Fact]
    public void A_login_that_a_full_disk_refused_is_stored_by_the_next_try()
    {
        Restart(m_Folder);
        // A missing folder stands in for the full disk: either way the write fails, and Set() has
        // to say so.
        Directory.Delete(m_Folder);
        Assert.False(Secrets.Set("login", "open sesame"));
        Directory.CreateDirectory(m_Folder);
        // The same text again must still be written, even if it equals what is remembered from the
        // failed try.
        Assert.True(Secrets.Set("login", "open sesame"));
        Restart(m_Folder);
        Assert.Equal("open sesame", Secrets.Get("login"));
    }

    [Fact]
    public void A_locked_key_ring_is_not_an_empty_one()
    {
        Restart(m_Folder);
        var ring = new KeyRing();
        Secrets.Vault = ring;
        // True means that the vault could be asked, not that it had a login.
        Assert.True(Secrets.TryGet("login", out _));
        Secrets.Set("login", "open sesame");

        ring.IsLocked = true;
        Assert.False(Secrets.TryGet("login", out _));
        // This ring stores what it is given even while locked. That the old login is still there
        // afterwards shows that Secrets did not pass the new one on.
        Secrets.Set("login", "another");
        ring.IsLocked = false;
        Assert.Equal("open sesame", Secrets.Get("login"));

        // The folder has left its usual place, so from now on it keeps everything itself.
        Restart(m_Folder);
        Secrets.SystemVault = ring;
        ring.IsLocked = true;
        // The locked ring may hold a login, so the answer has to be "unknown" and not "none".
        Assert.False(Secrets.TryGet("login", out _));
        ring.IsLocked = false;
        // Reading it once from the open ring also stores it in the folder, which is why the next
        // read succeeds with the ring locked.
        Assert.Equal("open sesame", Secrets.Get("login"));
        ring.IsLocked = true;
        Assert.Equal("open sesame", Secrets.Get("login"));
    }

    [Fact]
    public void A_login_that_somebody_else_holds_is_neither_gone_nor_replaced()
    {
        Restart(m_Folder);
        Secrets.Set("login", "open sesame");
        Restart(m_Folder);
        using (Hold("secrets.json"))
        using (Hold("secrets.json.previous"))
        {
            Assert.False(Secrets.TryGet("login", out _));
            // A login that cannot be read must not be overwritten, so Set() refuses while both
            // versions are held.
            Assert.False(Secrets.Set("login", "another"));
        }

        // No restart is needed: the failed read was not remembered as an empty result.
        Assert.Equal("open sesame", Secrets.Get("login"));
        Assert.True(Secrets.Set("login", "another"));
        // A file that is held must not be mistaken for a damaged one and set aside.
        Assert.Empty(Directory.GetFiles(m_Folder, "*.damaged*"));
    }

    [Fact]
    public void A_login_file_that_was_held_at_the_start_is_written_again_once_it_is_free()
    {
        Restart(m_Folder);
        Secrets.Set("login", "open sesame");
        Restart(m_Folder);
        // Its copy can be read meanwhile.
        using (Hold("secrets.json")) Assert.Equal("open sesame", Secrets.Get("login"));
        // Reading from the copy must not keep later logins from reaching the main file, which the
        // restart below checks.
        Assert.True(Secrets.Set("login", "another"));
        Restart(m_Folder);
        Assert.Equal("another", Secrets.Get("login"));
    }

    [Fact]
    public void A_file_that_cant_be_replaced_for_a_moment_is_saved_all_the_same()
    {
        Restart(m_Folder);
        var file = Path.Combine(m_Folder, "data");
        SafeFile.Write(file, "1"u8);
        // Everywhere in the way of the old version, as a virus scanner is on Windows.
        var obstacle = Directory.CreateDirectory(Path.Combine(m_Folder, "data.previous"));
        // The directory blocks the name for the old version until the timer removes it after 400
        // milliseconds. Write() has to keep trying that long.
        using (new Timer(_ => obstacle.Delete(), null, 400, Timeout.Infinite)) SafeFile.Write(file, "2"u8);
        Assert.Equal("2", File.ReadAllText(file));
    }

    [Fact]
    public void What_opens_the_folder_alone_needs_no_key_ring()
    {
        Restart(m_Folder);
        var ring = new KeyRing();
        Secrets.Vault = ring;
        // An earlier version stored it in the key ring.
        Secrets.Set("login", "open sesame");
        // This read also copies the login from the ring to the folder, so the ring can be locked
        // from here on.
        Assert.Equal("open sesame", Secrets.Get("login", staysInFolder: true));
        ring.IsLocked = true;
        Assert.Equal("open sesame", Secrets.Get("login", staysInFolder: true));
        // An unknown key gets a definite answer although the ring is locked, as this kind of
        // secret does not depend on it.
        Assert.True(Secrets.TryGet("new", out _, staysInFolder: true));

        // The folder is moved to another computer.
        Restart(m_Folder);
        // A new, empty ring, so the login can come from the folder alone.
        Secrets.Vault = new KeyRing();
        Assert.Equal("open sesame", Secrets.Get("login", staysInFolder: true));
        Secrets.Delete("login");
        Assert.Equal("", Secrets.Get("login", staysInFolder: true));
    }

    /// <summary>
    /// FileShare.None shuts out other opens until the stream is disposed. The file must exist
    /// already, or this throws.
    /// </summary>
    private FileStream Hold(string file) => new(Path.Combine(m_Folder, file), FileMode.Open, FileAccess.Read, FileShare.None);

    private static void Restart(string folder)
    {
        // The new host has to come first: it ends the last game with its unfinished writes and
        // starts without a data folder.
        _ = new GameHost();
        DataFolder.Open(folder);
    }
}
