/*
 * Pairs one game mode with the player level that it requires.
 */
namespace Duneshift.Game.Core.Configuration;

public sealed class GameModeItemModel
{
    public string Name { get; set; } = "";

    public GameMode Index { get; set; }

    public int LevelRequirement { get; set; }
}
