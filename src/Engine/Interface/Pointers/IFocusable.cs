using Duneshift.Engine.Controls;

namespace Duneshift.Engine.Interface;

/// <summary>An element that can be focused with keys or a gamepad.</summary>
public interface IFocusable
{
    bool TakesFocus { get; }

    void OnFocused(bool isFocused);

    /// <summary>Called for keys and text while the element has the focus. True if it has used the input.</summary>
    bool OnInput(in InputEvent what);
}
