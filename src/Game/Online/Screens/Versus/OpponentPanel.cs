using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Online.Screens;

/// <summary>The opponent's side before a duel. Pictures fly by until an opponent is found, or it waits for a friend.</summary>
public sealed class OpponentPanel : VersusCard
{
    private const float SecondsPerFace = 0.5f;
    private const float DegreesPerSecond = 300;

    private readonly Element m_Search;
    private readonly SearchArc m_Arc;
    private double m_NextFace;
    private bool m_Loading;
    private string m_Invited = "";

    public OpponentPanel() : base(isMirrored: true)
    {
        Photo.Add(m_Search = new Element
        {
            Anchor = Anchor.Fill,
            Children =
            [
                new Plate { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.5f) },
                m_Arc = new SearchArc { Anchor = Anchor.Fill },
            ],
        });
    }

    /// <summary>Begins to look for somebody.</summary>
    public void Open()
    {
        (m_Loading, m_NextFace, m_Search.Shown, m_Invited) = (true, 0, true, "");
        Racer.Forget();
        Car.Show(null);
        Results.Shown = false;
        foreach (var stat in Stats) stat.Reset();
        var cars = VehicleRepository.Instance.CarList.Where(car => car.Ready && car.CarName != MultiplayerManager.UserCar).ToList();
        if (cars.Count > 0) ShowCar(new OwnedVehicle(cars[Chance.Range(0, cars.Count)].CarName), isSecret: true);
    }

    /// <summary>Shows the opponent of the match.</summary>
    public void SetOpponent(MultiplayerParticipant opponent)
    {
        StopSearching();
        Photo.ShowPicture(MultiplayerManager.OpponentProfilePicture);
        Racer.Show(opponent.Name, opponent.Level, opponent.Country);
        ShowResults(opponent.LastMatches, opponent.Races);
        if (opponent.CustomData is not { } data) return;
        var scores = data.GetVehicleStatScores();
        Car.Show(data.VehicleData.Name);
        Car.Overall = 1000 * scores.ScoreOverall;
        // One that isn't on the device is on its way, and another stands in for it.
        ShowCar(data.VehicleData, isSecret: VehicleRepository.Instance.GetCarInfo(data.VehicleData.Name) is { Ready: false });
        foreach (var stat in Stats) stat.Show(scores.Of(stat.UpgradeType), scores.Of(stat.UpgradeType), grows: true);
    }

    /// <summary>A friend who was invited, and hasn't answered yet.</summary>
    public void SetInvited(string id)
    {
        if (OnlineServicePF.GetFriend(id) is not { } friend)
        {
            Log.Error("friend is null in OpponentPanel");
            return;
        }

        StopSearching();
        m_Invited = id;
        Photo.Show(friend.AvatarUrl);
        Racer.Show(friend.DisplayName, 0, friend.CountryUn);
        OnlineServicePF.GetProfileCustom(id, withGold: false, withGarageWorth: false, profile =>
        {
            // The player may look for somebody else by now.
            if (!Alive || m_Invited != id) return;
            Racer.Show(friend.DisplayName, Utility.GetLevel(profile.Xp), friend.CountryUn);
            // The newest comes last.
            var matches = profile.matchResultInfos.AsEnumerable().Reverse().Take(RecentResults.Races).ToList();
            ShowResults(matches.Index().Sum(match => match.Item.matchResult == MatchResult.Win ? 1 << match.Index : 0), matches.Count);
        });
    }

    public void StopSearching() => m_Loading = m_Search.Shown = false;

    private void ShowResults(int results, int count)
    {
        (Results.Shown, Results.Alpha) = (true, 1);
        Results.Show(results, count);
    }

    protected override void OnStarted()
    {
        MultiplayerManager.OpponentProfilePictureReceivedEvent += OnPictureReceived;
        VehicleRepository.Instance.VehicleDownloaded += OnCarReceived;
    }

    protected override void OnFrame()
    {
        if (!m_Loading) return;
        m_Arc.Rotation = new Vector3(0, 0, -(float)(Clock.Real * DegreesPerSecond % 360));
        if (Clock.Real < m_NextFace) return;
        m_NextFace = Clock.Real + SecondsPerFace;
        Photo.ShowPicture(RandomFace());
    }

    protected override void OnDestroyed()
    {
        MultiplayerManager.OpponentProfilePictureReceivedEvent -= OnPictureReceived;
        VehicleRepository.Instance.VehicleDownloaded -= OnCarReceived;
    }

    private static Texture? RandomFace()
    {
        var avatars = OnlineServicePF.ExpressionShop.Avatars;
        return avatars.Count == 0 ? null : AvatarManager.Instance.GetAvatarInfo(avatars[Chance.Range(0, avatars.Count)].Id)?.Avatar;
    }

    private void OnPictureReceived()
    {
        if (!m_Loading && MultiplayerManager.OpponentProfilePicture is { } picture) Photo.ShowPicture(picture);
    }

    private void OnCarReceived(string car)
    {
        if (!m_Loading && MultiplayerManager.Opponent?.CustomData?.VehicleData is { } theirs && theirs.Name == car) ShowCar(theirs, isSecret: false);
    }

    private sealed class SearchArc : Element
    {
        protected override void OnDraw(Painter painter) =>
            painter.Arc(painter.Area.Center, 46, -90, 100, Palette.Orange, 9, hasRoundEnds: true);
    }
}
