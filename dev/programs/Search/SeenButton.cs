using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Search;

/// <summary>A button that can be clicked.</summary>
/// <param name="Kind">The panel around it, and its type.</param>
/// <param name="Number">Its number among those of the same kind.</param>
/// <param name="Button">The button itself.</param>
/// <param name="IsAboutMoney">Whether its panel is about purchases or rewards.</param>
public sealed record SeenButton(string Kind, int Number, Pressable Button, bool IsAboutMoney)
{
    /// <summary>A name that is the same in every run.</summary>
    public string Name => $"{Kind} {Number}";

    public static List<SeenButton> FindAll()
    {
        var found = new List<SeenButton>();
        var counts = new Dictionary<string, int>();
        foreach (var element in Stage.Elements)
        {
            if (element is not Pressable { Alive: true, Object.ActiveInTree: true } button) continue;
            var panel = PanelOf(button);
            var kind = $"{panel.Name}/{button.GetType().Name}";
            var number = counts[kind] = counts.GetValueOrDefault(kind) + 1;
            if (IsInReach(button)) found.Add(new SeenButton(kind, number, button, IsShop(panel) || IsShop(button.GetType())));
        }

        return found;
    }

    public static bool IsInReach(Pressable button)
    {
        if (!button.Object.ActiveInTree) return false;
        var place = Hands.MiddleOf(button);
        if (place.X < 0 || place.Y < 0 || place.X >= Screen.Width || place.Y >= Screen.Height) return false;
        return Stage.ElementAt(place / Canvas.PixelsPerUnit)?.Object.GetAbove<Pressable>() == button;
    }

    /// <summary>The type of the nearest parent that belongs to the game.</summary>
    private static Type PanelOf(Element button)
    {
        var panel = button.Parent ?? button;
        while (panel.Parent != null && panel.GetType().Assembly == typeof(Element).Assembly) panel = panel.Parent;
        return panel.GetType();
    }

    private static bool IsShop(Type type) =>
        type.Namespace is { } place && (place.StartsWith("Duneshift.Game.Store", StringComparison.Ordinal)
            || place.StartsWith("Duneshift.Game.Progression", StringComparison.Ordinal)
            || place.StartsWith("Duneshift.Game.Customization", StringComparison.Ordinal));
}
