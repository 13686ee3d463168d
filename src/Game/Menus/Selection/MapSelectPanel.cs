using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Menus;

/// <summary>The carousel of roads.</summary>
public sealed class MapSelectPanel : SelectionPanel
{
    private static readonly string[] m_InfoKeys = ["ID_MapInfo1", "ID_MapInfo2", "ID_MapInfo3", "ID_LasVegas"];

    private int m_SelectedIndex;
    private bool m_MapSelectionFunnelSent;
    private bool m_WasLoading;

    public MapSelectPanel() : base("ID_ChooseRoad", "ID_Race", new CardRow { Step = 630, FirstRest = 400 })
    {
        foreach (var map in Maps) Row.AddCard(new MapModeItem(map));
    }

    /// <summary>Whether the chosen road is on its way to the device.</summary>
    public bool IsLoading => Map is { Ready: false, Progress: not null };

    protected override float InfoHeight => 140;

    private static List<MapItem> Maps => MapRepository.Instance.MapList;

    private MapItem Map => Maps[m_SelectedIndex];

    public void UpdatePanel(bool visible)
    {
        if (!visible)
        {
            Shown = false;
            return;
        }

        SendFunnel();
        Refresh();
        MapRepository.Instance.FetchQuietly();
        var place = Math.Clamp(Registry.LastSelectedMap, 0, Maps.Count - 1);
        // The last one may have been chosen in another garage. Newcomers begin on the first, and each level opens the next.
        while (place > 0 && IsLocked(Maps[place])) place--;
        Open(place);
        ProcessModeSelection(place);
    }

    /// <summary>Selects the map with that name, like a press on its card.</summary>
    public void SetMapItem(string mapName)
    {
        if (Maps.FindIndex(map => map.Name == mapName) is >= 0 and var place) OnChosen(place);
    }

    /// <summary>Whether the player's level is too low for the chosen road.</summary>
    public bool LockedCheck() => IsLocked(Map);

    protected override void Refresh()
    {
        foreach (var (map, card) in Maps.Zip(Row.Cards.Cast<MapModeItem>()))
        {
            card.Title = map.GetRoadName(GuiLocalize.CaseType.AllUpper);
            card.Lock(IsLocked(map), map.RequiredLevel);
        }
    }

    protected override void OnChosen(int place)
    {
        SoundManager.Instance.PlayButtonClick();
        Registry.LastSelectedMap = place;
        Row.Select(place, animated: true);
        Row.ShowCard(place, atOnce: false);
        // Also continues a download that the player had stopped.
        MapRepository.Instance.Download(Maps[place].Name, loadToMemory: true);
        ProcessModeSelection(place);
    }

    /// <summary>A download may arrive, be stopped or be cut off.</summary>
    protected override void OnFrame()
    {
        if (IsLoading == m_WasLoading) return;
        m_WasLoading = IsLoading;
        RaiseSelectionChanged();
    }

    private static bool IsLocked(MapItem map) => OnlineServicePF.MyLevel < map.RequiredLevel;

    private void ProcessModeSelection(int place)
    {
        m_SelectedIndex = place;
        GameManager.MapName = Map.Name;
        InfoPanelText.Text = GetInfoPanelText(place);
        RaiseSelectionChanged();
    }

    private string GetInfoPanelText(int index)
    {
        var text = Localization.Localize(m_InfoKeys.ElementAtOrDefault(index) ?? "ID_AvailableSoon");
        if (index >= m_InfoKeys.Length || Map.ScoreFactor <= 1) return text;
        var factor = $"<color=#14E465>{Map.ScoreFactor.ToString(Localization.Instance.Culture)}</color>";
        return $"{text}\n{Localization.Localize("ID_BonusPoints").Fill(factor)}";
    }

    private void SendFunnel()
    {
        if (m_MapSelectionFunnelSent || !Config.Instance.GetSoftTutorialActive() || Registry.SoftTutorialStep != SoftTutorialStep.Race) return;
        m_MapSelectionFunnelSent = true;
        Analytics.Instance.SendFunnelEventV3(FunnelEventV3.map_selection_open);
    }
}
