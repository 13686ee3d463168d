using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Game.Backend;
using Duneshift.Services;

namespace Duneshift.Harness;

/// <summary>A game with real services, which can be made unreachable.</summary>
public sealed class RunningServices : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
    private readonly HostedServices m_Services;

    private string m_EndedSession = "";

    /// <summary>The device's files at the end of the game, by name.</summary>
    private Dictionary<string, byte[]>? m_LeftOnDevice;

    /// <param name="catalogues">The folder of the designers' tables, unless they are the usual ones.</param>
    public RunningServices(string? catalogues = null)
    {
        m_Services = new HostedServices(File, catalogues ?? Path.Combine(AppContext.BaseDirectory, "catalogues"), Time)
        {
            // So that a test can give the player money.
            TrustsEverybody = true,
        };
        StartGame();
    }

    public GameHost Host { get; private set; } = null!;

    /// <summary>The services, for other players without a game.</summary>
    public HostedServices Hosted => m_Services;

    /// <summary>The services' own.</summary>
    public string File => Path.Combine(m_Folder, "services.db");

    /// <summary>The services' own.</summary>
    public ServicesTime Time { get; } = new();

    /// <summary>Whether there are rooms for other players, as on a server.</summary>
    public bool HasRooms { set => m_Services.RoomPort = value ? 1 : 0; }

    /// <summary>The version of its rooms that the server names; 0 for one from before there was any.</summary>
    public int RoomVersion { get; set; } = Contract.RoomVersion.Current;

    public bool Reachable { get; set; } = true;

    /// <summary>Whether the services can't store anything.</summary>
    public bool HasFullDisk { get; set; }

    /// <summary>Whether the services handle requests, but their answers get lost.</summary>
    public bool LosesAnswers { get; set; }

    /// <summary>The index of the request that fails, counted from 0, and the fault.</summary>
    public (int Request, RequestFault Fault)? FaultAt { get; set; }

    /// <summary>Whether a fault has ended the game. Then nothing that it still does has any effect.</summary>
    public bool HasGameEnded => m_LeftOnDevice != null;

    /// <summary>The key with which the device opens its account.</summary>
    public string Secret { get; set; } = "a secret of this device";

    /// <summary>Whether today's gift can still be claimed. If not, the garage opens without the gift window.</summary>
    public bool HasGiftToday { get; set; }

    public List<string> Requests { get; } = [];

    /// <summary>How many requests the game has sent in vain, while the services were unreachable.</summary>
    public int RequestsInVain { get; private set; }

    /// <summary>Called while the services handle a request, with its name, to simulate the player's actions meanwhile.</summary>
    public Action<string>? Meanwhile { get; set; }

    /// <summary>Starts or restarts the game with the data on the device.</summary>
    /// <param name="device">The name of another device, which has none of the first one's data.</param>
    public void StartGame(string device = "")
    {
        Time.KeepWhatHasPassed();
        Host = new GameHost(seed: 1);
        RestoreDevice();
        DataFolder.Open(Directory.CreateDirectory(Path.Combine(m_Folder, device)).FullName);
        OnlineServicePF.WelcomeDataReceived += () =>
        {
            if (!HasGiftToday) OnlineServicePF.m_UserLandingDailyReward.claimedTime = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        };
        BackendClient.Connect(Call, onOwnThread: false);
    }

    public void LogIn()
    {
        OnlineServicePF.LoginWithCustomId(Secret);
        if (!Host.StepUntil(() => OnlineServicePF.IsWelcomeDataReceived, 100)) throw new TimeoutException("The services let nobody in.");
        Host.Step(5);
    }

    /// <summary>Ends the player's session, as after a week without a login. The game must log in again.</summary>
    public void EndSession() => m_EndedSession = OnlineServicePF.SessionTicket;

    public void Dispose()
    {
        // Ends the old one with all that it still writes.
        _ = new GameHost();
        m_Services.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    private (int Status, string Json) Call(string session, string function, string json)
    {
        if (!Reachable || HasGameEnded)
        {
            RequestsInVain++;
            return (503, "");
        }

        if (HasFullDisk) return (507, "");
        Requests.Add(function);
        Meanwhile?.Invoke(function);
        var isOver = session.Length > 0 && session == m_EndedSession;
        var reply = m_Services.Call(isOver ? "over" : session, function, json);
        var fault = FaultAt is { } next && next.Request == Requests.Count - 1 ? next.Fault : RequestFault.None;
        if (fault == RequestFault.EndOfGame) RememberDevice();
        return LosesAnswers || fault != RequestFault.None ? (503, "") : (reply.Status, NameVersion(reply.Json));
    }

    private string NameVersion(string json) => RoomVersion == Contract.RoomVersion.Current
        ? json
        : json.Replace($"\"RoomVersion\":{Contract.RoomVersion.Current}", $"\"RoomVersion\":{RoomVersion}");

    private IEnumerable<string> FilesOfGame() =>
        Directory.GetFiles(m_Folder).Where(file => !file.StartsWith(File, StringComparison.Ordinal));

    private void RememberDevice()
    {
        BackgroundFiles.Finish();
        m_LeftOnDevice = FilesOfGame().ToDictionary(file => file, System.IO.File.ReadAllBytes);
    }

    private void RestoreDevice()
    {
        if (m_LeftOnDevice == null) return;
        foreach (var file in FilesOfGame()) System.IO.File.Delete(file);
        foreach (var (file, content) in m_LeftOnDevice) System.IO.File.WriteAllBytes(file, content);
        m_LeftOnDevice = null;
    }
}
