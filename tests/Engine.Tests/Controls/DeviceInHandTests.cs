using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Tests.Controls;

public sealed class DeviceInHandTests
{
    private readonly GameHost m_Host = new(seed: 1);

    [Fact]
    public void Hints_follow_the_device_used_last_without_flickering()
    {
        Push(0.3f);
        Assert.False(Input.IsByGamepad);
        Push(1);
        Assert.True(Input.IsByGamepad);

        Push(0);
        Press(Key.N);
        Assert.True(Input.IsByGamepad);
        m_Host.Step(70);
        Press(Key.N);
        Assert.False(Input.IsByGamepad);

        m_Host.Step(70);
        Press(Key.PadSouth);
        Assert.True(Input.IsByGamepad);
        Push(0.3f);
        m_Host.Step(70);
        Input.Send(new InputEvent(InputKind.PointerDown));
        m_Host.Step();
        Assert.False(Input.IsByGamepad);
    }

    [Fact]
    public void A_gamepad_that_is_gone_has_no_hints()
    {
        Input.HasGamepad = true;
        Press(Key.PadSouth);
        Input.HasGamepad = false;
        m_Host.Step();
        Assert.False(Input.IsByGamepad);
    }

    private void Push(float stick)
    {
        Input.SetAxis(PadAxis.LeftX, stick);
        m_Host.Step(5);
    }

    private void Press(Key key)
    {
        Input.Send(new InputEvent(InputKind.KeyDown, key));
        Input.Send(new InputEvent(InputKind.KeyUp, key));
        m_Host.Step(2);
    }
}
