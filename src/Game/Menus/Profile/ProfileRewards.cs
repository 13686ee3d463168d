/*
 * Lays out three cards for the profile that `Show` was last given, kept in `m_Profile`. The texts
 * and key items are filled at once, but the pop-ups behind the keys and garage value cards are
 * filled only when they are opened, from that same profile. Until `Show` runs, and again after
 * `Empty`, those two cards do nothing when pressed. The values on the cards are wrapped in tips
 * that share one tooltip.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;

namespace Duneshift.Game.Menus;

/// <summary>A player's keys, trophies and garage value. A shared tooltip explains them.</summary>
public sealed class ProfileRewards : Element
{
    private const float Top = 686;
    private const float CardHeight = 200;

    /// <summary>
    /// Created once and reused for each profile, so at most three rooms can be shown.
    /// </summary>
    private readonly ProfileKeyItem[] m_KeyList = [.. Enumerable.Range(0, 3).Select(_ => new ProfileKeyItem(hasTitle: false))];
    private readonly TooltipItem m_TooltipItem = new();
    private Profile? m_Profile;

    public ProfileRewards(float left)
    {
        // The offsets leave gaps of 16 units: the keys end at 316 and the trophies start at 332,
        // these end at 632 and the garage value starts at 648. A changed width must also move the
        // cards to its right.
        Anchor = Anchor.Fill;
        var keys = new Row { Spacing = 14, Children = m_KeyList };
        Children =
        [
            GroupKeys = new ProfileCard(left, Top, 316, CardHeight, "ID_Keys",
                () => Open(ProfileKeysPopUp, ProfileKeysPopUp.InitPanel))
            {
                Children = [CreateTip("ID_KeyTooltip", keys)],
            },
            TrophyRect = new ProfileCard(left + 332, Top, 300, CardHeight, "ID_Trophies")
            {
                Children = [CreateTip("ID_TrophyTooltip", TrophyCountText = CreateValue())],
            },
            GroupValue = new ProfileCard(
                left + 648, Top, 320, CardHeight, "ID_GarageValue",
                () => Open(ProfileGarageValuePopUp, ProfileGarageValuePopUp.InitPanel))
            {
                Children = [CreateTip("ID_GarageValueTooltip", GarageValueText = CreateValue())],
            },
            m_TooltipItem,
        ];
    }

    public ProfileKeysPopUp ProfileKeysPopUp { get; } = new();

    public ProfileGarageValuePopUp ProfileGarageValuePopUp { get; } = new();

    public ProfileCard GroupKeys { get; }

    public ProfileCard TrophyRect { get; }

    public ProfileCard GroupValue { get; }

    public Label TrophyCountText { get; }

    public Label GarageValueText { get; }

    /// <summary>A garage's value with the icon of a coin.</summary>
    public static string WorthOf(Profile profile) =>
        $"{TextPictures.Coin} <color=#85FB72>{ResourceManager.Instance.ConvertKString(profile.garageWorth)}</color>";

    public void Empty()
    {
        // Makes `Open` return early, so that no pop-up can show the previous player's data.
        m_Profile = null;
        TrophyCountText.Text = GarageValueText.Text = "";
        foreach (var key in m_KeyList) key.Shown = false;
        m_TooltipItem.Close();
    }

    public void Show(Profile profile)
    {
        m_Profile = profile;
        GroupKeys.Shown = TrophyRect.Shown = MultiplayerManager.IsBetSystemActive;
        // Without keys, it is the first in the row.
        if (!GroupKeys.Shown) GroupValue.Position = GroupKeys.Position;
        TrophyCountText.Text = $"{TextPictures.Trophy} {profile.Trophy}";
        GarageValueText.Text = WorthOf(profile);
        // Rooms without keys are left out, unless there are none with keys: counts of 0, 2 and 1
        // fill two items, while 0, 0 and 0 fill three.
        var won = profile.keyTrophies.Where(room => room.Value > 0).ToList();
        // `Zip` ends with the shorter list. Rooms past the third are dropped, and items without a
        // room aren't touched, so they stay hidden only if `Empty` hid them before.
        foreach (var (key, (room, count)) in m_KeyList.Zip(won.Count > 0 ? won : profile.keyTrophies.ToList()))
            key.InitItem(room, count);
    }

    private static Label CreateValue() => new()
    {
        Anchor = Anchor.Fill, Margin = new Edges(10, 0), FontSize = 52, Weight = FontWeight.ExtraBold, Leans = true,
        Align = TextAlign.Center, GroupsDigits = true,
    };

    private void Open(Popup popup, Action<Profile> fill)
    {
        // The local copy keeps one profile for the whole call; the pop-up is filled before it is
        // opened.
        if (m_Profile is not { } profile) return;
        SoundManager.Instance.PlayButtonClick();
        fill(profile);
        popup.UpdatePanel(true);
    }

    private ProfileTip CreateTip(string key, Element content)
    {
        var tip = new ProfileTip { Y = 76, Children = [content] };
        // The text is looked up at the press, not when the tip is built, and the captured tip
        // places the shared tooltip below the value that was pressed.
        tip.Clicked += () =>
        {
            SoundManager.Instance.PlayButtonClick();
            m_TooltipItem.OpenBelow(tip, Localization.Localize(key));
        };
        return tip;
    }
}
