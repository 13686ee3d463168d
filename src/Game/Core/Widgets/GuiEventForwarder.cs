using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>
/// Reports presses, so that one listener can handle many controls and find the pressed one in <see cref="Sender"/>.
/// </summary>
public class GuiEventForwarder : Element, IPressHandler
{
    static GuiEventForwarder() => HostReset.Register(() => Sender = null);

    public GuiEventForwarder() => CatchesPointers = true;

    public event Action<bool>? Pressed;

    /// <summary>The forwarder that reported a press last.</summary>
    public static GuiEventForwarder? Sender { get; private set; }

    public void OnPress(bool pressed)
    {
        Sender = this;
        Pressed?.Invoke(pressed);
    }

    void IPressHandler.OnPressed(PointerPress press) => OnPress(true);

    void IPressHandler.OnReleased(PointerPress press) => OnPress(false);
}
