using Duneshift.Engine.Web;

namespace Duneshift.Game.Core.State;

/// <summary>Something that waits on the device until the services have it.</summary>
internal interface IUnsent
{
    /// <summary>The account to which it belongs; empty if there was no login yet.</summary>
    string PlayerId { get; }

    /// <summary>The <see cref="Network.Address"/> of that account's server; null if an earlier version stored it.</summary>
    string? Server { get; }
}
