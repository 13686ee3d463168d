namespace Duneshift.Engine.Interface;

/// <summary>Hears when a pointer is pressed and lifted at the same place.</summary>
public interface IClickHandler
{
    void OnClicked(PointerPress press);
}
