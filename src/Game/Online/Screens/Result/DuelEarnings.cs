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
    private readonly bool m_IsForStake = MultiplayerManager.IsBetSystemActive;

    public DuelEarnings() => Size = new Vector2(270, ChangesY + 4 * Step);

    /// <summary>What a race without a stake has paid. Negative until the services have told them.</summary>
    public (int Skill, int Finish) Coins { get; set => Change(ref field, value); } = (-1, -1);

    /// <summary>What else has changed the player's coins; after a race for a stake, all that has. By the key of its name.</summary>
    public IReadOnlyDictionary<string, int> Changes => m_Changes;

    /// <summary>The total change of the player's coins.</summary>
    public int Balance => m_Changes.Values.Sum() + (m_IsForStake ? 0 : Coins.Skill + Coins.Finish);

    /// <summary>Adds something that changed the coins, so that the player can follow the sum.</summary>
    /// <param name="key">The key of its name. What has the same name is one line: a lost stake may still come back.</param>
    public void Add(string key, int coins)
    {
        m_Changes[key] = m_Changes.GetValueOrDefault(key) + coins;
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        if (m_IsForStake)
        {
            var area = painter.Area;
            painter.Caption(
                area with { Height = 28 }, Localization.Localize("ID_Gold", GuiLocalize.CaseType.AllUpper),
                TextSize.Label, FontWeight.SemiBold, Palette.Paper, align: TextAlign.Left);
            painter.Caption(
                area with { Y = 24, Height = 56 }, $"{Balance:+0;-0;0}", TextSize.MainButton, FontWeight.ExtraBold,
                Balance < 0 ? Palette.Red : Palette.Gold, leans: true, align: TextAlign.Left, groupsDigits: true);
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
        foreach (var (key, coins) in m_Changes)
            if (coins != 0) Write(key, coins);
        Sum.Draw(painter, line, Icons.Coin, Palette.Gold, IngameUI.ConvertMinusString(Balance), Palette.Gold, TextSize.Balance, TextAlign.Right);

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
