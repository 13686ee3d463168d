using Duneshift.Engine.Drawing;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online;

/// <summary>One of the two players of a match.</summary>
public abstract class MultiplayerParticipant(string id, DriverName name)
{
    /// <summary>The player's id with the services.</summary>
    public string Id => id;

    public DriverName Name => name;

    public string AvatarURL => Card.AvatarURL;

    public int Country => Card.Country;

    public int LastMatches => Card.LastMatches;

    public int Races => Card.Races;

    public int Level => Card.Level;

    public int Environment => Card.Environment;

    public List<string> Maps => Card.Maps;

    public MatchmakingCustomDataModel? CustomData => Card.CustomData;

    /// <summary>
    /// What the services say that the player can reach with their fastest car. Only another person's game could claim more.
    /// </summary>
    public virtual double MostMetresPerSecond => double.PositiveInfinity;

    /// <summary>The player's profile from the services, which arrives shortly after the match.</summary>
    public Profile? Profile { get; set; }

    /// <inheritdoc cref="Profile"/>
    public Texture? Picture { get; set; }

    /// <summary>The state of the player's car, once there is one.</summary>
    public VehicleSync? SyncObject { get; set; }

    protected abstract PlayerCard Card { get; }
}
