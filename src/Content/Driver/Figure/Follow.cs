namespace Duneshift.Content.Driver.Figure;

/// <summary>The joints that a vertex follows, up to four, with weights that add up to 1.</summary>
internal readonly struct Follow
{
    public Follow(params ReadOnlySpan<(int Joint, float Share)> joints)
    {
        for (var i = 0; i < joints.Length; i++)
        {
            Joints |= (uint)joints[i].Joint << (8 * i);
            Shares = Shares.WithElement(i, joints[i].Share);
        }
    }

    /// <summary>The joints' numbers, one byte each from low to high.</summary>
    public uint Joints { get; }

    public Vector4 Shares { get; }
}
