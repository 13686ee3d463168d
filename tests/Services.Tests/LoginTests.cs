using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>Moving accounts between devices with the identities that open them.</summary>
public sealed class LoginTests : IDisposable
{
    private const string Device = "the secret of the second device";

    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Theory]
    [InlineData("Facebook", 1012)]
    [InlineData("Apple", 1184)]
    public void An_identity_opens_one_account_from_every_device(string kind, int code)
    {
        var (first, second) = (m_Services.LogIn(), m_Services.LogIn(Device));
        var token = SignIn(kind);
        Link(first, kind, token);
        var reply = second.Send("linkIdentity", Wish(kind, SignIn(kind), isForced: false));
        Assert.Equal((409, code), (reply.Status, (int?)JsonNode.Parse(reply.Json)!["Code"]));
        Assert.Equal(first.Id, (string?)second.Ask("findPlayerByIdentity", new JsonObject { ["Kind"] = kind, ["UserId"] = UserOf(kind) })["PlayerId"]);

        // The second device goes on with the first account, and both stay logged in.
        var moved = LogInWith(kind, token);
        Assert.Equal(first.Id, moved.Id);
        moved.Ask("linkCustomId", new JsonObject { ["CustomId"] = Device, ["ForceLink"] = true });
        Assert.Equal(first.Id, m_Services.LogIn(Device).Id);
        first.Ask("getTime");
    }

    [Fact]
    public void A_device_can_lose_its_way_in_but_not_the_last_one()
    {
        var player = m_Services.LogIn(Device);
        var other = new string('b', Device.Length);
        player.Ask("linkCustomId", new JsonObject { ["CustomId"] = other });
        player.Ask("unlinkCustomId", new JsonObject { ["CustomId"] = other });
        Assert.NotEqual(player.Id, m_Services.LogIn(other).Id);
        Assert.Equal("LastWayIn", player.RefusalOf("unlinkCustomId", new JsonObject { ["CustomId"] = Device }));

        // The device that made the account begins anew, too.
        player.Ask("linkCustomId", new JsonObject { ["CustomId"] = other, ["ForceLink"] = true });
        player.Ask("unlinkCustomId", new JsonObject { ["CustomId"] = Device });
        Assert.NotEqual(player.Id, m_Services.LogIn(Device).Id);
        Assert.Equal(player.Id, m_Services.LogIn(other).Id);

        // An outer identity can be the last one, too.
        Link(player, "Apple", SignIn("Apple"));
        player.Ask("unlinkCustomId", new JsonObject { ["CustomId"] = other });
        Assert.Equal("LastWayIn", player.RefusalOf("unlinkIdentity", new JsonObject { ["Kind"] = "Apple" }));
    }

    [Fact]
    public void Keeping_the_devices_account_takes_the_identity_from_the_other()
    {
        var (first, second) = (m_Services.LogIn(), m_Services.LogIn());
        var token = SignIn("Facebook");
        Link(first, "Facebook", token);
        second.Ask("linkIdentity", Wish("Facebook", token, isForced: true));
        Assert.Equal(second.Id, LogInWith("Facebook", token).Id);
        second.Ask("unlinkIdentity", new JsonObject { ["Kind"] = "Facebook" });
        Assert.Equal(404, m_Services.Call("", "loginWithFacebook", new JsonObject { ["AccessToken"] = token }.ToJsonString()).Status);
    }

    [Fact]
    public void A_name_at_the_provider_belongs_to_who_knows_its_password()
    {
        SignIn("Apple", "Ada", "open sesame");
        Assert.Equal(403, TrySignIn("Apple", "ada", "let me in").Status);
        Assert.Equal(400, TrySignIn("Apple", "Ben", "12345").Status);
        Assert.True(TrySignIn("Facebook", "Ada", "another one").Succeeded);
        Assert.Equal(403, m_Services.LogIn().Send("linkIdentity", Wish("Apple", new string('0', 64), isForced: true)).Status);
    }

    [Theory]
    [InlineData("  Ada  ", "Ada")]
    [InlineData("<b>{0}</b>", "<b>{0}</b>")]
    [InlineData("سباق", "سباق")]
    [InlineData("👩‍👩‍👧🏁🚗", "👩‍👩‍👧🏁🚗")]
    [InlineData("Al", null)]
    [InlineData("Sixteen letters!", null)]
    [InlineData("\u200B\u200B\u200B", null)]
    [InlineData("A\nB\nC", null)]
    public void Names_have_three_to_fifteen_visible_characters(string wish, string? name)
    {
        var reply = m_Services.LogIn().Send("updateDisplayName", new JsonObject { ["DisplayName"] = wish });
        Assert.Equal(name, (string?)JsonNode.Parse(reply.Json)!["DisplayName"]);
    }

    private static JsonObject Wish(string kind, string token, bool isForced) =>
        new() { ["Kind"] = kind, ["Token"] = token, ["ForceLink"] = isForced };

    private static void Link(TestPlayer player, string kind, string token) => player.Ask("linkIdentity", Wish(kind, token, isForced: false));

    private TestPlayer LogInWith(string kind, string token)
    {
        var reply = m_Services.Call(
            "", "loginWith" + kind, new JsonObject { [kind == "Apple" ? "IdentityToken" : "AccessToken"] = token }.ToJsonString());
        Assert.Equal(200, reply.Status);
        return new TestPlayer(m_Services, JsonNode.Parse(reply.Json)!.AsObject());
    }

    private string SignIn(string kind, string name = "Ada", string password = "open sesame") =>
        JsonNode.Parse(TrySignIn(kind, name, password).Json)!["Token"]!.GetValue<string>();

    private string UserOf(string kind) => JsonNode.Parse(TrySignIn(kind, "Ada", "open sesame").Json)!["UserId"]!.GetValue<string>();

    private ServiceReply TrySignIn(string kind, string name, string password) => m_Services.Call(
        "", "signInToProvider", new JsonObject { ["Kind"] = kind, ["Name"] = name, ["Password"] = password }.ToJsonString());
}
