namespace Duneshift.Engine.Typography;

/// <summary>A part of a rich text with its own style.</summary>
/// <param name="Start">The index of its first character.</param>
/// <param name="Color">Its color, or null for the color of the whole text.</param>
/// <param name="Scale">Its size relative to the whole text.</param>
/// <param name="Effect">How it is animated.</param>
/// <param name="Picture">The picture that is drawn instead of its single character.</param>
internal readonly record struct TextSpan(
    int Start, Color? Color = null, float Scale = 1, TextEffect Effect = TextEffect.None, InlinePicture? Picture = null);
