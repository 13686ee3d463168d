using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>A window about one room.</summary>
public abstract class RoomPopup(float width, float height) : Popup(new Plate
{
    Size = new Vector2(width, height), Color = new Color(34, 34, 37), CastsShadow = true, CatchesPointers = true,
})
{
    /// <summary>The room's place in the list.</summary>
    protected int Index { get; private set; }

    private protected RoomViewModel? Room { get; private set; }

    /// <summary>What the room's prize is for: trophies earn the first one, wins each one after it.</summary>
    private protected static string DescribeGoal(RoomViewModel room) => room.CompleteCount > 0
        ? $"{Localization.Localize("ID_WinCount", GuiLocalize.CaseType.AllUpper)} {Math.Min(room.Wins, room.WinRequiredForKeyReward)}/{room.WinRequiredForKeyReward}"
        : $"{Localization.Localize("ID_Trophies", GuiLocalize.CaseType.AllUpper)} {Math.Min(room.Trophy, room.TrophyCount)}/{room.TrophyCount}";

    public void Open(int room)
    {
        if (Backend.OnlineServicePF.GetRoomsViewModel().ROOMS.ElementAtOrDefault(room) is not { } model) return;
        (Index, Room) = (room, model);
        UpdatePanel(true);
    }
}
