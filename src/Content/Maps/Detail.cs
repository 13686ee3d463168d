namespace Duneshift.Content.Maps;

/// <summary>The lowest graphics quality at which a thing is shown.</summary>
internal enum Detail
{
    Always,
    Low,
    Medium,
    High,
}
