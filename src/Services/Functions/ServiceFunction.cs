namespace Duneshift.Services.Functions;

/// <summary>
/// One thing that can be asked of the services. Classes of this kind are found by themselves; GetTime answers "getTime".
/// </summary>
internal abstract class ServiceFunction
{
    public string Name => char.ToLowerInvariant(GetType().Name[0]) + GetType().Name[1..];

    /// <summary>False for what can be asked before a login.</summary>
    public virtual bool NeedsSession => !IsForServer;

    /// <summary>True for what only the program that serves the players may ask.</summary>
    public virtual bool IsForServer => false;

    /// <summary>
    /// True when money or goods may move: the request then carries an id, and one that comes again gets its first answer
    /// again without any further effect.
    /// </summary>
    public virtual bool TakesEffectOnce => false;

    /// <summary>Runs within one transaction, which a <see cref="Refusal"/> undoes as a whole.</summary>
    public abstract object? Answer(Call call);

    /// <summary>An answer for now, while others are waited for: the asker sends the same request again.</summary>
    public virtual object? Delay(Call call) => null;

    /// <summary>
    /// The player's balances, counters and records that stand beside the answer. They are always told as they are now: an
    /// answer that is given again must not turn them back.
    /// </summary>
    public virtual object? Standing(Call call) => null;
}
