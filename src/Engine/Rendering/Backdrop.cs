using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Darkens the upper and lower edge of the scene behind the interface. If the interface drew these gradients itself, half of the
/// window would have to be blended; the last pass over the scene does it at almost no cost.
/// </summary>
internal sealed class Backdrop
{
    private readonly List<Scrim> m_Scrims = [];
    private readonly List<Scrim> m_Before = [];

    /// <summary>
    /// Strength at the upper edge and the share of the window's height down to which it reaches, then the same for the lower edge.
    /// </summary>
    public Vector4 Strength { get; private set; }

    /// <summary>Takes the gradients over from the interface, or returns them if there is no scene.</summary>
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
