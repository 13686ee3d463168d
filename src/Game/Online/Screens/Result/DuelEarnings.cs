using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>The coins from a duel. Without a stake it lists the coins for driving, for the result, and their sum.</summary>
public sealed class DuelEarnings : Element
{
    private const float Step = 31;

    /// <summary>Below the level's bar, which reaches under the balance.</summary>
    private const float OvertakesY = 110;

    public DuelEarnings() => Size = new Vector2(270, OvertakesY + 28);

    /// <summary>Negative until the services have told them.</summary>
    public (int Skill, int Finish) Coins { get; set => Change(ref field, value); } = (-1, -1);

    /// <summary>
    /// After a race for a stake, the total change of the player's coins. The prize alone doesn't show it, since it includes the
    /// player's own stake and leaves out the overtakes.
    /// </summary>
    public int? Balance { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        if (Balance is { } balance)
        {
            var area = painter.Area;
            painter.Caption(
                area with { Height = 28 }, Localization.Localize("ID_Gold", GuiLocalize.CaseType.AllUpper),
                TextSize.Label, FontWeight.SemiBold, Palette.Paper, align: TextAlign.Left);
            painter.Caption(
                area with { Y = 24, Height = 56 }, $"{balance:+0;-0;0}", TextSize.MainButton, FontWeight.ExtraBold,
                balance < 0 ? Palette.Red : Palette.Gold, leans: true, align: TextAlign.Left, groupsDigits: true);
            // Otherwise a lost stake of 100 would be told as 84.
            if (Coins.Skill > 0)
                painter.Caption(
                    area with { Y = OvertakesY, Height = 28 }, $"{Localization.Localize("ID_Overtakes")} +{Coins.Skill}", TextSize.Label, FontWeight.SemiBold,
                    Palette.Paper, align: TextAlign.Left, groupsDigits: true);
            return;
        }

        var line = painter.Area with { Height = Step };
        Write("ID_Overtakes", Coins.Skill);
        Write("ID_FinishBonus", Coins.Finish);
        var total = Coins.Skill < 0 ? -1 : Coins.Skill + Coins.Finish;
        Sum.Draw(painter, line, Icons.Coin, Palette.Gold, IngameUI.ConvertMinusString(total), Palette.Gold, TextSize.Balance, TextAlign.Right);

        void Write(string key, int coins)
        {
            painter.Caption(line, Localization.Localize(key), TextSize.Label, FontWeight.SemiBold, Palette.Paper, align: TextAlign.Left);
            painter.Caption(
                line, IngameUI.ConvertMinusString(coins), TextSize.Button, FontWeight.Bold, Palette.Chalk, align: TextAlign.Right,
                groupsDigits: true);
            line = line with { Y = line.Y + Step };
        }
    }
}
