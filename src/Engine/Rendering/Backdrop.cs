using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// The soft darkness at the upper and lower edge that lies behind all else of the interface. Laid over the picture it would
/// blend half of the window; the last pass over the scene darkens its pixels on the way.
/// </summary>
internal sealed class Backdrop
{
    private readonly List<Scrim> m_Scrims = [];
    private readonly List<Scrim> m_Before = [];

    /// <summary>How strong at the upper edge and down to which share of the window, then the same for the lower edge.</summary>
    public Vector4 Strength { get; private set; }

    /// <summary>Takes the scrims over from the interface, or gives them back when there is no scene to darken.</summary>
    public void Update(bool hasScene)
    {
        m_Before.Clear();
        m_Before.AddRange(m_Scrims);
        m_Scrims.Clear();
        Strength = new Vector4(0, 1, 0, 1);
        if (hasScene) TakeScrims();
        foreach (var scrim in m_Before)
            if (!m_Scrims.Contains(scrim)) Mark(scrim, isInScene: false);
        foreach (var scrim in m_Scrims)
            if (!m_Before.Contains(scrim)) Mark(scrim, isInScene: true);
    }

    private static void Mark(Scrim scrim, bool isInScene)
    {
        scrim.Seen.IsInScene = isInScene;
        Stage.Damage.Add(scrim.Seen.Bounds);
    }

    private void TakeScrims()
    {
        var height = Screen.Height / Canvas.PixelsPerUnit;
        foreach (var element in Stage.Elements)
        {
            if (!element.Draws || element.Seen.Alpha <= 0) continue;
            if (element is not Scrim scrim || !Take(scrim, height)) return;
            m_Scrims.Add(scrim);
        }
    }

    private bool Take(Scrim scrim, float height)
    {
        var seen = scrim.Seen;
        var (bounds, strength) = (seen.Bounds, Strength);
        if (seen.Clip != null || bounds.X > 0 || bounds.Right < Canvas.UnitsAcross) return false;
        if (bounds.Y <= 0 && strength.X == 0 && IsInk(scrim.Top) && scrim.Bottom.A == 0)
            Strength = strength with { X = scrim.Top.A / 255f * seen.Alpha, Y = bounds.Bottom / height };
        else if (bounds.Bottom >= height - 0.01f && strength.Z == 0 && IsInk(scrim.Bottom) && scrim.Top.A == 0)
            Strength = strength with { Z = scrim.Bottom.A / 255f * seen.Alpha, W = 1 - bounds.Y / height };
        else
            return false;
        return true;
    }

    private static bool IsInk(Color color) => color with { A = 255 } == Palette.Ink;
}
