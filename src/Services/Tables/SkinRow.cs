namespace Duneshift.Services.Tables;

/// <summary>A picture for car bodies.</summary>
/// <param name="Filter">The cars that may wear it, between commas; "*" stands for all, and "!" takes one out again.</param>
internal sealed record SkinRow(string Name, string Filter)
{
    public bool Fits(string car)
    {
        var names = Filter.Split(',');
        return !names.Contains("!" + car) && (names.Contains("*") || names.Contains(car));
    }
}
