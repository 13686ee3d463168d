using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests.Core;

public sealed class ImageCacheTests
{
    private static readonly Texture m_Default = Texture.FromPixels("default", 1, 1, new byte[4]);

    private readonly GameHost m_Host = new();

    [Fact]
    public void The_picture_that_was_seen_longest_ago_makes_room()
    {
        for (var i = 0; i < 50; i++) Put($"{i}", expires: true);
        Assert.True(IsCached("0"));
        Put("50", expires: true);
        Assert.Equal((true, false, true), (IsCached("0"), IsCached("1"), IsCached("2")));
    }

    [Fact]
    public void Pictures_that_stay_are_never_pushed_out()
    {
        for (var i = 0; i < 51; i++) Put($"{i}", expires: false);
        Assert.All(Enumerable.Range(0, 51), i => Assert.True(IsCached($"{i}")));
    }

    [Fact]
    public void Old_pictures_go_unless_somebody_looked_at_them()
    {
        Put("seen", expires: true);
        Put("forgotten", expires: true);
        Put("kept", expires: false);
        m_Host.Step(60 * 400);
        Assert.True(IsCached("seen"));
        m_Host.Step(60 * 201);
        ImageCache.Instance.UpdateCache();
        Assert.Equal((true, false, true), (IsCached("seen"), IsCached("forgotten"), IsCached("kept")));
    }

    [Theory]
    [InlineData("https://game.example/?Avatar=3", "Avatar_3")]
    [InlineData("https://game.example/?Avatar=999", "default")]
    [InlineData("http://elsewhere.example/picture.png", "default")]
    [InlineData("file:///etc/passwd", "default")]
    [InlineData("nonsense", "default")]
    public void Addresses_that_need_or_deserve_no_request_are_answered_from_the_game(string url, string picture)
    {
        Texture? answer = null;
        ImageCache.Instance.FetchFromUrl(url, texture => answer = texture, m_Default, expire: true);
        m_Host.Step();
        Assert.Equal(picture, answer?.Name);
    }

    private static void Put(string url, bool expires) => ImageCache.Instance.AddItem(new ImageCacheItem
    {
        Texture = Texture.FromPixels(url, 1, 1, new byte[4]), Url = url, Expire = expires, LastAccessTime = Engine.Time.Clock.Real,
    });

    /// <summary>Also counts as a use of the picture. One that isn't cached would be loaded.</summary>
    private static bool IsCached(string url)
    {
        Texture? answer = null;
        ImageCache.Instance.FetchFromUrl(url, texture => answer = texture, m_Default, expire: true);
        return answer?.Name == url;
    }
}
