/*
 * Tests buying with play money in two steps: payAtTill takes the money and may answer with a
 * receipt, and redeeming that receipt hands the goods over. The tests pay and redeem through a
 * TestPlayer, then compare coins, owned products or the code of a refusal. xUnit builds a new
 * instance for each test case, so each has its own database and clock, which is moved with
 * Clock.Pass. Dispose matters too, since TestServices checks the stored data there and can fail
 * the test.
 */
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class TillTests : IDisposable
{
    private const string SmallPack = "com.corvane.duneshift.pack1";
    private const string NoAdverts = "com.corvane.duneshift.noads";
    private const string NoAdvertsBundle = "com.corvane.duneshift.noadsoffer";

    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void What_was_paid_for_is_handed_over_once_whatever_happens_in_between()
    {
        var player = m_Services.LogIn();
        var wish = new JsonObject { ["ProductId"] = SmallPack, ["RequestId"] = "a purchase" };
        // The answer is dropped, as if it had been lost on the way. The same RequestId must find
        // the same purchase again after the restart.
        player.Ask("payAtTill", wish);
        m_Services.Restart();
        var paid = player.Ask("payAtTill", wish);
        // A new player has 100 cents and the pack leaves 1, so it was charged once; the coins stay
        // at 500 until the receipt is redeemed.
        Assert.Equal((1, 500), (paid["PlayMoney"]!.GetValue<int>(), player.Coins));

        // Both calls name the product, but the coins are added once: 500 + 10,000 = 10,500.
        for (var i = 0; i < 2; i++) Assert.Equal(SmallPack, player.Redeem(paid["Receipt"]!));
        Assert.Equal(10_500, player.Coins);
        Assert.Empty(player.OpenReceipts());

        // The answer to the purchase is forgotten after a week, the payment isn't.
        m_Services.Clock.Pass(TimeSpan.FromDays(6));
        m_Services.Run("DELETE FROM requests");
        // Six days are short of the week that would add 100 cents, so 1 still means that nothing
        // was charged again.
        Assert.Equal(1, player.Ask("payAtTill", wish)["PlayMoney"]!.GetValue<int>());
    }

    [Fact]
    public void Only_the_owner_of_the_services_can_read_what_signs_receipts()
    {
        m_Services.LogIn().Pay(SmallPack);
        if (OperatingSystem.IsWindows()) return;
        // Earlier versions left the file readable for all users.
        m_Services.Restart(damage: file =>
        {
            if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.OtherRead);
        });
        m_Services.LogIn();
        // The pattern also catches files that SQLite may put beside the database, such as a
        // write-ahead log.
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(m_Services.File)!, "services.db*"))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void A_lost_receipt_is_written_again_until_it_was_used()
    {
        var player = m_Services.LogIn();
        player.Pay(SmallPack);
        player.Redeem(Assert.Single(player.OpenReceipts()));
        Assert.Empty(player.OpenReceipts());
        Assert.Equal(10_500, player.Coins);
    }

    [Fact]
    public void A_large_payment_is_checked_before_its_receipt_comes()
    {
        var player = PlayerWithSavings();
        var paid = player.Pay("com.corvane.duneshift.pack4");
        Assert.Equal((1, 10, true), (paid["PlayMoney"]!.GetValue<int>(), paid["WaitSeconds"]!.GetValue<int>(), paid["Receipt"] == null));
        Assert.Empty(player.OpenReceipts());

        m_Services.Clock.Pass(TimeSpan.FromSeconds(10));
        player.Redeem(Assert.Single(player.OpenReceipts()));
        Assert.Equal(200_500, player.Coins);
    }

    [Fact]
    public void What_ends_adverts_is_sold_once_and_restored_for_ever()
    {
        var player = PlayerWithSavings();
        var paid = player.Pay(NoAdverts);
        AssertNotSold(player);
        player.Redeem(paid["Receipt"]!);
        AssertNotSold(player);

        // With restore, a receipt that was already used is listed too; redeeming it again must not
        // add the product twice.
        Assert.Equal(NoAdverts, player.Redeem(Assert.Single(player.OpenReceipts(restore: true))));
        Assert.Equal(["Prius", NoAdverts], player.Cars);
    }

    [Fact]
    public void The_end_of_adverts_cannot_be_bought_again_while_its_bundle_is_unopened()
    {
        var player = PlayerWithSavings();
        player.Redeem(player.Pay(NoAdvertsBundle)["Receipt"]!);
        AssertNotSold(player);
        player.Ask("redeemFixedBundleOffer");
        AssertNotSold(player);
    }

    [Fact]
    public void Nobody_writes_or_uses_a_receipt_that_is_not_theirs()
    {
        var (player, other) = (m_Services.LogIn(), m_Services.LogIn());
        var own = TestPlayer.Proof(player.Pay(SmallPack)["Receipt"]!);
        var dearer = own.DeepClone().AsObject();
        // Only the receipt's text changes, to name another pack; the rest of the proof still
        // belongs to the old text.
        dearer["ReceiptJson"] = own["ReceiptJson"]!.GetValue<string>().Replace("pack1", "pack6", StringComparison.Ordinal);

        Assert.Equal("InvalidReceipt", other.RefusalOf("validateReceipt", own));
        Assert.Equal("InvalidReceipt", player.RefusalOf("validateReceipt", dearer));
        Assert.Equal("InvalidReceipt", player.RefusalOf("validateReceipt"));
        Assert.Equal((500, 500), (player.Coins, other.Coins));
    }

    /// <summary>
    /// Each full week adds 100 cents to the first 100, so 6 days add nothing and 7 give 200. By
    /// that rule 700 days would give 10,100, but the sum stops at 1,000.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(6, 100)]
    [InlineData(7, 200)]
    [InlineData(700, 1000)]
    public void Play_money_comes_by_the_week_and_never_buys_the_game_empty(int days, int cents)
    {
        var player = PlayerWithSavings(days);
        Assert.Equal(cents, player.Ask("getStoreProducts")["PlayMoney"]!.GetValue<int>());
        Assert.Equal("InsufficientFunds", player.RefusalOf("payAtTill", new JsonObject { ["ProductId"] = "com.corvane.duneshift.pack6" }));
        Assert.Equal("NotOnSale", player.RefusalOf("payAtTill", new JsonObject { ["ProductId"] = "a yacht" }));
    }

    private static void AssertNotSold(TestPlayer player)
    {
        foreach (var product in (string[])[NoAdverts, NoAdvertsBundle])
            Assert.Equal("AlreadyOwned", player.RefusalOf("payAtTill", new JsonObject { ["ProductId"] = product }));
    }

    /// <summary>
    /// Both logins use one secret, so the second finds the player that the first created, by then
    /// the given number of days old.
    /// </summary>
    private TestPlayer PlayerWithSavings(int days = 100)
    {
        var secret = Guid.NewGuid().ToString();
        m_Services.LogIn(secret);
        m_Services.Clock.Pass(TimeSpan.FromDays(days));
        return m_Services.LogIn(secret);
    }
}
