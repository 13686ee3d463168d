using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Garage;

/// <summary>The base for tests in the garage, with real services, keys and pointer.</summary>
/// <param name="catalogues">The folder of the tables; by default the usual ones.</param>
public abstract class GarageStory(string? catalogues = null) : IDisposable
{
    private readonly int m_ErrorsBefore = Log.Errors;

    private protected RunningServices Services { get; } = new(catalogues);

    protected int Errors => Log.Errors - m_ErrorsBefore;

    protected static IngarageUI Ui => IngarageUI.Instance!;

    public void Dispose()
    {
        Services.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Opens the garage for a player who has finished the tutorial.</summary>
    protected void ComeHome()
    {
        if (Services.Reachable && !OnlineServicePF.IsLoggedIn()) Services.LogIn();
        Registry.TutorialShown = true;
        GarageScene.Register();
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
        Wait(2.5f);
    }

    protected void Wait(float seconds) => Services.Host.Step((int)(seconds * 60));

    protected void WaitUntil(Func<bool> condition) => Assert.True(Services.Host.StepUntil(condition, 4000));

    protected void Press(Key key) => Services.Host.Press(key);

    protected void Type(string text) => Services.Host.Type(text);

    /// <summary>Skips a video after a moment.</summary>
    protected void SkipVideo()
    {
        Wait(3);
        Press(Key.Escape);
        Press(Key.Left);
        Press(Key.Enter);
    }

    protected void Hold(Key key, bool isDown) => Services.Host.Hold(key, isDown);

    protected void Click(Element element) => Services.Host.Click(element);

    /// <param name="element">Where it begins.</param>
    /// <param name="way">Pixels to the right.</param>
    protected void Drag(Element element, float way) => Drag(element, Hands.MiddleOf(element) + new Vector2(way, 0));

    protected void DragOnto(Element element, Element other) => Drag(element, Hands.MiddleOf(other));

    private void Drag(Element element, Vector2 end)
    {
        var place = Hands.MiddleOf(element);
        Services.Host.Point(InputKind.PointerDown, place);
        if (end != place) Input.Send(new InputEvent(InputKind.PointerMove, Position: end));
        Services.Host.Point(InputKind.PointerUp, end);
    }
}
