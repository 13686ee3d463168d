namespace Duneshift.Engine.Typography;

/// <summary>Characters of the same font, direction and span, which are shaped together.</summary>
internal readonly record struct TextRun(int Start, int End, Face? Face, byte Level, TextSpan Span)
{
    public bool IsRightToLeft => Level % 2 == 1;
}
