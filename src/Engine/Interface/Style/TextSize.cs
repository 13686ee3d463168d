namespace Duneshift.Engine.Interface;

/// <summary>Font sizes in canvas units. No text may be smaller than a label.</summary>
public static class TextSize
{
    public const float Speed = 152;
    public const float Reward = 124;
    public const float Headline = 88;
    public const float Title = 64;
    public const float MainButton = 44;
    public const float Balance = 32;
    public const float Row = 28;
    public const float Button = 24;
    public const float Label = 20;
}
