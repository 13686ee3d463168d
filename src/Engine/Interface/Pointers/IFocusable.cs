using Duneshift.Engine.Controls;

namespace Duneshift.Engine.Interface;

/// <summary>Can be chosen with keys or a gamepad.</summary>
public interface IFocusable
{
    bool TakesFocus { get; }

    void OnFocused(bool isFocused);

    /// <summary>A key or entered text while it has the focus; true when it made use of it.</summary>
    bool OnInput(in InputEvent what);
}
