using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A tab that grows a little while it is the selected one.</summary>
public class TabItem : TabButton
{
    private const float Growth = 0.1f;

    /// <summary>The highlight of the selected tab.</summary>
    public required Element Active
    {
        get;
        init => field = Add(value);
    }

    public void SetTabActive(bool active)
    {
        var wasActive = Active.Shown;
        Active.Shown = active;
        Selected = active;
        var scale = Scale.X + (wasActive ? 0 : Growth) - (active ? 0 : Growth);
        this.ScaleTo(scale, 0.2f);
    }
}
