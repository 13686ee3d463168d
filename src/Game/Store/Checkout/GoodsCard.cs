/*
 * Shows goods as a square picture on the left and their names in a centred column on the right.
 * Goods supplies both once, at construction, so a card doesn't follow later changes to the goods.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>A picture of some goods with a list of their names.</summary>
internal sealed class GoodsCard(ProcessedTitleDailyReward goods) : Element
{
    private const float Gap = 24;

    private readonly Texture? m_Picture = Goods.PictureOf(goods);
    private readonly List<string> m_Names = Goods.Name(goods);

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var box = area with { Width = area.Height };
        painter.Box(box, Palette.Chalk.WithAlpha(0.1f));
        // There is no picture for goods without a car, coins or diamonds, such as the removal of
        // adverts alone.
        if (m_Picture != null) painter.Picture(m_Picture, box.Inset(10), Color.White, keepsAspect: true);
        else painter.Icon(Icons.NoAdverts, box.Center, 66, Palette.Chalk);
        // Rows shrink once they no longer fit: three names in a height of 120 get 40 each, not 52.
        var step = MathF.Min(52, area.Height / m_Names.Count);
        var y = area.Center.Y - step * m_Names.Count / 2;
        foreach (var name in m_Names)
        {
            var line = Texts.Lay(name, new TextFormat(step * 0.68f, FontWeight.ExtraBold, GroupsDigits: true));
            painter.Text(line, new Vector2(box.Right + Gap, y + (step - line.Height) / 2), Palette.Chalk);
            y += step;
        }
    }
}
