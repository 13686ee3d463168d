using Duneshift.Engine.Hosting;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>The sets of small pictures that can be used in texts.</summary>
public static class InlinePictures
{
    private static readonly Dictionary<string, Action<Painter, int, Area, Color>> m_Sets = [];

    static InlinePictures() => HostReset.Register(m_Sets.Clear);

    /// <summary>
    /// Registers a set. The action draws one of its pictures, by number, into an area; the color is that of the surrounding text.
    /// </summary>
    public static void Register(string set, Action<Painter, int, Area, Color> draw) => m_Sets[set] = draw;

    internal static void Draw(Painter painter, InlinePicture picture, Area area, Color color)
    {
        // Without a set's name, use the first one.
        var draw = m_Sets.GetValueOrDefault(picture.Atlas) ?? m_Sets.Values.FirstOrDefault();
        draw?.Invoke(painter, picture.Index, area, color);
    }
}
