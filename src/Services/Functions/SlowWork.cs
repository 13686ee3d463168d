namespace Duneshift.Services.Functions;

/// <summary>
/// Thrown by a function that needs something slow, such as a password's hash. It is done outside the services' lock, so that it holds
/// up nobody else; then the function is called again and finds the result in <see cref="Call.SlowResult"/>.
/// </summary>
internal sealed class SlowWork(Func<object> work) : Exception
{
    public object Do() => work();
}
