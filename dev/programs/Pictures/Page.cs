using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>An empty page that covers the game, for pictures of single things.</summary>
internal static class Page
{
    public static Canvas Open()
    {
        var page = new Canvas { Order = 100 };
        Scene.Kept.Add(page.Object);
        page.Add(new Plate { Anchor = Anchor.Fill, Color = Palette.Panel, Radius = 0 });
        return page;
    }
}
