using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Online;

/// <summary>
/// Looks for an opponent of about the same strength: creates a ticket with the services and polls it, less and less often, until it
/// has a match.
/// </summary>
public sealed class Matchmaker : Manager<Matchmaker>
{
    private const float LeastSecondsAlone = 2;
    private const float MostSecondsAlone = 6;

    private Routine? m_Asking;

    /// <summary>Counts the searches, so that late answers to an old one are ignored.</summary>
    private int m_Search;

    /// <summary>When the last search began, on the real clock.</summary>
    public static float SearchRequestTime { get; private set; }

    /// <summary>Seconds between two polls; the last value repeats.</summary>
    [NotTemplateData]
    public List<int> WaitSeconds { get; set; } = [3, 3, 4, 4, 6, 6, 9, 9, 9, 9];

    public bool IsSearchActive { get; private set; }

    /// <param name="elo">The player's skill.</param>
    /// <param name="roomName">Only those who search in the same room meet.</param>
    /// <param name="searchResult">Gets the match's id, which is the name of its room.</param>
    /// <param name="timeoutSeconds">0 searches until it is stopped.</param>
    /// <param name="timeoutAction">Called if there is no match in time, or none is possible.</param>
    /// <returns>False while another search runs.</returns>
    public bool Search(int vehicleScore, float elo, string roomName, Action<string> searchResult, int timeoutSeconds, Action timeoutAction)
    {
        if (IsSearchActive) return false;
        SearchRequestTime = (float)Clock.Real;
        return Begin(
            new CreateMatchmakingTicketRequest(vehicleScore, elo, roomName, MultiplayerManager.CompatVersion, RoomVersion.Current),
            searchResult, timeoutSeconds, timeoutAction);
    }

    /// <summary>Looks for whoever names the same key.</summary>
    /// <param name="customData">The player's car.</param>
    /// <inheritdoc cref="Search"/>
    public bool JoinCustomRoom(
        string roomKey, Action<string> searchResult, MatchmakingCustomDataModel customData, int timeoutSeconds, Action timeoutAction) => Begin(
        new CreateMatchmakingTicketRequest(0, 0, "", MultiplayerManager.CompatVersion, RoomVersion.Current)
        {
            RoomKey = roomKey, CustomData = JsonSerializer.Serialize(customData, PackJson.Options),
        },
        searchResult, timeoutSeconds, timeoutAction);

    /// <summary>Cancels the player's tickets.</summary>
    public void StopSearch()
    {
        if (!IsSearchActive) return;
        End();
        OnlineServicePF.CallCloudScript(new CancelMatchmakingTicketsRequest());
    }

    private bool Begin(CreateMatchmakingTicketRequest ticket, Action<string> searchResult, int timeoutSeconds, Action timeoutAction)
    {
        if (IsSearchActive) return false;
        IsSearchActive = true;
        var search = ++m_Search;
        Ask(search, ticket, reply =>
        {
            var fits = MultiplayerManager.CheckVersion(reply.RoomVersion);
            // An earlier server gives tickets to games that can't enter its rooms, and whoever was matched with this one would wait for it.
            if (!fits) OnlineServicePF.CallCloudScript(new CancelMatchmakingTicketsRequest());
            m_Asking = StartRoutine(fits && reply.TicketId is { } id ? AskAgain(id) : GiveUp());
        }, timeoutAction);
        return true;

        // No ticket means that there are no other players: wait only as long as a quick match would take.
        IEnumerator<Wait?> GiveUp()
        {
            yield return Wait.RealSeconds(Chance.Range(LeastSecondsAlone, MostSecondsAlone));
            End();
            timeoutAction();
        }

        IEnumerator<Wait?> AskAgain(string ticketId)
        {
            var started = Clock.Real;
            for (var i = 0; ; i = Math.Min(i + 1, WaitSeconds.Count - 1))
            {
                AskFor(ticketId);
                var next = Clock.Real + WaitSeconds[i];
                while (Clock.Real < next)
                {
                    yield return null;
                    if (timeoutSeconds <= 0 || Clock.Real - started < timeoutSeconds) continue;
                    // An opponent may have been found since the last poll, and would wait in vain.
                    AskFor(ticketId, isLast: true);
                    yield break;
                }
            }
        }

        void AskFor(string ticketId, bool isLast = false) => Ask(search, new GetMatchmakingTicketRequest(ticketId), reply =>
        {
            if (reply.MatchId is { } match)
            {
                End();
                searchResult(match);
            }
            else if (isLast)
            {
                StopSearch();
                timeoutAction();
            }
        }, timeoutAction);
    }

    private void End()
    {
        m_Search++;
        IsSearchActive = false;
        m_Asking?.Stop();
        m_Asking = null;
    }

    private void Ask<TReply>(int search, IRequest<TReply> wish, Action<TReply> answered, Action timeoutAction) where TReply : class =>
        BackendClient.Send(wish, reply =>
        {
            if (search == m_Search) answered(reply);
        }, error =>
        {
            OnlineServicePF.OnPlayFabError(error);
            if (search != m_Search) return;
            OnlineServicePF.LogFailure($"Error in {FunctionName.Of(wish.GetType())}. Executing timeout action!", error);
            StopSearch();
            timeoutAction();
        });
}
