using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The base for parts of the display that show something about the running race.</summary>
public abstract class RaceDisplay : Element
{
    /// <summary>Seconds before the start from which there is room for it, since the players' cards have disappeared.</summary>
    private const float SecondsWithRoom = 1;

    protected GameManager? Race { get; private set; }

    protected override void OnCreated()
    {
        Race = GameManager.Instance;
        if (Race != null) Listen(Race);
    }

    /// <summary>Otherwise the picture in which it appears would show nothing of the race yet.</summary>
    protected override void OnEnabled()
    {
        if (Race is { Alive: true, CountdownStarted: true } race) Show(race);
    }

    protected override void OnFrame()
    {
        if (Race is { Alive: true } race) Show(race);
    }

    /// <summary>Called once. Race and displays leave the memory together, so nothing has to be undone.</summary>
    protected virtual void Listen(GameManager race) { }

    /// <summary>Called in each frame while it is visible.</summary>
    protected virtual void Show(GameManager race) { }

    /// <summary>Hides it before the start, when its place is needed for the countdown or a player's card.</summary>
    protected void YieldToCount(GameManager race) => Alpha = race.SecondsToStart > SecondsWithRoom ? 0 : 1;
}
