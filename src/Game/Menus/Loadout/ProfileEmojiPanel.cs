/*
 * Shows the emoji list beside a preview of the race's grid. LoadoutList edits the view model's own
 * list in place and then raises Changed, so the preview can be rebuilt from the view model.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Menus;

/// <summary>The player's emojis for the race and their order.</summary>
public sealed class ProfileEmojiPanel : LoadoutPage
{
    private readonly EmojiPreview m_Preview;
    private ExpressionsEquipmentViewModel m_EquipmentViewModel = new();

    public ProfileEmojiPanel() : base("ID_EmojiSelect", "ID_MoreEmojis", ShopTabType.Emoji)
    {
        m_Preview = Add(new EmojiPreview { Dock = Anchor.TopLeft, Position = new Vector2(48, -148) });
        List = Add(new LoadoutList
        {
            Anchor = Anchor.Fill, Margin = new Edges(508, 148, 20, 20), Columns = 3, Step = new Vector2(360, 114),
        });
        // Subscribing once is enough, since Fill replaces the items inside List but not List
        // itself.
        List.Changed += ChangePreview;
    }

    public LoadoutList List { get; }

    protected override Element? First => List.Items.FirstOrDefault()?.Grip;

    public override void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel)
    {
        m_EquipmentViewModel = equipmentViewModel;
        List.Fill(equipmentViewModel.Emojis, emoji => new EmojiProfileItem(emoji));
        // Fill doesn't raise Changed itself, so the first preview is requested here, after the
        // view model is stored.
        ChangePreview();
    }

    private void ChangePreview() => m_Preview.ChangePreview(m_EquipmentViewModel.GerPreviewEmojis());
}
