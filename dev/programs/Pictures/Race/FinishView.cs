namespace Duneshift.Pictures;

/// <summary>What stays on the screen under the result.</summary>
public sealed class FinishView : Finish
{
    protected override float SecondsAfterLine => 5;
}
