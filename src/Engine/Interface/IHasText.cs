namespace Duneshift.Engine.Interface;

/// <summary>An element that shows a text.</summary>
public interface IHasText
{
    string Text { get; set; }
}
