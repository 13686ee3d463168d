namespace Duneshift.Pictures;

/// <summary>The view behind the result.</summary>
public sealed class FinishView : Finish
{
    protected override float SecondsAfterLine => 5;
}
