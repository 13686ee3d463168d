using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

internal static class Placing
{
    /// <summary>Places an element relative to its parent's top left corner.</summary>
    public static T At<T>(this T element, in Area area) where T : Element
    {
        (element.Anchor, element.Position, element.Size) =
            (Anchor.TopLeft, new Vector2(area.Center.X, -area.Center.Y), new Vector2(area.Width, area.Height));
        return element;
    }
}
