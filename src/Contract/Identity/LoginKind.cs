namespace Duneshift.Contract;

/// <summary>By what an account is opened.</summary>
internal enum LoginKind
{
    /// <summary>The secret of a device.</summary>
    Custom,

    /// <summary>An account with the social network.</summary>
    Facebook,

    Apple,
}
