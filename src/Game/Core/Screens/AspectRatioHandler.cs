using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Screens;

/// <summary>
/// Keeps the shape of the screen and reports when it changes, so that panels can adapt. One is on each scene's main canvas.
/// </summary>
public sealed class AspectRatioHandler : Component
{
    private const int FramesBetweenLooks = 60;

    /// <summary>Ratios that differ from a class by less than this still belong to it.</summary>
    private const float Tolerance = 0.01f;

    /// <summary>Width in canvas units that controls leave free for a camera cut-out.</summary>
    private const float NotchWidth = 60;

    private static readonly float[] m_Ratios =
    [
        1.25f, 1.3333334f, 1.5f, 1.6f, 1.6666666f, 1.7777778f, 1.8888888f, 2f, 2.0555556f, 2.1111112f, 2.1666667f, 2.2222223f,
        2.3333333f,
    ];

    private Canvas m_Canvas = null!;
    private Resolution m_Resolution = Resolution.Aspect_Undefined;
    private Orientation m_Orientation;
    private (int Width, int Height) m_LastScreenSize;
    private bool m_Inited;

    static AspectRatioHandler() => HostReset.Register(() => Instance = null!);

    public event Action<Resolution>? ResolutionChanged;

    public event Action<Orientation>? OrientationChanged;

    /// <summary>That of the newest scene.</summary>
    public static AspectRatioHandler Instance { get; private set; } = null!;

    /// <summary>The class at <see cref="Init"/> or the last change.</summary>
    public Resolution Resolution => m_Resolution;

    public Orientation Orientation => CanvasSize.Y > CanvasSize.X ? Orientation.Portrait : Orientation.Landscape;

    public Vector2 CanvasSize => m_Canvas.Extent;

    public float AspectRatio => MathF.Max(CanvasSize.X, CanvasSize.Y) / MathF.Min(CanvasSize.X, CanvasSize.Y);

    public bool NotchExists => Orientation == Orientation.Landscape && Screen.SafeLeft > 0;

    public static float GetNarrowestAspect() => m_Ratios[^1];

    public static float GetWidestAspect() => m_Ratios[0];

    /// <summary>0 on the longest screens, 1 on the squarest, on which panels have more room between them.</summary>
    public static float SquarenessOf(float aspect) => Maths.InverseLerp(GetNarrowestAspect(), GetWidestAspect(), aspect);

    /// <summary>The class of a size: the last one that is not longer than it.</summary>
    public static Resolution GetAspectFromWidthHeight(float width, float height)
    {
        var ratio = MathF.Max(width, height) / MathF.Min(width, height);
        var longer = Array.FindIndex(m_Ratios, candidate => candidate > ratio + Tolerance);
        return longer switch
        {
            < 0 => Resolution.Aspect_21x9,
            0 => Resolution.Aspect_Undefined,
            _ => (Resolution)(longer - 1),
        };
    }

    /// <summary>The ratio of the long side to the short one; 0 for an invalid class.</summary>
    public static float GetAspectFromResolution(Resolution resolution) =>
        (int)resolution >= 0 && (int)resolution < m_Ratios.Length ? m_Ratios[(int)resolution] : 0;

    public static Resolution GetResolution() => GetAspectFromWidthHeight(Screen.Width, Screen.Height);

    public static bool CurrentAspectNarrowerThan(Resolution resolution) => resolution < GetResolution();

    public static bool CurrentAspectWiderThan(Resolution resolution) => GetResolution() < resolution;

    /// <summary>How far controls at the sides move in, in canvas units.</summary>
    public float GetNotchXDif() => NotchExists ? NotchWidth : 0;

    /// <summary>Reads the screen's shape and begins to watch for changes.</summary>
    public void Init()
    {
        m_Resolution = GetResolution();
        m_Orientation = Orientation;
        m_LastScreenSize = (Screen.Width, Screen.Height);
        m_Inited = true;
    }

    protected override void OnCreated()
    {
        m_Canvas = Get<Canvas>()!;
        Instance = this;
    }

    protected override void OnFrame()
    {
        if (!m_Inited || Clock.Frame % FramesBetweenLooks != 0 || m_LastScreenSize == (Screen.Width, Screen.Height)) return;
        if (GetResolution() is var resolution && resolution != m_Resolution)
        {
            m_Resolution = resolution;
            ResolutionChanged?.Invoke(resolution);
        }

        if (Orientation is var orientation && orientation != m_Orientation)
        {
            m_Orientation = orientation;
            OrientationChanged?.Invoke(orientation);
        }

        m_LastScreenSize = (Screen.Width, Screen.Height);
    }
}
