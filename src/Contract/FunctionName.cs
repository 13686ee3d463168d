namespace Duneshift.Contract;

internal static class FunctionName
{
    /// <summary>The name of a request in the protocol.</summary>
    public static string Of(Type request)
    {
        var name = request.Name;
        return char.ToLowerInvariant(name[0]) + name[1..name.LastIndexOfAny([.. name.Where(char.IsUpper)])];
    }
}
