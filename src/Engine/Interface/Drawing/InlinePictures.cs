using Duneshift.Engine.Hosting;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>The sets of small pictures that texts may name.</summary>
public static class InlinePictures
{
    private static readonly Dictionary<string, Action<Painter, int, Area, Color>> m_Sets = [];

    static InlinePictures() => HostReset.Register(m_Sets.Clear);

    /// <summary>The action draws one picture of the set, by number, into an area; the color is that of the text around it.</summary>
    public static void Register(string set, Action<Painter, int, Area, Color> draw) => m_Sets[set] = draw;

    internal static void Draw(Painter painter, InlinePicture picture, Area area, Color color)
    {
        // A text that names no set means the first one.
        var draw = m_Sets.GetValueOrDefault(picture.Atlas) ?? m_Sets.Values.FirstOrDefault();
        draw?.Invoke(painter, picture.Index, area, color);
    }
}
