/*
 * Runs its callback when a test calls Ring, without waiting for Length, and sets IsOver first, so
 * the callback already finds the timer over.
 */
namespace Duneshift.Services.Tests;

/// <summary>Rings when a test wants it to.</summary>
internal sealed class TestTimer(TimeSpan length, Action ring) : ITimer
{
    public TimeSpan Length => length;

    public bool IsOver { get; private set; }

    public void Ring()
    {
        IsOver = true;
        ring();
    }

    /// <summary>
    /// Accepts new times but leaves Length as it was.
    /// </summary>
    public bool Change(TimeSpan dueTime, TimeSpan period) => true;

    public void Dispose() => IsOver = true;

    public ValueTask DisposeAsync()
    {
        Dispose();
        return ValueTask.CompletedTask;
    }
}
