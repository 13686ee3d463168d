using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Online.Screens;

/// <summary>All there is to know about a room before one enters it.</summary>
public sealed class MultiBetInfoPanel : RoomPopup
{
    private readonly Details m_Details;

    public MultiBetInfoPanel() : base(1120, 760) =>
        Fill(m_Details = new Details(this) { Anchor = Anchor.Fill }, CreateCloseButton());

    protected override void OnOpened() => m_Details.Touch();

    private sealed class Details(MultiBetInfoPanel panel) : Element
    {
        private const float HeadHeight = 340;
        private const float Left = 48;
        private const float Middle = 560;
        private const float SignSize = 68;
        private const float SignStep = 78;

        protected override void OnDraw(Painter painter)
        {
            if (panel.Room is not { } room) return;
            var area = painter.Area;
            RoomHead.DrawRoad(painter, area with { Height = HeadHeight }, panel.Index, Color.White);
            Write(painter, room.RankHeading, TextSize.Label, new Area(Left, 222, 480, 28));
            painter.Caption(
                new Area(Left - 3, 244, 500, 80), room.Heading, TextSize.Title, FontWeight.ExtraBold, Palette.Chalk, leans: true,
                align: TextAlign.Left);
            var right = new Area(area.Right - Left - 520, 212, 520, 28);
            painter.Caption(
                right, DescribeGoal(room), TextSize.Label, FontWeight.SemiBold, Palette.Chalk,
                align: TextAlign.Right);
            Sum.Draw(
                painter, right with { Y = 236, Height = 96 }, Icons.Coin, Palette.Gold, $"{room.GetTrophyOrKeyReward()?.CO ?? 0}", Palette.Gold,
                TextSize.Headline, TextAlign.Right);
            DrawRoads(painter, room);
            Split(painter, 512);
            DrawConditions(painter, room);
            Split(painter, 646);
            var isLast = panel.Index == OnlineServicePF.Rooms.ROOMS.Count - 1;
            var hint = Localization.Localize(isLast ? "ID_KeyTooltip" : "ID_TrophyTooltip");
            Write(painter, hint, TextSize.Button, new Area(Left, 664, area.Width - 2 * Left, 70), Palette.Paper);
        }

        private static void Write(Painter painter, string text, float size, in Area area, Color? color = null) =>
            painter.Caption(area, text, size, FontWeight.Bold, color ?? Palette.Chalk, align: TextAlign.Left);

        private static void Split(Painter painter, float y) =>
            painter.Box(new Area(Left, y, painter.Area.Width - 2 * Left, 2), Palette.Chalk.WithAlpha(0.16f), 0);

        private static void DrawRoads(Painter painter, RoomViewModel room)
        {
            var roads = room.Maps.Select(name => MapRepository.Instance.GetMapInfo(name)?.GetRoadName(GuiLocalize.CaseType.AllUpper)).OfType<string>().ToList();
            var step = MathF.Min(44, 150f / Math.Max(1, roads.Count));
            var top = 426 - roads.Count * step / 2;
            painter.Icon(Icons.Road, new Vector2(Left + 17, top + step / 2), 34, Palette.Paper);
            for (var i = 0; i < roads.Count; i++)
                Write(painter, roads[i], TextSize.Row, new Area(Left + 56, top + i * step, 440, step));
            RoomHead.DrawTiers(painter, new Vector2(Middle, 400), room.Tiers);
        }

        private static void DrawConditions(Painter painter, RoomViewModel room)
        {
            var resources = ResourceManager.Instance;
            var x = Left;
            foreach (var weather in room.Weather) Draw(resources.GetWeatherIcon(weather));
            x += 24;
            foreach (var time in room.DayStatus) Draw(resources.GetDayTimeIcon(time));
            var top = 579 - room.Features.Length * 21f;
            for (var i = 0; i < room.Features.Length; i++)
            {
                var name = Localization.Localize(room.Features[i].Name, GuiLocalize.CaseType.AllUpper);
                // Six signs may stand at the left.
                Write(painter, name, TextSize.Row, new Area(Middle + 30, top + i * 42, 470, 42), room.Features[i].Color);
            }

            void Draw(Engine.Drawing.Texture? sign)
            {
                if (sign != null) painter.Picture(sign, new Area(x, 579 - SignSize / 2, SignSize, SignSize), Color.White, keepsAspect: true);
                x += SignStep;
            }
        }
    }
}
