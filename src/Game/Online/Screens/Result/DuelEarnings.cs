using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>The coins from a duel: what they are for, and their sum.</summary>
public sealed class DuelEarnings : Element
{
    private const float Step = 31;

    /// <summary>Below the level's bar, which reaches under the balance.</summary>
    private const float ChangesY = 110;

    private readonly OrderedDictionary<string, int> m_Changes = [];

    public DuelEarnings() => Size = new Vector2(270, ChangesY + 4 * Step);

    /// <summary>Negative until the services have told them.</summary>
    public (int Skill, int Finish) Coins { get; set => Change(ref field, value); } = (-1, -1);

    /// <summary>What has changed the player's coins after a race for a stake, by the key of its name.</summary>
    public IReadOnlyDictionary<string, int> Changes => m_Changes;

    /// <summary>After a race for a stake, the total change of the player's coins.</summary>
    public int? Balance => m_Changes.Count > 0 ? m_Changes.Values.Sum() : null;

    /// <summary>Adds something that changed the coins after a race for a stake, so that the player can follow the sum.</summary>
    /// <param name="key">The key of its name. What has the same name is one line: a lost stake may still come back.</param>
    public void Add(string key, int coins)
    {
        m_Changes[key] = m_Changes.GetValueOrDefault(key) + coins;
        Touch();
    }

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
            var change = area with { Y = ChangesY, Height = 28 };
            foreach (var (key, coins) in m_Changes)
            {
                if (coins == 0 && key != "ID_Bet") continue;
                var text = coins == 0 ? Localization.Localize("ID_StakeReturned") : $"{Localization.Localize(key)} {coins:+0;-0}";
                painter.Caption(change, text, TextSize.Label, FontWeight.SemiBold, Palette.Paper, align: TextAlign.Left, groupsDigits: true);
                change = change with { Y = change.Y + Step };
            }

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
