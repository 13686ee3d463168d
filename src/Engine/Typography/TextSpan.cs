namespace Duneshift.Engine.Typography;

/// <summary>A stretch of a rich text with looks of its own.</summary>
/// <param name="Start">The first char that it covers.</param>
/// <param name="Color">Its color, or nothing for that of the whole text.</param>
/// <param name="Scale">Its size against that of the whole text.</param>
/// <param name="Effect">How it moves.</param>
/// <param name="Picture">A picture in place of its one char.</param>
internal readonly record struct TextSpan(
    int Start, Color? Color = null, float Scale = 1, TextEffect Effect = TextEffect.None, InlinePicture? Picture = null);
