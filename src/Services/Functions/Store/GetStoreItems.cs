namespace Duneshift.Services.Functions.Store;

/// <summary>What a store sells at prices of its own; it says nothing about the rest.</summary>
internal sealed class GetStoreItems : UntypedFunction
{
    public override object Answer(Call call) =>
        new { Store = call.Tables.Stores.GetValueOrDefault(call.Arguments<Values>().StoreId ?? "", []) };

    private sealed record Values(string? StoreId);
}
