namespace Duneshift.Engine.Interface;

/// <summary>Called when the mouse enters or leaves the element.</summary>
public interface IHoverHandler
{
    void OnHovered(bool isOver);
}
