namespace Duneshift.Engine.Interface;

/// <summary>Called when the mouse wheel is turned over the element.</summary>
public interface IWheelHandler
{
    void OnWheel(Vector2 turn);
}
