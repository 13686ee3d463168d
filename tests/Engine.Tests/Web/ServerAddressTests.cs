/*
 * Tests how a text that names a server becomes an https address, with 5080 as the port if the text
 * gives none.
 */
using Duneshift.Engine.Web;

namespace Duneshift.Engine.Tests.Web;

public sealed class ServerAddressTests
{
    /// <summary>
    /// A bare IPv6 address gets its brackets, and a path is dropped. Port 443 is missing from the
    /// expected text because Uri leaves out the default port of https.
    /// </summary>
    [Theory]
    [InlineData("cellar", "https://cellar:5080/")]
    [InlineData("play.example:6000", "https://play.example:6000/")]
    [InlineData("192.168.1.5", "https://192.168.1.5:5080/")]
    [InlineData("192.168.1.5:443", "https://192.168.1.5/")]
    [InlineData("::1", "https://[::1]:5080/")]
    [InlineData("[::1]:6000", "https://[::1]:6000/")]
    [InlineData("https://play.example", "https://play.example:5080/")]
    [InlineData("HTTPS://play.example:6000/races/", "https://play.example:6000/races/")]
    public void A_name_an_ip_and_a_url_each_name_a_server(string text, string expected)
    {
        Assert.True(ServerAddress.TryParse(text, 5080, out var address));
        Assert.Equal(new Uri(expected), address);
    }

    /// <summary>
    /// Refused are, among others, spaces, ports above 65535 and plain http.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("--verbose")]
    [InlineData("my cellar")]
    [InlineData("cellar:port")]
    [InlineData("cellar:99999")]
    [InlineData("http://cellar")]
    [InlineData("https://")]
    public void Anything_else_names_none(string text) => Assert.False(ServerAddress.TryParse(text, 5080, out _));
}
