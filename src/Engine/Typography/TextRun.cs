namespace Duneshift.Engine.Typography;

/// <summary>Neighbouring chars of one font, direction and span: what can be shaped in one go.</summary>
internal readonly record struct TextRun(int Start, int End, Face? Face, byte Level, TextSpan Span)
{
    public bool IsRightToLeft => Level % 2 == 1;
}
