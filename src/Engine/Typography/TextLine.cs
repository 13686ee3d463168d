namespace Duneshift.Engine.Typography;

/// <summary>A line of text with its runs from left to right.</summary>
internal sealed class TextLine(List<GlyphRun> runs, bool isRightToLeft)
{
    public IReadOnlyList<GlyphRun> Runs => runs;

    public bool IsRightToLeft => isRightToLeft;

    public float Width { get; init; }
}
