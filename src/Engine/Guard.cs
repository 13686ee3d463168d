namespace Duneshift.Engine;

/// <summary>
/// Calls code of others, such as event listeners. If it throws, the fault is logged together with what was called, and the caller
/// continues.
/// </summary>
public static class Guard
{
    /// <summary>The answer, or false after a fault.</summary>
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

    /// <summary>Calls every listener of an event, even if one of them fails.</summary>
    public static void Tell(string what, Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(what, listener);
    }
}
