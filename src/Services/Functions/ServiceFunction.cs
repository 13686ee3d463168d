using Duneshift.Services.Players;

namespace Duneshift.Services.Functions;

/// <summary>One thing that can be asked of the services. Classes of this kind are found by themselves.</summary>
internal abstract class ServiceFunction
{
    public abstract string Name { get; }

    /// <summary>False for what can be asked before a login.</summary>
    public virtual bool NeedsSession => !IsForServer;

    /// <summary>True for what only the program that serves the players may ask.</summary>
    public virtual bool IsForServer => false;

    /// <summary>Runs within one transaction, which a <see cref="Refusal"/> undoes as a whole.</summary>
    /// <returns>The reply's JSON.</returns>
    public abstract string Reply(Call call);
}

/// <summary>Answers one kind of request.</summary>
internal abstract class ServiceFunction<TRequest, TReply> : ServiceFunction where TRequest : IRequest<TReply> where TReply : class
{
    public sealed override string Name { get; } = FunctionName.Of(typeof(TRequest));

    /// <summary>
    /// True when money or goods may move: the request then carries an id, and one that comes again gets its first answer
    /// again without any further effect.
    /// </summary>
    public virtual bool TakesEffectOnce => typeof(TReply).IsSubclassOf(typeof(Balances));

    public sealed override string Reply(Call call)
    {
        var wish = call.Arguments<TRequest>();
        if (!TakesEffectOnce) return Write(call, wish, Answer(call, wish));
        if (Requests.Find(call, Name) is { } earlier) return Write(call, wish, ContractJson.Read<TReply>(earlier));
        if (Delay(call, wish) is { } delay) return Write(call, wish, delay);
        var reply = Write(call, wish, Answer(call, wish));
        Requests.Keep(call, Name, reply);
        return reply;
    }

    public abstract TReply Answer(Call call, TRequest wish);

    /// <summary>An answer for now, while others are waited for: the asker sends the same request again.</summary>
    public virtual TReply? Delay(Call call, TRequest wish) => null;

    /// <summary>
    /// Adds the player's counters and records that stand beside the answer. They are always told as they are now: an answer that is
    /// given again must not turn them back.
    /// </summary>
    protected virtual TReply Complete(Call call, TRequest wish, TReply answer) => answer;

    private string Write(Call call, TRequest wish, TReply answer)
    {
        if (answer is Balances balances) Account.Tell(call.Player, balances);
        return ContractJson.Write(Complete(call, wish, answer));
    }
}
