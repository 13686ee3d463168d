using Duneshift.Engine.Controls;

namespace Duneshift.Engine.Interface;

/// <summary>A line of text that the player enters.</summary>
public class TextField : Element, IFocusable
{
    public bool TakesFocus { get; init; } = true;

    public void OnFocused(bool isFocused) { }

    public bool OnInput(in InputEvent what) => false;
}
