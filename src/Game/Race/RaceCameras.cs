using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Race;

/// <summary>The cameras of a race.</summary>
public sealed class RaceCameras
{
    private static readonly Vector3 m_FilmLight = new(1.1f, 0.98f, 0.86f);

    private int m_CameraPriority = 50;

    /// <summary>The camera that the window shows; in a race it sits in the cockpit.</summary>
    public Camera? Main { get; set; }

    /// <summary>The camera that coasts on after a crash.</summary>
    public SceneObject? Crash { get; set; }

    public VirtualCamera? Start { get; set; }

    /// <summary>Looks at the opponent before a 1v1 race.</summary>
    public VirtualCamera? OpponentStart { get; set; }

    /// <summary>Films the winner; it outranks all others while it is switched on.</summary>
    public VirtualCamera? Finish { get; private set; }

    /// <summary>How far one can see on this road, except at the lowest quality.</summary>
    public int FarClip { get; set; } = 250;

    /// <summary>How far one can see now.</summary>
    public float Sight => QualityManager.Instance?.QualityLevel == Quality.Lowest ? Config.Instance.GetFarClip() : FarClip;

    /// <summary>Switches to another virtual camera, with a transition in seconds.</summary>
    public void Change(VirtualCamera? camera, float blend)
    {
        if (camera == null || Main == null) return;
        camera.Far = Sight;
        if (Main.Get<CameraRig>() is { } rig)
        {
            rig.BlendSeconds = MathF.Max(0, blend);
            // It may still be on its way to this very camera.
            if (blend <= 0) rig.EndBlend();
        }

        camera.Priority = ++m_CameraPriority;
    }

    /// <summary>Lights what is filmed from outside: with the sun behind it, a car would be a dark shape.</summary>
    public static void LightFilm() => Surroundings.CameraLight = m_FilmLight;

    public void ShowCrash(bool shown)
    {
        Crash?.Active = shown;
        Main?.Object.Active = !shown;
    }

    public void CreateFinish(SceneObject parent)
    {
        if (Start == null) return;
        Finish = Start.Object.Copy(parent, "FinishCamera").Get<VirtualCamera>()!;
        Finish.Object.Active = false;
        Finish.Priority = 999;
    }

    public void Shift(Vector3 offset)
    {
        WorldShift.Apply(Crash, offset);
        WorldShift.Apply(Main?.Object, offset);
    }
}
