namespace Duneshift.Game.Core.Configuration;

/// <summary>The level that unlocks each mode.</summary>
public sealed class GameModeData
{
    public List<GameModeItemModel> GameModes { get; set; } = [];
}
