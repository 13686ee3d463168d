using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Tests.Core;

public sealed class RegistryTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("registry").FullName;

    public RegistryTests() => Restart();

    public void Dispose()
    {
        // A new host ends the last game, which may still be writing files.
        _ = new GameHost();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void A_new_player_starts_with_the_first_car_and_some_coins()
    {
        Assert.Equal(["Prius"], Registry.OwnedCars);
        Assert.Equal(("Prius", 750, "Player"), (Registry.CurrentCar, Registry.Money, Registry.LicensePlate));
        Assert.Equal("Prius", Registry.GaragePositions.GetVehicleId(0, 0));
        Assert.Equal(SteeringMode.Analog, Registry.SteeringMode);
        Assert.True(Registry.IsGameFirstRun && Registry.ShowFlag && Registry.FriendsOnline);
        Assert.Equal(CorvaneVersions.Current.GameVersion, Registry.GameVersionOld);
        Assert.Null(Registry.LanguageSetting);
    }

    [Fact]
    public void What_was_saved_is_there_after_a_restart_and_the_rest_is_not()
    {
        Registry.Money = 12_345;
        Registry.AddCar("G6");
        Registry.SetCarColor("G6", "tomato");
        Registry.UserPreferences.EquippedExpressions.EquippedHorn = 4;
        Registry.Save();
        Registry.Money = 1;
        Registry.LanguageSetting = LanguageSetting.Turkish;
        Registry.TutorialShown = true;
        Restart();

        Assert.Equal(12_345, Registry.Money);
        Assert.Equal(["Prius", "G6"], Registry.OwnedCars);
        Assert.True(Registry.GetCarColor("G6", out var color));
        Assert.Equal("tomato", color);
        Assert.Equal(4, Registry.UserPreferences.EquippedExpressions.EquippedHorn);
        Assert.False(Registry.IsGameFirstRun);
        // Numbers with their own key are written when they are set, and this flag wrote them all.
        Assert.Equal(LanguageSetting.Turkish, Registry.LanguageSetting);
    }

    /// <summary>Meanwhile the game goes on with the file's previous version.</summary>
    [Fact]
    public void What_was_saved_last_outlives_a_start_at_which_the_file_was_held()
    {
        foreach (var coins in (int[])[1000, 2000])
        {
            Registry.Money = coins;
            Registry.Save();
        }

        Restart();
        using (new FileStream(Path.Combine(m_Folder, "preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Equal(1000, Registry.Money);
        Registry.ShowFPS = true;
        Registry.Save();
        Registry.Save();
        Restart();
        Assert.Equal((2000, true), (Registry.Money, Registry.ShowFPS));
    }

    [Fact]
    public void A_setting_survives_a_kill_right_after_it_was_changed()
    {
        SettingsManager.Instance.SoundOn = false;
        Restart();
        Assert.False(SettingsManager.Instance.SoundOn);
        SettingsManager.Instance.AutoTransmission = false;
        Restart();
        Assert.False(SettingsManager.Instance.AutoTransmission);
        Registry.LanguageSetting = LanguageSetting.German;
        Restart();
        Assert.Equal(LanguageSetting.German, Registry.LanguageSetting);
    }

    [Fact]
    public void Whoever_follows_the_controls_hears_of_each_choice_though_another_listener_fails()
    {
        var (steering, controls) = (0, 0);
        SettingsManager.Instance.OnSteeringModeChanged += () => throw new InvalidOperationException("A listener's own fault");
        SettingsManager.Instance.OnSteeringModeChanged += () => steering++;
        SettingsManager.Instance.OnControlsChanged += () => controls++;
        SettingsManager.Instance.SteeringMode = SteeringMode.Wheel;
        SettingsManager.Instance.SteeringMode = SteeringMode.Wheel;
        SettingsManager.Instance.AutoThrottle = true;
        Assert.Equal((1, 3), (steering, controls));

        Restart();
        SettingsManager.Instance.SteeringMode = SteeringMode.Buttons;
        Assert.Equal((1, 3), (steering, controls));
    }

    [Theory]
    [InlineData("Çöl Kuşu")]
    [InlineData("Пустыня 100%")]
    [InlineData("G6")]
    public void A_name_in_any_script_survives_with_the_list_around_it(string name)
    {
        var stored = EncoderDecoder.EncodeListString(["Prius", name, "Courser"]);
        Assert.DoesNotContain("Prius", stored);
        Assert.Equal(["Prius", name, "Courser"], EncoderDecoder.DecodeListString(stored));
    }

    [Fact]
    public void Scrambled_values_that_make_no_sense_give_the_default()
    {
        Preferences.Set("5", EncoderDecoder.Encode("a lot"));
        Preferences.Set("3", "!!!");
        Preferences.Set("16", EncoderDecoder.Encode("=red;G6=;Courser=blue=green"));
        Preferences.Set("GaragePositions", "{\"Garages\": [");
        Preferences.Flush();
        Restart();

        Assert.Equal((750, 1f), (Registry.Money, Registry.SoundFX));
        Assert.False(Registry.GetCarColor("G6", out _));
        Assert.True(Registry.GetCarColor("Courser", out var color));
        Assert.Equal("blue", color);
        Assert.Equal("Prius", Registry.GaragePositions.GetVehicleId(0, 0));
    }

    [Fact]
    public void Choices_that_only_a_later_version_has_give_the_default()
    {
        Preferences.Set("Steering", "9");
        Preferences.Set("22", EncoderDecoder.EncodeInt(9));
        Assert.Equal((SteeringMode.Analog, Quality.Low), (Registry.SteeringMode, Registry.Quality));
    }

    [Fact]
    public void The_version_that_saved_last_is_known_for_the_whole_run()
    {
        Preferences.Set("1", EncoderDecoder.EncodeInt(205));
        Registry.Save();
        Preferences.Set("1", EncoderDecoder.EncodeInt(205));
        Preferences.Flush();
        Restart();

        Assert.Equal(205, Registry.GameVersionOld);
        Registry.Save();
        Assert.Equal(205, Registry.GameVersionOld);
        Restart();
        Assert.Equal(CorvaneVersions.Current.GameVersion, Registry.GameVersionOld);
    }

    [Fact]
    public void A_login_key_of_an_older_version_moves_to_where_it_is_safe()
    {
        Preferences.Set("CustomAuthId", "who-I-am");
        Preferences.Flush();
        Restart();

        Assert.Equal("who-I-am", Registry.CustomAuthId);
        Restart();
        Assert.Equal("who-I-am", Registry.CustomAuthId);
        foreach (var file in Directory.GetFiles(m_Folder, "preferences*")) Assert.DoesNotContain("who-I-am", File.ReadAllText(file));
    }

    [Fact]
    public void Each_server_has_a_login_key_and_a_garage_of_its_own()
    {
        Registry.CustomAuthId = "who-I-am";
        Registry.CurrentCar = "Skitter";
        Registry.Save();
        Restart();
        Network.Server = new Uri("https://cellar:5080/");
        Assert.Equal(("", "Prius"), (Registry.CustomAuthId, Registry.CurrentCar));
        Registry.CustomAuthId = "who-I-am-there";
        Registry.CurrentCar = "Courser";
        Registry.Save();

        Restart();
        Assert.Equal(("who-I-am", "Skitter"), (Registry.CustomAuthId, Registry.CurrentCar));
        Restart();
        Network.Server = new Uri("https://cellar:5080/");
        Assert.Equal(("who-I-am-there", "Courser"), (Registry.CustomAuthId, Registry.CurrentCar));

        // The account there is deleted.
        Registry.ForgetAccount();
        Restart();
        Assert.Equal(("who-I-am", "Skitter"), (Registry.CustomAuthId, Registry.CurrentCar));
        Restart();
        Network.Server = new Uri("https://cellar:5080/");
        Assert.Equal(("", "Prius"), (Registry.CustomAuthId, Registry.CurrentCar));
    }

    [Fact]
    public void Deleting_everything_leaves_nothing_of_the_player()
    {
        Registry.SetCarColor("Prius", "tomato");
        Registry.CustomAuthId = "who-I-am";
        Registry.ShowFlag = false;
        Registry.Save();
        Registry.DeleteAll();

        Assert.Empty(Registry.OwnedCars);
        Assert.False(Registry.GetCarColor("Prius", out _));
        Assert.True(Registry.ShowFlag);
        Assert.Equal("", Registry.CustomAuthId);
    }

    private void Restart()
    {
        _ = new GameHost();
        DataFolder.Open(m_Folder);
    }
}
