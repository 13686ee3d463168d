using Duneshift.Engine.Controls;

namespace Duneshift.Engine.Interface;

/// <summary>An element that can be focused with keys or a gamepad.</summary>
public interface IFocusable
{
    bool TakesFocus { get; }

    /// <summary>
    /// Whether players press it on purpose before they have seen that it is marked, as on the way to a race. It must do no harm then:
    /// buy nothing, start no video and call nobody.
    /// </summary>
    bool IsExpected => false;

    /// <summary>
    /// Whether an arrow key acts on it at once after a press elsewhere. Anything else is only marked by the first one, but this looks the
    /// same with and without the focus.
    /// </summary>
    bool TakesFirstArrow => false;

    void OnFocused(bool isFocused);

    /// <summary>Called for keys and text while the element has the focus. True if it has used the input.</summary>
    bool OnInput(in InputEvent what);
}
