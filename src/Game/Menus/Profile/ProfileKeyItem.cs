using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Menus;

/// <summary>How many keys a player has won in a bet room.</summary>
public sealed class ProfileKeyItem : Element
{
    /// <summary>Not darker, since the silver key would be hard to see on the background.</summary>
    private static readonly Color m_Missing = Color.White.WithAlpha(0.25f);

    private readonly bool m_HasTitle;
    private readonly Label m_TitleText;
    private Texture? m_KeyIcon;
    private int m_WinCount;

    /// <param name="hasTitle">Whether the room's name is shown too.</param>
    public ProfileKeyItem(bool hasTitle)
    {
        (m_HasTitle, Size, Shown) = (hasTitle, hasTitle ? new Vector2(168, 270) : new Vector2(76, 116), false);
        Add(m_TitleText = new Label
        {
            Anchor = Anchor.AlongBottom, Y = 40, Size = new Vector2(-12, 62), FontSize = TextSize.Label, Weight = FontWeight.SemiBold,
            Align = TextAlign.Center, Wraps = true, Shown = hasTitle,
        });
    }

    /// <param name="index">The room's place in the list of rooms.</param>
    /// <param name="winCount">The keys won there.</param>
    public void InitItem(int index, int winCount)
    {
        if (OnlineServicePF.GetRoomsViewModel().ROOMS.ElementAtOrDefault(index) is not { } room)
        {
            Log.Error("Something wrong in ProfileKeyItem.InitItem");
            return;
        }

        (m_TitleText.Text, m_TitleText.Color) = (room.Name, ColorOf(winCount));
        (m_WinCount, m_KeyIcon, Shown) = (winCount, ResourceManager.Instance.GetIcon("KeyIcon_" + index), true);
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        if (m_HasTitle) painter.Box(area, Palette.Chalk.WithAlpha(m_WinCount > 0 ? 0.06f : 0.025f));
        var size = m_HasTitle ? 92 : 60;
        var top = m_HasTitle ? 30 : 4;
        if (m_KeyIcon != null)
            painter.Picture(
                m_KeyIcon, new Area(area.Center.X - size / 2f, top, size, size), m_WinCount > 0 ? Color.White : m_Missing,
                keepsAspect: true);
        var count = new Area(area.X, top + size + 8, area.Width, m_HasTitle ? 62 : 36);
        painter.Caption(count, $"{m_WinCount}", m_HasTitle ? 52 : TextSize.Row, FontWeight.ExtraBold, ColorOf(m_WinCount), leans: true);
    }

    private static Color ColorOf(int winCount) => winCount > 0 ? Palette.Chalk : Palette.Ash;
}
