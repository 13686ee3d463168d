using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Game.Menus;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Tests.Race.Interface;

public sealed class TutorialTests
{
    private readonly TestRace m_Race = new(() => RaceContext.Choose(RaceKind.Tutorial), withInterface: true);

    private static TutorialPanel Lessons => IngameUI.Instance!.TutorialPanel;

    [Fact]
    public void The_first_race_teaches_one_control_after_the_other()
    {
        Hold(Key.Up, 1);
        Assert.Equal(TutorialType.Steering, Lessons.GetTutorialType);
        Assert.Equal(0, m_Race.Car.ForwardSpeedKmh, 1f);

        // A lesson ends when it is done, and the car stands still meanwhile.
        var place = m_Race.Car.Position;
        Hold(Key.Left, 1);
        Assert.Equal((TutorialType.Break, place), (Lessons.GetTutorialType, m_Race.Car.Position));
        Hold(Key.Down, 1);
        Assert.Equal(TutorialType.Throttle, Lessons.GetTutorialType);
        Hold(Key.Up, 3);
        Assert.Equal(TutorialType.Nitro, Lessons.GetTutorialType);
        Assert.True(m_Race.Car.ForwardSpeedKmh > 20);

        // Nitro can't be used before its lesson.
        var nitro = m_Race.Car.NitroValue;
        Press(Key.N);
        Hold(Key.Up, 1);
        Assert.Equal(nitro, m_Race.Car.NitroValue);
        Hold(Key.Up, 2);
        Press(Key.N);
        Assert.True(Lessons.Shown);
        Hold(Key.Up, 2);
        Press(Key.N);
        Assert.False(Lessons.Shown);
        Hold(Key.Up, 0.5f);
        Assert.True(m_Race.Car.NitroValue < nitro);
    }

    [Fact]
    public void A_short_press_is_enough_to_go_on()
    {
        Press(Key.Left);
        Assert.Equal(TutorialType.Break, Lessons.GetTutorialType);
        Press(Key.Down);
        Assert.Equal(TutorialType.Throttle, Lessons.GetTutorialType);
    }

    [Fact]
    public void Two_quick_presses_skip_only_one_lesson()
    {
        // Meant for what was there before the road, this one skips none.
        Press(Key.Enter);
        Assert.Equal(TutorialType.Steering, Lessons.GetTutorialType);
        m_Race.Drive(0.5f);
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal(TutorialType.Break, Lessons.GetTutorialType);
        m_Race.Drive(0.5f);
        Press(Key.Enter);
        Assert.Equal(TutorialType.Throttle, Lessons.GetTutorialType);
    }

    [Fact]
    public void A_pedal_that_stays_held_accelerates_again_as_soon_as_the_lesson_about_nitro_lets_it()
    {
        Lessons.ProgressButton.Click();
        Lessons.ProgressButton.Click();
        m_Race.Drive(0.5f);
        m_Race.Host.Point(InputKind.PointerDown, Hands.MiddleOf(IngameUI.Instance!.HUDPanel.GasMain));
        m_Race.Drive(6);
        Assert.Equal((0, false), (m_Race.Car.ThrottleInput, Lessons.GetNitroPessable));
        m_Race.Drive(2);
        Assert.Equal((1, true), (m_Race.Car.ThrottleInput, Lessons.GetNitroPessable));
    }

    [Fact]
    public void An_automatic_throttle_that_is_chosen_during_the_lessons_accelerates_through_them()
    {
        Lessons.ProgressButton.Click();
        SettingsManager.Instance.AutoThrottle = true;
        m_Race.Drive(0.1f);
        Assert.True(Lessons.AutoThrottleMain.Shown);
        Lessons.ProgressButton.Click();
        m_Race.Drive(8);
        Assert.False(Lessons.AutoThrottleMain.Shown);
        Assert.Equal((true, 1), (Lessons.GetNitroPessable, m_Race.Car.ThrottleInput));
    }

    [Fact]
    public void Mirrors_that_are_switched_off_and_on_again_during_the_lessons_stay_on_afterwards()
    {
        var row = (Pressable)IngameUI.Instance!.SettingsPanel.MirrorsButton.Parent!;
        row.Click();
        Assert.False(PlayerSettings.Mirrors.Value);
        row.Click();
        Assert.True(PlayerSettings.Mirrors.Value);
    }

    [Fact]
    public void Whoever_reaches_the_finish_has_passed()
    {
        Lessons.ProgressButton.Click();
        Lessons.ProgressButton.Click();
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Up));
        Assert.True(m_Race.Host.StepUntil(() => m_Race.Race.RaceState == EnRaceState.PostFinished, 90 * 60));
        m_Race.Host.Step(5 * 60);

        Assert.Equal(TutorialStep.LobbyMission, Registry.TutorialStep);
        Assert.True(IngameUI.Instance!.TutorialSinglePanel.Shown);
        Assert.Equal((true, TutorialType.LobbyReturn), (Lessons.Shown, Lessons.GetTutorialType));
    }

    private void Press(Key key) => Hold(key, 0.05f);

    private void Hold(Key key, float seconds)
    {
        Input.Send(new InputEvent(InputKind.KeyDown, key));
        m_Race.Drive(seconds);
        Input.Send(new InputEvent(InputKind.KeyUp, key));
        m_Race.Drive(0.05f);
    }
}
