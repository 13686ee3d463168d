/*
 * Prepares the profile of an advanced player and leaves the rest to subclasses. The sealed Look
 * sets what the player owns and wears, opens the profile window, lets Fill write over the profile
 * from the services, and then calls Show. A subclass therefore finds the window open and filled.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Progression;

namespace Duneshift.Pictures;

/// <summary>The profile of a player who has come some way.</summary>
public abstract class ProfileScreens : GaragePicture
{
    private static readonly (string Name, MatchResult Result)[] m_Matches =
        [("Abel Okafor", MatchResult.Win), ("Juno", MatchResult.Win), ("noor_drives", MatchResult.Draw),
            ("Tomasz Wolny", MatchResult.Loss), ("Ilse Brandt", MatchResult.Win)];

    protected static IngarageUI Ui => IngarageUI.Instance!;

    protected static ProfileMainPanel Window => Ui.ProfileMainPanel;

    protected sealed override void Look(Player player)
    {
        var owned = OnlineServicePF.ExpressionsInventory;
        (owned.Avatars, owned.Horns, owned.EmojiPacks, owned.ChatPacks) = ([.. Enumerable.Range(0, 15)], [0, 1, 2, 3, 4, 6, 7],
            [0, 1, 2], [0, 1, 2]);
        var worn = Registry.UserPreferences.EquippedExpressions;
        (worn.EquippedHelmet, worn.EquippedGlove, worn.EquippedSuit, worn.EquippedAvatar) = (4, 3, 3, 3);
        Registry.CustomizationTutorialShown = true;
        ReceiveGear(player);
        player.WaitUntil(() => !Ui.InfoPanel.Shown);
        Ui.OpenProfile();
        player.Wait(1);
        // Fill changes the profile in LastProfileQuery, so it has to come after the window was
        // opened and had time to load.
        Fill();
        player.Wait(1);
        Show(player);
    }

    /// <summary>
    /// Empty by default, so a subclass without an override shows just the filled page.
    /// </summary>
    protected virtual void Show(Player player) { }

    private static void Fill()
    {
        // Lists the maximum levels by mission type, as limits for the achievements below.
        var levels = MissionManager.Instance.GetMissions().ToLookup(mission => mission.MissionType,
            mission => mission.MissionMaxLevel);
        var profile = OnlineServicePF.LastProfileQuery!;
        (profile.displayName, profile.avatarUrl, profile.garageWorth) = ("Mara Voss", "Avatar=3", 486_000);
        profile.equippedExpressions = Registry.UserPreferences.EquippedExpressions;
        profile.ownedVehicles = ["Prius", "G6", "Thornback", "Stillwater", "Emberjack", "Courser", "Sunspear"];
        profile.keyTrophies = new() { [0] = 6, [1] = 4, [2] = 1, [3] = 0, [4] = 0, [5] = 0 };
        foreach (var (name, value) in new[]
        {
            (PublicStatistic.Xp, 46_000), (PublicStatistic.Country, 620), (PublicStatistic.Trophy, 1840), (PublicStatistic.Distance, 3_482_000),
        })
        {
            profile.statistics[name] = new StatisticItem { Name = name, Value = value };
        }

        // The formula place * 7 % 6 runs through 0 to 5 and starts again, capped by the last
        // maximum for the type: at place 4 it gives 4, which a maximum of 3 lowers to 3. Each
        // achievement needs a mission of its type, or Last throws.
        profile.achievements = [.. profile.achievements.Select((achievement, place) =>
            achievement with { Level = Math.Min(place * 7 % 6, levels[achievement.MissionType].Last()) })];
        // The five matches get the avatars 0, 5, 10, 15 and 20.
        profile.matchResultInfos = [.. m_Matches.Select((match, place) =>
            new MatchResultInfo
            {
                id = "", displayName = match.Name, avatarUrl = $"Avatar={place * 5 % 24}", matchResult = match.Result,
            })];
        // The window was opened before these values were set, so both panels are given the profile
        // again.
        Window.ProfilePanel.SetProfile(profile);
        ((ProfileCarPanel)Window.ProfilePanels[1]).SetProfile(profile);
    }
}
