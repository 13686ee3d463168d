using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Opens the leaderboards. It pulses when the player has moved up on the endless one.</summary>
public sealed class LeaderboardButton : IconButton
{
    /// <summary>The last known position, and whose it is. Static, so that it outlives the garage.</summary>
    private static int m_LeaderboardPreviousRank = -1;
    private static string m_Player = "";

    private Leaderboard? m_Board;

    static LeaderboardButton() => HostReset.Register(() => (m_LeaderboardPreviousRank, m_Player) = (-1, ""));

    public LeaderboardButton()
    {
        (Icon, OnClick) = (Icons.Ranks, OnPressed);
        Children = [LeaderboardExclamation = new NewsMark { Anchor = Anchor.TopRight, Position = new Vector2(-7, -7) }];
    }

    public NewsMark LeaderboardExclamation { get; }

    protected override void OnEnabled()
    {
        m_Board = OnlineServicePF.EndlessLeaderboard;
        m_Board.LeaderboardUpdated += CheckLeaderboardRankUp;
        CheckLeaderboardRankUp();
    }

    protected override void OnDisabled()
    {
        m_Board!.LeaderboardUpdated -= CheckLeaderboardRankUp;
        base.OnDisabled();
    }

    /// <summary>Checks for a better position, which may arrive when the player is already in the garage.</summary>
    private void CheckLeaderboardRankUp()
    {
        var (rank, player) = (OnlineServicePF.EndlessLeaderboard.MyStats.Position, OnlineServicePF.PlayFabId);
        // Where another account stands is no reason to praise this one.
        var isOther = m_Player.Length > 0 && m_Player != player;
        if (rank < 0 || (!isOther && m_LeaderboardPreviousRank >= 0 && rank >= m_LeaderboardPreviousRank)) return;
        if (isOther || GameManager.EnteredTheRaceInThisRun) LeaderboardExclamation.Beat(!isOther);
        (m_LeaderboardPreviousRank, m_Player) = (rank, player);
    }

    private void OnPressed()
    {
        IngarageUI.Instance!.ChangeScreen(GarageScreen.Leaderboard, ScreenTransition.Push);
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendTappedEvent("leadearboard");
    }
}
