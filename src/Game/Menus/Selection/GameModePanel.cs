using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Menus;

/// <summary>The carousel of game modes. The choice is stored as the mode's number, so that modes can be added.</summary>
public sealed class GameModePanel : SelectionPanel
{
    public GameModePanel() : base("ID_GameMode", "ID_Next", new CardRow { Step = 432, FirstRest = 330, KeepsGaps = true })
    {
        Row.AddCard(new GameModeItem
        {
            GameMode = GameMode.MultiRandom, TitleKey = "ID_Online1on1", Icon = Icons.Friends, View = ("Map3", DayStatus.Evening),
        });
        Row.AddCard(new GameModeItem
        {
            GameMode = GameMode.Single, TitleKey = "ID_FreeEndlessDrive", Icon = Icons.Road, View = ("Map2", DayStatus.Evening),
        });
        Row.AddCard(new GameModeItem
        {
            GameMode = GameMode.Challenge, TitleKey = "ID_ChallengeMode", Icon = Icons.Flag, View = ("Map1", DayStatus.Day),
        });
        Row.AddCard(new GameModeItem
        {
            GameMode = GameMode.Friend, TitleKey = "ID_RaceByLink", Icon = Icons.Link, View = ("Map4", DayStatus.Night),
        });
    }

    public GameMode GameMode => Modes.FirstOrDefault(card => card.Kind == RaceContext.Kind)?.GameMode ?? GameMode.Single;

    protected override float InfoHeight => 120;

    private IEnumerable<GameModeItem> Modes => Row.Cards.Cast<GameModeItem>();

    private static GameMode FirstChoice => Config.Instance.GetMultiplayerFirst() ? GameMode.Challenge : GameMode.MultiRandom;

    public void UpdatePanel(bool visible)
    {
        if (!visible)
        {
            Shown = false;
            return;
        }

        Refresh();
        Open(PlaceOf(GameMode));
        ShowChoice();
    }

    /// <summary>
    /// Selects the mode that the player chose last, or that is intended now. One that was chosen in another garage may still be locked in
    /// this one: then it stays remembered, but an open one is selected.
    /// </summary>
    public void Recall()
    {
        var mode = Registry.LastSelectedMode >= 0 ? (GameMode)Registry.LastSelectedMode : FirstChoice;
        if (Tutorial.IsSoftRaceDue) mode = (GameMode)Config.Instance.GetSoftTutorialGameMode();
        else if (IngarageUI.Instance!.Tutorial.IsAtRace) mode = GameMode.MultiRandom;
        // This version may not have the stored mode.
        var card = Modes.ElementAt(Math.Max(0, PlaceOf(mode)));
        if (IsLocked(card.GameMode)) RaceContext.Choose((Modes.FirstOrDefault(other => !IsLocked(other.GameMode)) ?? card).Kind);
        else Choose(card);
    }

    /// <summary>Selects a mode like a press on its card.</summary>
    public void OnModePressed(int index)
    {
        if (PlaceOf((GameMode)index) is >= 0 and var place) OnChosen(place);
    }

    /// <summary>Whether the player's level is too low for the chosen mode.</summary>
    public bool LockedCheck() => IsLocked(GameMode);

    public static bool IsLocked(GameMode mode) => RequiredLevel(mode) > OnlineServicePF.MyLevel;

    protected override void Refresh()
    {
        foreach (var card in Modes)
        {
            card.Title = Localization.Localize(card.TitleKey, GuiLocalize.CaseType.AllUpper);
            card.IsBarred = IsBarred(card);
            if (RequiredLevel(card.GameMode) is { } level) card.Lock(OnlineServicePF.MyLevel < level, level);
        }
    }

    protected override void OnChosen(int place)
    {
        if (IsBarred((GameModeItem)Row.Cards[place]))
        {
            SoundManager.Instance.Play(MenuSound.Locked);
            Row.ShowCard(PlaceOf(GameMode), atOnce: false);
            return;
        }

        SoundManager.Instance.PlayButtonClick();
        Row.Select(place, animated: true);
        Row.ShowCard(place, atOnce: false);
        Choose((GameModeItem)Row.Cards[place]);
        ShowChoice();
    }

    /// <summary>During the tour's last step, only the race against another player can be chosen.</summary>
    private static bool IsBarred(GameModeItem card) => card.GameMode != GameMode.MultiRandom && IngarageUI.Instance!.Tutorial.IsAtRace;

    private static int? RequiredLevel(GameMode mode) =>
        Config.Instance.GetGameModeData()?.GameModes.Find(model => model.Index == mode)?.LevelRequirement;

    private int PlaceOf(GameMode mode)
    {
        for (var i = 0; i < Row.Cards.Count; i++)
            if (((GameModeItem)Row.Cards[i]).GameMode == mode) return i;
        return -1;
    }

    private static void Choose(GameModeItem card)
    {
        RaceContext.Choose(card.Kind);
        // Don't remember modes for friends: they may not be online the next time.
        if (!card.Kind.IsAmongFriends()) Registry.LastSelectedMode = (int)card.GameMode;
    }

    private void ShowChoice()
    {
        InfoPanelText.Text = Localization.Localize(GameMode switch
        {
            GameMode.MultiRandom => "ID_OnlineRaceAgainstRandom",
            GameMode.Challenge => "ID_ChallengeModeInfoText",
            GameMode.Friend => "ID_OnlineRaceAgainstFriend",
            _ => "ID_BeatDistainceLeaderboardRecord",
        });
        RaiseSelectionChanged();
    }
}
