namespace Duneshift.Services.Functions;

/// <summary>
/// Ends a request for now, because it needs something that takes long to reckon. That is done outside the line, where nobody waits
/// for it; then the request is asked again from its beginning.
/// </summary>
internal sealed class Detour(Func<object> work) : Exception
{
    public Func<object> Work => work;
}
