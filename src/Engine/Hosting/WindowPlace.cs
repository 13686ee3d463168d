using System.Globalization;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Hosting;

/// <summary>Position and size of the window as the player left it, in the window system's units.</summary>
internal readonly record struct WindowPlace(int X, int Y, int Width, int Height, WindowShape Shape)
{
    private const string Key = "WindowPlace";

    public static WindowPlace? Load()
    {
        var numbers = Preferences.GetText(Key).Split(' ');
        var place = new int[4];
        if (numbers.Length != 5) return null;
        for (var i = 0; i < place.Length; i++)
            if (!int.TryParse(numbers[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out place[i])) return null;
        var shape = numbers[4] switch { "max" => WindowShape.Maximized, "full" => WindowShape.FullScreen, _ => WindowShape.Free };
        return place is [_, _, > 0, > 0] ? new WindowPlace(place[0], place[1], place[2], place[3], shape) : null;
    }

    public void Save()
    {
        var shape = Shape switch { WindowShape.Maximized => "max", WindowShape.FullScreen => "full", _ => "free" };
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {shape}"));
        Preferences.Flush();
    }
}
