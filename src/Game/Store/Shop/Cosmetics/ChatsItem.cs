/*
 * Draws a chat pack's texts as rounded bubbles on its shop card and sends the purchase for it. The
 * texts are read from the pack once per update, kept in an array, and laid out again on each draw.
 * Confirmation, the pending state and the callbacks come from ExpressionItem, which calls the
 * overrides here.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>A pack of chat texts on sale.</summary>
public sealed class ChatsItem : ExpressionItem
{
    private const float BubbleHeight = 40;
    private const float Gap = 8;

    private static readonly TextFormat m_Format = new(TextSize.Label, FontWeight.SemiBold);

    private string[] m_ChatTexts = [];

    protected override string Category => ExpressionCategory.ChatPacks;

    protected override (ShopCategory, EconomyCurrencySpent) Report => (ShopCategory.ChatPack, EconomyCurrencySpent.ChatPack);

    public override void UpdatePanel()
    {
        base.UpdatePanel();
        // Runs after the base update and replaces the whole array, so a reused card keeps no texts
        // of its previous pack. Every entry in the contents must be a Chat, or the cast throws.
        m_ChatTexts = [.. Item.Contents.Select(chat => ((Chat)chat).Words())];
    }

    protected override void Welcome()
    {
        base.Welcome();
        if (Object.ActiveInTree) IngarageUI.Instance!.OpenSelectedProfile(ProfileTabType.Chat);
    }

    protected override void Purchase(int id, Action bought, Action refused) =>
        OnlineServicePF.BuyChatPack(id, OnlineServicePF.BuyItemPaymentType.Currency, bought, refused);

    /// <summary>Draws as many speech bubbles as there is room for.</summary>
    protected override void DrawContent(Painter painter, in Area area)
    {
        var (x, y) = (area.X, area.Y);
        foreach (var text in m_ChatTexts)
        {
            var line = Texts.Lay(text, m_Format);
            var width = line.Width + 28;
            // Wraps only when the row already has a bubble; a text wider than the area stays on
            // its own row instead of leaving an empty one.
            if (x > area.X && x + width > area.Right) (x, y) = (area.X, y + BubbleHeight + Gap);
            if (y + BubbleHeight > area.Bottom) return;
            painter.Box(new Area(x, y, width, BubbleHeight), Palette.Chalk.WithAlpha(0.1f), BubbleHeight / 2);
            painter.Text(line, new Vector2(x + 14, y + (BubbleHeight - line.Height) / 2), Palette.Chalk);
            x += width + Gap;
        }
    }
}
