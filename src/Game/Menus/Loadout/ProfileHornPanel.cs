/*
 * Fills a grid with one tile for each horn in the view model, and lets the player equip a horn or
 * listen to it. A choice is written straight into the model that InitPanel was given; saving it is
 * left to the owner of the model. The tiles are refreshed when the panel is enabled and again when
 * horns finish downloading while it is open.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Menus;

/// <summary>The horn for the player's cars.</summary>
public sealed class ProfileHornPanel : LoadoutPage
{
    private readonly Grid m_Content;
    private ExpressionsEquipmentViewModel m_EquipmentViewModel = new();
    private HornPreview? m_LastPlayingHorn;

    public ProfileHornPanel() : base("ID_HornSelect", "ID_MoreHorns", ShopTabType.Horn) => Add(new ScrollView
    {
        Anchor = Anchor.Fill, Margin = new Edges(48, 148, 40, 20),
        Content = m_Content = new Grid { Dock = Anchor.TopLeft, Columns = 2, Spacing = 16 },
    });

    public IEnumerable<HornProfileItem> Horns => m_Content.Children.Cast<HornProfileItem>();

    protected override Element? First => Horns.FirstOrDefault()?.PlayButton;

    public override void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel)
    {
        m_EquipmentViewModel = equipmentViewModel;
        m_Content.Clear();
        foreach (var horn in equipmentViewModel.Horns)
        {
            var item = m_Content.Add(new HornProfileItem(horn));
            item.SelectButton.Clicked += () =>
            {
                // The click reads the id from the tile, which ChangeEquipped then compares with
                // the ids of the others.
                ChangeEquipped(item.GetId);
                SoundManager.Instance.PlayButtonClick();
            };
            item.PlayButton.Clicked += () => OnHornPlayed(item.PlayButton);
        }

        ChangeEquipped(equipmentViewModel.EquippedHorn);
    }

    protected override void OnEnabled()
    {
        HornRepository.Instance.Downloaded += OnHornsDownloaded;
        // Horns that arrived while the panel was disabled raised no event here, so the tiles catch
        // up now.
        OnHornsDownloaded();
    }

    protected override void OnDisabled()
    {
        HornRepository.Instance.Downloaded -= OnHornsDownloaded;
        m_LastPlayingHorn?.KillPlaying();
    }

    private void ChangeEquipped(int index)
    {
        m_EquipmentViewModel.EquippedHorn = index;
        foreach (var horn in Horns) horn.ChangeSelected(horn.GetId == index);
    }

    private void OnHornPlayed(HornPreview horn)
    {
        // A second press on the same horn isn't stopped here, which leaves it to the horn's own
        // button to decide what that press does.
        if (m_LastPlayingHorn != horn) m_LastPlayingHorn?.KillPlaying();
        horn.OnPlayButtonPressed();
        m_LastPlayingHorn = horn;
    }

    private void OnHornsDownloaded()
    {
        foreach (var horn in Horns) horn.UpdatePanel();
    }
}
