using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A counter to which coins can fly.</summary>
public interface ICounter
{
    /// <summary>The element to which the coins fly.</summary>
    Element Sign { get; }

    /// <summary>The amount that is still flying; the counter subtracts it from the balance.</summary>
    int InFlight { get; set; }

    /// <summary>Grows for a moment when a coin lands.</summary>
    void Swell();
}
