/*
 * Turns the steps of three enums into event names, with a prefix for each group. The first group
 * is sent only for funnel users, the second only until the tutorial is completed, and the third
 * without a condition.
 */
namespace Duneshift.Game.Telemetry;

/// <summary>How far new players get, in three groups of steps.</summary>
public sealed partial class Analytics
{
    private static readonly StepNames<FunnelEvent> m_Steps = new("funnel");
    private static readonly StepNames<FunnelEventV2> m_StepsV2 = new("funnelv2_");
    private static readonly StepNames<FunnelEventV3> m_StepsV3 = new("funnelv3_");

    public void SendFunnelEvent(FunnelEvent step)
    {
        if (Registry.IsFunnelUser) Send(m_Steps[step]);
    }

    public void SendFunnelEventV2(FunnelEventV2 step)
    {
        if (Registry.TutorialStep != TutorialStep.Completed) Send(m_StepsV2[step]);
    }

    public void SendFunnelEventV3(FunnelEventV3 step) => Send(m_StepsV3[step]);
}
