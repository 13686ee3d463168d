using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>A player's picture, or a driver in a helmet for players without one.</summary>
public sealed class ProfilePicture : Element
{
    /// <summary>The size of the driver's drawing in its own units.</summary>
    private const float GridSize = 72;

    private static readonly (Icon Shape, Color Color)[] m_Driver =
    [
        (new Icon("M6,90C8,66,20,60,36,60C52,60,64,66,66,90z"), new Color(118, 118, 124)),
        (new Icon("M36,10C21,10,13,21,13,35C13,50,18,60,27,62H45C54,60,59,50,59,35C59,21,51,10,36,10z"), new Color(232, 229, 225)),
        (new Icon("M16,33C24,28,48,28,57,33C58,42,55,47,51,48H22C18,47,15,42,16,33z"), new Color(34, 28, 34)),
        (new Icon("M33,10h7l-3,18.5h-7z"), Palette.Orange),
    ];

    private Texture? m_Texture;
    private string? m_Url;

    public ProfilePicture() => Size = new Vector2(84);

    /// <summary>The frame's color; transparent for none.</summary>
    public Color FrameColor { get; set => Change(ref field, value); } = Color.Clear;

    public float FrameWidth { get; init; } = 3;

    /// <summary>Whether the picture may be removed from memory when it wasn't used for a while, as those of strangers.</summary>
    public bool Expires { get; init; }

    /// <summary>Loads and shows the picture at an address, if there is one.</summary>
    public void Show(string? url)
    {
        if (url == m_Url && m_Texture != null) return;
        m_Url = url;
        Change(ref m_Texture, null);
        if (string.IsNullOrEmpty(url)) return;
        ResourceManager.Instance.GetProfilePicture(url, texture =>
        {
            // This element may show another player by now.
            if (Alive && m_Url == url) Take(texture);
        }, Expires);
    }

    /// <summary>Shows a picture that is already loaded.</summary>
    public void ShowPicture(Texture? picture)
    {
        m_Url = null;
        Take(picture);
    }

    /// <summary>For the default picture, show the driver instead.</summary>
    private void Take(Texture? picture) =>
        Change(ref m_Texture, picture == ResourceManager.Instance.GameResources.DefaultProfilePicture ? null : picture);

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Clip(area, Measure.Radius);
        if (m_Texture != null)
        {
            painter.Picture(m_Texture, area, Color.White, covers: true);
        }
        else
        {
            painter.Box(area, new Fill(new Color(74, 74, 80), new Color(42, 42, 46)), 0);
            // Icons are 24 units wide, this drawing three times as many.
            var size = area.Width * 24 / GridSize;
            foreach (var (shape, color) in m_Driver) painter.Icon(shape, new Vector2(size / 2), size, color);
        }

        painter.EndClip();
        if (FrameColor.A > 0) painter.Frame(area, FrameColor, FrameWidth);
    }
}
