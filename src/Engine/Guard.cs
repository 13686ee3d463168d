namespace Duneshift.Engine;

/// <summary>
/// Calls what others have hung in: a fault in one of them is logged, under the name of what was called, and stops neither
/// the caller nor the rest.
/// </summary>
public static class Guard
{
    /// <summary>The answer, or false when there is none because of a fault.</summary>
    public static bool Ask<T>(string what, T target, Func<T, bool> question)
    {
        try
        {
            return question(target);
        }
        catch (Exception fault)
        {
            Log.Error($"{what} failed ({target})", fault);
            return false;
        }
    }

    public static void Call<T>(string what, T target, Action<T> call)
    {
        try
        {
            call(target);
        }
        catch (Exception fault)
        {
            Log.Error($"{what} failed ({target})", fault);
        }
    }

    public static void Call(string what, Action action) => Call(what, action, static action => action());

    /// <summary>Tells every listener of an event, also those behind one that fails.</summary>
    public static void Tell(string what, Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(what, listener);
    }
}
