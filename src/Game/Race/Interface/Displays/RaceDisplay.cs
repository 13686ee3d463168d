using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>A part of the display that shows something of the running race and keeps to itself how.</summary>
public abstract class RaceDisplay : Element
{
    /// <summary>With the last number of the count the racers' cards go, too.</summary>
    private const float SecondsWithRoom = 1;

    protected GameManager? Race { get; private set; }

    protected override void OnStarted()
    {
        Race = GameManager.Instance;
        if (Race != null) Listen(Race);
    }

    protected override void OnFrame()
    {
        if (Race is { Alive: true } race) Show(race);
    }

    protected override void OnDestroyed()
    {
        if (Race != null) StopListening(Race);
    }

    protected virtual void Listen(GameManager race) { }

    protected virtual void StopListening(GameManager race) { }

    /// <summary>Each frame while it is seen.</summary>
    protected virtual void Show(GameManager race) { }

    /// <summary>Leaves its place before the start to the count, or to the card of a racer.</summary>
    protected void YieldToCount(GameManager race) => Alpha = race.SecondsToStart > SecondsWithRoom ? 0 : 1;
}
