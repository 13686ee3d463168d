using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Shows how much of something the player has, and lets what flies to it land.</summary>
public interface ICounter
{
    /// <summary>Where it lands.</summary>
    Element Sign { get; }

    /// <summary>What is the player's already but still in the air: the counter shows that much less.</summary>
    int Awaited { get; set; }

    /// <summary>Marks a landing.</summary>
    void Swell();
}
