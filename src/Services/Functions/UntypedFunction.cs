namespace Duneshift.Services.Functions;

/// <summary>A function whose request and reply are not in the contract yet.</summary>
internal abstract class UntypedFunction : ServiceFunction
{
    public sealed override string Name => char.ToLowerInvariant(GetType().Name[0]) + GetType().Name[1..];

    public virtual bool TakesEffectOnce => false;

    public sealed override string Reply(Call call)
    {
        if (!TakesEffectOnce) return ServiceJson.Write(Answer(call));
        if (Requests.Find(call, Name) is not { } answer) Requests.Keep(call, Name, answer = ServiceJson.Write(Answer(call)));
        return Standing(call) is { } standing ? ServiceJson.Join(answer, standing) : answer;
    }

    public abstract object? Answer(Call call);

    public virtual object? Standing(Call call) => null;
}
