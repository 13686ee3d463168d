namespace Duneshift.Engine.Interface;

/// <summary>Hears the mouse wheel turn over the element.</summary>
public interface IWheelHandler
{
    void OnWheel(Vector2 turn);
}
