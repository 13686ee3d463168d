namespace Duneshift.Services;

/// <summary>Thrown to refuse a request: it has no effect, and the caller gets the reason.</summary>
internal sealed class Refusal(int status, RefusalReason reason, string message, int code = 0) : Exception(message)
{
    public int Status { get; } = status;

    public RefusalReason Reason { get; } = reason;

    /// <summary>The number by which clients know the reason; 0 where none looks at it.</summary>
    public int Code { get; } = code;

    public static Refusal BadRequest(RefusalReason reason, string message) => new(400, reason, message);
}
