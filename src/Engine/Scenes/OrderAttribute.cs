namespace Duneshift.Engine.Scenes;

/// <summary>Components with a lower number run earlier within each frame and each physics step; the default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int value) : Attribute
{
    public int Value { get; } = value;
}
