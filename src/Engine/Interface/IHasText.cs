namespace Duneshift.Engine.Interface;

/// <summary>An element that shows one text.</summary>
public interface IHasText
{
    string Text { get; set; }
}
