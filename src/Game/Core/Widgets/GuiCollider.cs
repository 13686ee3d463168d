using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>An area that can't be seen but catches pointers.</summary>
public class GuiCollider : Element
{
    public GuiCollider() => CatchesPointers = true;
}
