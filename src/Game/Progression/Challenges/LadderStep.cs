/*
 * Draws one level of the ladder: a framed reward picture on top, a piece of the connecting way
 * with a dot below it, and then the level's number and kind. Place, which the ladder sets, decides
 * colours, sizes and whether the amounts or a check mark appear. All parts are positioned from the
 * centre of the element, so their offsets depend on each other. The pieces of way from
 * neighbouring steps meet at the shared edge and look like one line.
 */
using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>A level on the garage's ladder, with its reward, position, number and kind.</summary>
public sealed class LadderStep : Element
{
    /// <summary>
    /// Both the width of a step and the distance between two, which lets the pieces of way meet
    /// without a gap. The ladder's scrolling uses it too.
    /// </summary>
    public const float Step = 300;

    public static readonly Color Done = new(28, 206, 53);
    public static readonly Color Next = new(221, 179, 102);

    /// <summary>
    /// How far the way lies below the centre of the step.
    /// </summary>
    private const float WayDown = 138;
    private const float Larger = 1.5f;
    /// <summary>
    /// A larger frame is 225 high and would reach 112.5 below the centre, over the marker that
    /// starts at 90. Lifted by 30 it ends at 82.5.
    /// </summary>
    private const float LiftOfLarger = 30;

    private static readonly Vector2 m_FrameSize = new(160, 150);
    private static readonly Color m_Special = new(62, 50, 34);

    private readonly int m_Index;
    private readonly IReadOnlyList<TitleDailyRewardView> m_Views;
    /// <summary>
    /// Chosen once in the constructor, as the rewards of a step do not change; null if there is no
    /// picture for them.
    /// </summary>
    private readonly Texture? m_Picture;

    public LadderStep(int index, IReadOnlyList<TitleDailyRewardView> rewardViews)
    {
        (m_Index, m_Views, m_Picture) = (index, rewardViews, RewardPicture.Of(rewardViews));
        Size = new Vector2(Step, 540);
    }

    /// <summary>-1 for a completed level, 0 for the next one, 1 for later ones.</summary>
    public int Place { get; set => Change(ref field, value); } = 1;

    /// <summary>
    /// Only the first reward decides; an empty list is not special.
    /// </summary>
    private bool IsSpecial => m_Views is [{ BigFrame: true }, ..];

    protected override void OnDraw(Painter painter)
    {
        var middle = painter.Area.Center;
        var color = Place switch { < 0 => Done, 0 => Next, _ => Palette.Paper };
        DrawFrame(painter, middle);
        DrawWay(painter, middle + new Vector2(0, WayDown), color);

        var level = Localization.Localize("ID_ChallengeX", GuiLocalize.CaseType.AllUpper).Fill(m_Index + 1);
        var down = Place == 0 ? 190 : 182;
        painter.Caption(Area.Around(middle + new Vector2(0, down), Step - 20, 60), level, Place == 0 ? 48 : 30, FontWeight.ExtraBold, color, leans: true);
        // The index is valid because the ladder creates no more steps than there are levels.
        var type = GameManager.ChallengeModeLevelsData.Levels[m_Index].GetChallengeLevelType();
        painter.Caption(
            Area.Around(middle + new Vector2(0, Place == 0 ? 236 : 218), Step - 30, 30), Localization.Localize(ChallengeKind.Name(type)),
            Place == 0 ? TextSize.Button : TextSize.Label, FontWeight.SemiBold, Place == 0 ? Palette.Chalk : color, ChallengeKind.Sign(type));
    }

    private void DrawFrame(Painter painter, Vector2 middle)
    {
        // A special level stays large while it is ahead, as something to look forward to, and
        // shrinks to the normal size once completed.
        var isLarge = Place == 0 || (IsSpecial && Place > 0);
        var scale = isLarge ? Larger : 1;
        var frame = Area.Around(middle - new Vector2(0, isLarge ? LiftOfLarger : 0), m_FrameSize.X * scale, m_FrameSize.Y * scale);
        if (Place == 0) painter.Shadow(frame, 0.5f);
        painter.Box(frame, Place < 0 ? Palette.Raised : IsSpecial ? m_Special : Palette.Key);
        painter.Frame(frame, Place == 0 ? Palette.Orange : isLarge ? Next : Palette.Steel, Place == 0 ? 4 : 2);

        var isHidden = m_Views is [{ IsHidden: true }, ..] or [{ Type: "Item" }, ..];
        // Amounts need room at the bottom, so the picture moves up and gets lower when they are
        // shown. At scale 1 it ends 26 below the frame's centre and the amounts start at 35.
        // Without amounts it is centred and higher.
        var picture = Area.Around(
            frame.Center - new Vector2(0, Place < 0 || isHidden ? 0 : 16 * scale), 92 * scale, (Place < 0 || isHidden ? 104 : 84) * scale);
        if (m_Picture != null) painter.Picture(m_Picture, picture, Color.White.WithAlpha(Place < 0 ? 0.3f : 1), keepsAspect: true);
        if (Place < 0) painter.Icon(Icons.Check, frame.Center, 48, Done);
        else if (!isHidden) DrawAmounts(painter, new Area(frame.X + 8, frame.Bottom - 40 * scale, frame.Width - 16, 32 * scale), 22 * scale);
    }

    private void DrawAmounts(Painter painter, in Area area, float size)
    {
        // Shows at most two amounts, such as 300+5, each in its own colour. They are written as
        // plain digits, and the text format does the grouping.
        var parts = m_Views.Take(2).Select(view => $"<color={ColorOf(view)}>{view.Amount.ToString(CultureInfo.InvariantCulture)}</color>");
        var text = Texts.Lay(string.Join("+", parts), new TextFormat(size, FontWeight.ExtraBold, Leans: true, GroupsDigits: true));
        painter.Text(text, area.Center - new Vector2(text.Width, text.Height) / 2, Palette.Chalk);
    }

    private void DrawWay(Painter painter, Vector2 point, Color color)
    {
        var left = new Vector2(point.X - Step / 2, point.Y);
        var line = Palette.Steel;
        // Each step draws half the way on either side, leaving 24 free around its dot. The first
        // has no left half. Up to the next level the left half is green, but the right half only
        // for completed levels, so the two halves between neighbours always match.
        if (m_Index > 0) painter.Line(left, point - new Vector2(24, 0), Place <= 0 ? Done : line, 6);
        painter.Line(point + new Vector2(24, 0), left + new Vector2(Step, 0), Place < 0 ? Done : line, 6);
        painter.Polygon([point + new Vector2(-12, -48), point + new Vector2(12, -48), point + new Vector2(0, -36)], color);
        painter.Circle(point, Place == 0 ? 17 : 13, Place switch { < 0 => Done, 0 => Palette.Orange, _ => line });
        if (Place == 0) painter.Circle(point, 7, Palette.Ink);
        else if (Place < 0) painter.Icon(Icons.Check, point, 17, Palette.Ink);
    }

    /// <summary>
    /// Coins must be tested before the general currency case, which would otherwise give them the
    /// other colour.
    /// </summary>
    private static string ColorOf(TitleDailyRewardView view) => view switch
    {
        { Type: "Currency", Code: Currency.Coins } => "#FFC20B",
        { Type: "Currency" } => "#8FB7FF",
        _ => "#F7F5F2",
    };
}
