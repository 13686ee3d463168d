/*
 * Draws one bet room from the model that Refresh last handed over; the info button is the only
 * child element added here. Refresh stores the room, works out whether it is locked and asks for a
 * redraw. OnDraw then paints the head and the money, and below the dividing line either the
 * trophies needed to unlock the room or the progress toward its next reward. UpdateMode follows
 * the selection, which also decides the veil and the frame.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Menus;

namespace Duneshift.Game.Online.Screens;

/// <summary>The card of a bet room: what is at stake, what a win brings, and how far the player is in it.</summary>
public sealed class BetItem : RowCard
{
    private const float HeadHeight = 318;
    private const float Left = 40;

    private static readonly Color m_Frame = new(70, 72, 71);

    private RoomViewModel? m_RoomViewModel;

    /// <param name="index">The room's place in the list.</param>
    public BetItem(int index)
    {
        (Index, Size) = (index, new Vector2(868, 700));
        // Starts at the size of an unselected card, so it already looks right before UpdateMode is
        // first called.
        Scale = new Vector2(RestingScale);
        Children =
        [
            InfoButton = new IconButton
            {
                Dock = Anchor.TopRight, Position = new Vector2(-24, -24), Size = new Vector2(Measure.Target), Icon = Icons.Info, TakesFocus = false,
            },
        ];
    }

    public int Index { get; }

    /// <summary>Tells more about the room.</summary>
    public Pressable InfoButton { get; }

    /// <summary>Whether the player has too few trophies for it.</summary>
    public bool IsLocked { get; private set; }

    protected override float SelectedScale => 1;

    protected override float RestingScale => 0.8f;

    public override void UpdateMode(bool selected, bool scaleAnimation)
    {
        base.UpdateMode(selected, scaleAnimation);
        // Only on the chosen card, since keys step from card to card.
        InfoButton.TakesFocus = selected;
    }

    /// <summary>
    /// The lock is worked out here and kept, while fees, wins and trophies are read from the room
    /// at drawing time. After a change to the player's trophies or money, call this again, or the
    /// card keeps its old lock and picture.
    /// </summary>
    internal void Refresh(RoomViewModel room)
    {
        (m_RoomViewModel, IsLocked) = (room, !room.TrophySatisfied());
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        // Before the first Refresh there is nothing to draw. Leaving here, ahead of BeginPressed,
        // also keeps that call paired with EndTransform.
        if (m_RoomViewModel is not { } room) return;
        BeginPressed(painter);
        var area = painter.Area;
        painter.Shadow(area);
        painter.Box(area, new Color(34, 34, 37));
        RoomHead.Draw(
            painter, area with { Height = HeadHeight }, room, Index, IsLocked ? Palette.Locked : Color.White, IsLocked ? Palette.Paper : Palette.Chalk);
        DrawMoney(painter, room);
        painter.Box(new Area(Left, 494, area.Width - 2 * Left, 2), Palette.Chalk.WithAlpha(0.16f), 0);
        if (IsLocked) DrawLock(painter, room);
        else DrawProgress(painter, room);
        // The veil goes over the finished content to dim it, and the frame comes after it so that
        // its color stays undimmed.
        if (!Selected) painter.Box(area, Palette.Panel.WithAlpha(0.35f));
        painter.Frame(area, Selected ? Palette.Orange : Color.Lerp(m_Frame, Palette.Paper, Hover), Selected ? 4 : 2);
        painter.EndTransform();
    }

    private static void Write(Painter painter, string text, float x, float y, float width, TextAlign align = TextAlign.Left) =>
        painter.Caption(new Area(x, y, width, 28), text, TextSize.Label, FontWeight.SemiBold, Palette.Paper, align: align);

    private void DrawMoney(Painter painter, RoomViewModel room)
    {
        var right = painter.Area.Width - Left;
        var gold = IsLocked ? Palette.Ash : Palette.Gold;
        Write(painter, Localization.Localize("ID_Prize", GuiLocalize.CaseType.AllUpper), Left, 346, 300);
        Sum.Draw(painter, new Area(Left, 378, 480, 96), Icons.Coin, gold, $"{room.GetPrize()}", gold, TextSize.Headline);
        // A room without an entry fee shows only its prize, and the right column stays empty.
        if (room.GetEntryFee() <= 0) return;
        Write(painter, Localization.Localize("ID_Bet", GuiLocalize.CaseType.AllUpper), right - 300, 346, 300, TextAlign.Right);
        // The lock comes first: a locked room shows a grey fee even if the player couldn't pay it.
        // Red is left for an open room whose fee is too high for the player.
        var stake = IsLocked ? Palette.Ash : room.MoneySatisfied() ? Palette.Chalk : Palette.Red;
        Sum.Draw(painter, new Area(right - 300, 388, 300, 60), Icons.Coin, gold, $"{room.GetEntryFee()}", stake, TextSize.MainButton, TextAlign.Right);
    }

    /// <summary>Drawn on the left, since the screen's edge may cut off the right side.</summary>
    private static void DrawLock(Painter painter, RoomViewModel room)
    {
        painter.Icon(Icons.Lock, new Vector2(Left + 26, 572), 52, Palette.Paper);
        Write(painter, Localization.Localize("ID_UnlocksAt", GuiLocalize.CaseType.AllUpper), Left + 76, 526, 300);
        Sum.Draw(painter, new Area(Left + 76, 558, 400, 52), Icons.Trophy, Palette.Gold, $"{room.RequiredTrophy}", Palette.Chalk, TextSize.MainButton);
    }

    /// <summary>Trophies earn the first prize, wins each one after it. An earned prize stays in sight until it is claimed.</summary>
    private static void DrawProgress(Painter painter, RoomViewModel room)
    {
        // At a CompleteCount of 0 the card measures Trophy against TrophyCount, and from 1 on Wins
        // against WinRequiredForKeyReward. Icon, figure, bar and the text at the lower right all
        // follow this one choice, so they stay in step.
        var (right, isForKey) = (painter.Area.Width - Left, room.CompleteCount > 0);
        var (icon, value, most) = isForKey
            ? (Icons.Key, room.Wins, room.WinRequiredForKeyReward)
            : (Icons.Trophy, room.Trophy, room.TrophyCount);
        // The figure is capped at the goal: 1,200 trophies toward 1,000 read as 1000/1000.
        Sum.Draw(
            painter, new Area(Left, 522, 420, 60), icon, Palette.Gold, $"{Math.Min(value, most)}<size=62%><color=#B8B6B7>/{most}</color></size>",
            Palette.Chalk, TextSize.MainButton);
        var reward = $"{room.GetTrophyOrKeyReward()?.CO ?? 0}";
        Sum.Draw(
            painter, new Area(right - 220, 530, 220, 44), Icons.Coin, Palette.Gold, reward, Palette.Chalk, TextSize.Balance, TextAlign.Right, leans: false);
        // The reward is right-aligned, so its left end depends on its digits. They are measured
        // here to put the gift to the left of them: for a width of 100, its middle lies at 828 -
        // 100 - 72 = 656. Size and weight must match the drawn sum, or the gap will be off.
        var width = Texts.Lay(reward, new TextFormat(TextSize.Balance, FontWeight.ExtraBold, GroupsDigits: true)).Width;
        painter.Icon(Icons.Gift, new Vector2(right - width - 72, 552), 34, Palette.Paper);
        var bar = new Area(Left, 594, right - Left, 12);
        painter.Box(bar, Palette.Chalk.WithAlpha(0.2f), 6);
        // The cast avoids whole-number division, which would give 0 for any unfinished goal. On
        // this 788 wide bar, 3 of 12 fills 197. Small progress still gets 12, the bar's height, so
        // that its rounded ends fit; no progress or a goal of 0 draws no fill.
        if (most > 0 && value > 0) painter.Box(bar with { Width = MathF.Max(12, bar.Width * MathF.Min(1, value / (float)most)) }, Palette.Gold, 6);
        painter.Icon(Icons.Trophy, new Vector2(Left + 14, 645), 24, Palette.Paper);
        // The plus is added here for a win, while LoseTrophy is printed just as the room gives it.
        var outcomes = $"{Localization.Localize("ID_Win")} <color=#14E465>+{room.WinTrophy}</color>     "
            + $"{Localization.Localize("ID_Loss")} <color=#FF4250>{room.LoseTrophy}</color>";
        painter.Caption(new Area(Left + 38, 628, 480, 34), outcomes, TextSize.Button, FontWeight.SemiBold, Palette.Paper, align: TextAlign.Left);
        // Trophies may be lost again; keys stay.
        var standing = isForKey ? Localization.Localize("ID_OwnedRingCount").Fill(room.CompleteCount)
            : room.Trophy >= room.TrophyCount ? Localization.Localize("ID_TrophyFull")
            : "";
        // Stays empty in the trophy stage until the goal is reached; in the key stage it tells the
        // number of completions.
        Write(painter, standing, right - 320, 630, 320, TextAlign.Right);
    }
}
