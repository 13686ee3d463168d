namespace Duneshift.Services;

/// <summary>The answer to one request; the numbers mean what they mean on the web, and a refusal's JSON gives its reason.</summary>
public readonly record struct ServiceReply(int Status, string Json)
{
    public bool Succeeded => Status == 200;
}
