namespace Duneshift.Services.Functions;

/// <summary>One thing that can be asked of the services. Every subclass is found and registered by reflection.</summary>
internal abstract class ServiceFunction
{
    public abstract string Name { get; }

    /// <summary>False for what can be asked before a login.</summary>
    public virtual bool NeedsSession => !IsForServer;

    /// <summary>True if only the server program may call it, and no client.</summary>
    public virtual bool IsForServer => false;

    /// <summary>Runs in a transaction, which a <see cref="Refusal"/> rolls back.</summary>
    /// <returns>The reply's JSON.</returns>
    public abstract string Reply(Call call);
}

/// <summary>Answers one kind of request.</summary>
internal abstract class ServiceFunction<TRequest, TReply> : ServiceFunction where TRequest : IRequest<TReply> where TReply : class
{
    public sealed override string Name { get; } = FunctionName.Of(typeof(TRequest));

    /// <summary>
    /// True if money or goods may change hands. Such a request carries an id, and when it is sent again it gets its first answer
    /// again without any further effect.
    /// </summary>
    public virtual bool TakesEffectOnce => typeof(TReply).IsSubclassOf(typeof(Balances));

    public sealed override string Reply(Call call)
    {
        var wish = call.Arguments<TRequest>();
        if (!TakesEffectOnce) return Write(call, wish, Answer(call, wish));
        if (Requests.Find(call, Name) is { } earlier) return Write(call, wish, ContractJson.Read<TReply>(earlier));
        if (Delay(call, wish) is { } delay) return Write(call, wish, delay);
        var before = call.Player.Wallet.Balances();
        var answer = Answer(call, wish);
        // What is current anyway needn't be kept with it.
        Requests.Keep(call, Name, ContractJson.Write(answer));
        var reply = Write(call, wish, answer);
        // Another device of the player may show the old balance.
        if (!call.Player.Wallet.Balances().SequenceEqual(before)) call.TellOfChange(call.Player.Id);
        return reply;
    }

    public abstract TReply Answer(Call call, TRequest wish);

    /// <summary>
    /// A provisional answer while the services wait for somebody else; the client then repeats the request. Null if it can be
    /// answered now.
    /// </summary>
    public virtual TReply? Delay(Call call, TRequest wish) => null;

    /// <summary>
    /// Adds the player's counters and records to the answer. They are always current: a repeated answer must not bring back old
    /// values.
    /// </summary>
    protected virtual TReply Complete(Call call, TRequest wish, TReply answer) => answer;

    private string Write(Call call, TRequest wish, TReply answer)
    {
        if (answer is Balances balances) call.Player.Fill(balances);
        return ContractJson.Write(Complete(call, wish, answer));
    }
}
