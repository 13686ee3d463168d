using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>What a duel without a stake pays: for the driving, for the place, and in all.</summary>
public sealed class DuelEarnings : Element
{
    private const float Step = 31;

    public DuelEarnings() => Size = new Vector2(270, 3 * Step);

    /// <summary>Negative until the services have told them.</summary>
    public (int Skill, int Finish) Coins { get; set => Change(ref field, value); } = (-1, -1);

    protected override void OnDraw(Painter painter)
    {
        var line = painter.Area with { Height = Step };
        Write("ID_Overtakes", Coins.Skill);
        Write("ID_FinishBonus", Coins.Finish);
        var total = Coins.Skill < 0 ? -1 : Coins.Skill + Coins.Finish;
        Sum.Draw(painter, line, Icons.Coin, Palette.Gold, IngameUI.ConvertMinusString(total), Palette.Gold, TextSize.Balance, TextAlign.Right);

        void Write(string key, int coins)
        {
            painter.Caption(line, Localization.Localize(key), TextSize.Label, FontWeight.SemiBold, Palette.Paper, align: TextAlign.Left);
            painter.Caption(line, IngameUI.ConvertMinusString(coins), TextSize.Button, FontWeight.Bold, Palette.Chalk, align: TextAlign.Right);
            line = line with { Y = line.Y + Step };
        }
    }
}
