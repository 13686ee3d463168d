namespace Duneshift.Game.Core.Configuration;

/// <summary>The level from which each mode is open.</summary>
public sealed class GameModeData
{
    public List<GameModeItemModel> GameModes { get; set; } = [];
}
