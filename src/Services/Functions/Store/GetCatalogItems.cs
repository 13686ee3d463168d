namespace Duneshift.Services.Functions.Store;

/// <summary>Everything on sale, with prices in both currencies.</summary>
internal sealed class GetCatalogItems : UntypedFunction
{
    public override object Answer(Call call) => new { Catalog = call.Tables.Catalog };
}
