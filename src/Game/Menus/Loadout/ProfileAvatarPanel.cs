/*
 * Offers the avatars of the view model in a grid, with a large preview and a button to confirm.
 * Opening the popup, or InitPanel while it is open, rebuilds the grid and starts from the equipped
 * avatar. A press on a tile runs ChangeEquipped, which changes only this panel. OnSelectPressed
 * then writes the choice to the view model and hands that to OnlineServicePF.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Menus;

/// <summary>Lets the player choose an avatar. A press only previews it, until the player confirms.</summary>
public sealed class ProfileAvatarPanel : Popup
{
    private readonly Grid m_Content;
    private readonly Image m_PreviewImage;
    private readonly Label m_Name;
    private ExpressionsEquipmentViewModel m_EquipmentViewModel = new();
    /// <summary>
    /// The id of the previewed avatar, despite its name not a place in the grid. It differs from
    /// EquippedAvatar while a choice is unconfirmed.
    /// </summary>
    private int m_EquipIndex;

    public ProfileAvatarPanel() : base(Window(1360, 820)) => Fill(
        CreateTitle("ID_AvatarSelect"), CreateCloseButton(),
        MoreButton = new MoreButton(ShopTabType.Avatar) { Dock = Anchor.TopRight, Position = new Vector2(-112, -16) }
            .Localized("ID_MorePictures", GuiLocalize.CaseType.AllUpper),
        m_PreviewImage = new Image
        {
            Dock = Anchor.TopLeft, Position = new Vector2(48, -148), Size = new Vector2(400), Radius = Measure.Radius,
        },
        m_Name = new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(48, -564), Size = new Vector2(400, 60), FontSize = 40,
            Weight = FontWeight.ExtraBold, Leans = true,
        },
        SelectButton = new MainButton
        {
            Dock = Anchor.BottomLeft, Position = new Vector2(44, 44), Size = new Vector2(410, 100), Icon = Icons.Check,
            OnClick = OnSelectPressed,
        }.Localized("ID_Select", GuiLocalize.CaseType.AllUpper),
        new ScrollView
        {
            Anchor = Anchor.Fill, Margin = new Edges(494, 148, 30, 30),
            Content = m_Content = new Grid { Dock = Anchor.TopLeft, Columns = 5, Spacing = 14 },
        });

    public Pressable MoreButton { get; }

    public MainButton SelectButton { get; }

    /// <summary>
    /// The cast requires that nothing but avatar tiles is added to the grid.
    /// </summary>
    public IEnumerable<AvatarProfileItem> Avatars => m_Content.Children.Cast<AvatarProfileItem>();

    public void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel)
    {
        m_EquipmentViewModel = equipmentViewModel;
        // A closed panel needs no work here, since OnOpened builds the tiles from the stored view
        // model.
        if (Shown) ShowAvatars();
    }

    protected override void OnOpened() => ShowAvatars();

    private void ShowAvatars()
    {
        m_Content.Clear();
        foreach (var avatar in m_EquipmentViewModel.Avatars)
            m_Content.Add(new AvatarProfileItem(avatar) { OnClick = () => ChangeEquipped(avatar) });
        // Marks the new tiles and fills the preview; it also drops a choice that wasn't confirmed.
        ChangeEquipped(m_EquipmentViewModel.EquippedAvatar);
    }

    private void ChangeEquipped(int index)
    {
        m_EquipIndex = index;
        foreach (var avatar in Avatars)
            (avatar.IsMarked, avatar.IsWorn) = (avatar.GetId == index, avatar.GetId == m_EquipmentViewModel.EquippedAvatar);
        // There is nothing to confirm while the equipped avatar is previewed.
        SelectButton.Shown = index != m_EquipmentViewModel.EquippedAvatar;
        m_PreviewImage.Texture = AvatarManager.Instance.GetAvatarInfo(index)?.Avatar;
        // The name comes from the shop's list, not from AvatarManager; an avatar that isn't listed
        // there falls back to an empty key.
        m_Name.Text = Localization.Localize(
            OnlineServicePF.ExpressionShop.Avatars.Find(avatar => avatar.Id == index)?.Name ?? "");
    }

    private void OnSelectPressed()
    {
        // Must be stored before ChangeEquipped runs, which compares with it to move the check to
        // the new tile and hide the button.
        m_EquipmentViewModel.EquippedAvatar = m_EquipIndex;
        ChangeEquipped(m_EquipIndex);
        SoundManager.Instance.PlayButtonClick();
        OnlineServicePF.UpdateExpressionsEquipmentViewModel(m_EquipmentViewModel);
    }
}
