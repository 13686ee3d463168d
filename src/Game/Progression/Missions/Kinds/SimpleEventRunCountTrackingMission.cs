namespace Duneshift.Game.Progression;

/// <summary>Counts up to a goal. The count is stored as the mission's progress, so it survives a restart.</summary>
public abstract class SimpleEventRunCountTrackingMission : MissionLevel
{
    public override string Description => Describe("Description", Marked(GetRequiredEventRunCount()));

    protected int EventRunCount
    {
        get => (int)MathF.Round(Math.Clamp(Progress, 0, 1) * GetRequiredEventRunCount());
        set => MissionInterface.UpdateProgress(Math.Clamp((float)value / GetRequiredEventRunCount(), 0, 1));
    }

    public abstract int GetRequiredEventRunCount();

    public override UIMissionBarData GetBarData() => new(GetRequiredEventRunCount(), EventRunCount);

    protected void IncrementProgress() => EventRunCount++;
}
