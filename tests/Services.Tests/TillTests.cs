using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class TillTests : IDisposable
{
    private const string SmallPack = "com.corvane.duneshift.pack1";
    private const string BigPack = "com.corvane.duneshift.pack6";

    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void What_was_paid_for_is_handed_over_once_whatever_happens_in_between()
    {
        var player = m_Services.LogIn();
        var wish = new JsonObject { ["ProductId"] = SmallPack, ["RequestId"] = "a purchase" };
        player.Ask("payAtTill", wish);
        m_Services.Restart();
        var paid = player.Ask("payAtTill", wish);
        Assert.Equal((1, 500), (paid["PlayMoney"]!.GetValue<int>(), player.Coins));

        var receipt = new JsonObject { ["Receipt"] = paid["Receipt"]!.DeepClone(), ["RequestId"] = "its goods" };
        for (var i = 0; i < 2; i++) Assert.Equal(SmallPack, player.Ask("validateReceipt", receipt)["Fulfilled"]![0]!.GetValue<string>());
        receipt["RequestId"] = "its goods once more";
        Assert.Empty(player.Ask("validateReceipt", receipt)["Fulfilled"]!.AsArray());
        Assert.Equal(10_500, player.Coins);
    }

    [Fact]
    public void A_lost_receipt_is_written_again_until_it_was_used()
    {
        var player = m_Services.LogIn();
        player.Ask("payAtTill", new JsonObject { ["ProductId"] = SmallPack });
        var receipt = Assert.Single(player.Ask("getOpenReceipts")["Receipts"]!.AsArray())!.DeepClone();
        player.Ask("validateReceipt", new JsonObject { ["Receipt"] = receipt });
        Assert.Empty(player.Ask("getOpenReceipts")["Receipts"]!.AsArray());
    }

    [Fact]
    public void Nobody_writes_or_uses_a_receipt_that_is_not_theirs()
    {
        var (player, other) = (m_Services.LogIn(), m_Services.LogIn());
        var receipt = player.Ask("payAtTill", new JsonObject { ["ProductId"] = SmallPack })["Receipt"]!;
        var dearer = receipt.DeepClone();
        dearer["Json"] = receipt["Json"]!.GetValue<string>().Replace("pack1", "pack6", StringComparison.Ordinal);

        Assert.Equal("InvalidReceipt", other.RefusalOf("validateReceipt", new JsonObject { ["Receipt"] = receipt.DeepClone() }));
        Assert.Equal("InvalidReceipt", player.RefusalOf("validateReceipt", new JsonObject { ["Receipt"] = dearer }));
        Assert.Equal("InvalidReceipt", player.RefusalOf("validateReceipt", new JsonObject
        {
            ["Receipt"] = new JsonObject { ["Json"] = "{}", ["Signature"] = "" },
        }));
        Assert.Equal((500, 500), (player.Coins, other.Coins));
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(6, 100)]
    [InlineData(7, 200)]
    [InlineData(700, 1000)]
    public void Play_money_comes_by_the_week_and_never_buys_the_game_empty(int days, int cents)
    {
        var secret = Guid.NewGuid().ToString();
        m_Services.LogIn(secret);
        m_Services.Clock.Pass(TimeSpan.FromDays(days));
        var player = m_Services.LogIn(secret);
        Assert.Equal(cents, player.Ask("getStoreProducts")["PlayMoney"]!.GetValue<int>());
        Assert.Equal("InsufficientFunds", player.RefusalOf("payAtTill", new JsonObject { ["ProductId"] = BigPack }));
        Assert.Equal("NotOnSale", player.RefusalOf("payAtTill", new JsonObject { ["ProductId"] = "a yacht" }));
    }
}
