namespace Duneshift.Engine.Interface;

/// <summary>Hears the mouse come and go.</summary>
public interface IHoverHandler
{
    void OnHovered(bool isOver);
}
