using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Overtake cars in quick succession.</summary>
public sealed class TakeoverComboMission : MissionLevel
{
    private int _combo;

    public int ComboNeeded => Whole();

    public override string Description => Describe("Description", Marked(ComboNeeded));

    public override UIMissionBarData GetBarData() => new(ComboNeeded, Progress == 1 ? ComboNeeded : _combo);

    public override void OnGameStart() => _combo = 0;

    public override void OnOvertake()
    {
        if (++_combo >= ComboNeeded) Complete();
    }

    public override void OnOvertakeComboEnd() => _combo = 0;

    /// <summary>The result may arrive late, when the player is already in the next race.</summary>
    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode)
    {
        if (GameManager.Instance is not { IsOver: false }) _combo = 0;
    }
}
