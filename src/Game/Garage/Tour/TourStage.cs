using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>One stage of the tour for new players.</summary>
/// <param name="Number">The stage's number.</param>
/// <param name="Sign">What it is about.</param>
/// <param name="Text">The key of its text.</param>
/// <param name="Arrow">Points from the card to what the player should press.</param>
/// <param name="Corner">The corner of the screen for the card.</param>
/// <param name="Position">The card's position, from that corner.</param>
public sealed record TourStage(int Number, Icon Sign, string Text, Icon Arrow, Anchor Corner, Vector2 Position)
{
    public static readonly TourStage Missions = new(
        0, Icons.Mission, "ID_TutorialMission", Icons.Right, Anchor.TopRight, new Vector2(-240, -110));

    /// <summary>Beside the open window.</summary>
    public static readonly TourStage Reward = Missions with { Position = new Vector2(-708, -110) };

    public static readonly TourStage Dealer = new(1, Icons.Car, "ID_TutorialDealer", Icons.Down, Anchor.BottomLeft, new Vector2(40, 300));
    public static readonly TourStage Upgrade = new(2, Icons.Wrench, "ID_TutorialUpgradeText", Icons.Right, Anchor.TopRight, new Vector2(-720, -300));

    public static readonly TourStage Race = new(3, Icons.Friends, "ID_TutorialRace", Icons.Down, Anchor.BottomRight, new Vector2(-40, 300));

    /// <summary>For when the player has opened another page of the car's panel.</summary>
    public static readonly TourStage BackToUpgrade = Upgrade with { Text = "ID_GoBackUpgrade" };
}
