namespace Duneshift.Contract;

/// <summary>The ways to log in to an account.</summary>
internal enum LoginKind
{
    /// <summary>The secret of a device.</summary>
    Custom,

    /// <summary>An account with the social network.</summary>
    Facebook,

    Apple,
}
