using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Garage;

public sealed class ScreenStackTests : IScreenActions
{
    private readonly List<string> m_Log = [];

    [Fact]
    public void Escape_closes_what_lies_on_top_and_then_walks_back_to_the_first_screen()
    {
        var screens = new ScreenStack(this);
        screens.OnGarageScreenPreChange += (last, next) => m_Log.Add($"{last}>{next}");
        screens.OnGarageScreenChanged += screen => m_Log.Add($"at {screen}");
        screens.ChangeScreen(GarageScreen.Main, ScreenTransition.Push);
        screens.ChangeScreen(GarageScreen.Shop, ScreenTransition.Push);
        screens.ChangeScreen(GarageScreen.Shop, ScreenTransition.Push);
        screens.ChangeScreen(GarageScreen.Settings, ScreenTransition.Modal);
        Assert.Equal(GarageScreen.Shop, screens.Current);

        m_Log.Clear();
        Assert.True(screens.GoBack());
        Assert.Equal(["close Settings"], m_Log);
        Assert.True(screens.GoBack());
        Assert.Equal(["close Settings", "exit Shop", "enter Main", "at Main"], m_Log);
        Assert.False(screens.GoBack());
    }

    void IScreenActions.EnterGarageScreen(GarageScreen garageScreen, Action? enterCallback) => m_Log.Add($"enter {garageScreen}");

    void IScreenActions.ExitGarageScreen(GarageScreen garageScreen) => m_Log.Add($"exit {garageScreen}");

    void IScreenActions.CloseModalPanel(GarageScreen screen) => m_Log.Add($"close {screen}");
}
