using System.Globalization;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Hosting;

/// <summary>Position and size of the window as the player left it, in the window system's units.</summary>
internal readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximized)
{
    private const string Key = "WindowPlace";

    public static WindowPlace? Load()
    {
        var numbers = Preferences.GetText(Key).Split(' ');
        var place = new int[4];
        if (numbers.Length != 5) return null;
        for (var i = 0; i < place.Length; i++)
            if (!int.TryParse(numbers[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out place[i])) return null;
        return place is [_, _, > 0, > 0] ? new WindowPlace(place[0], place[1], place[2], place[3], numbers[4] == "max") : null;
    }

    public void Save()
    {
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {(IsMaximized ? "max" : "free")}"));
        Preferences.Flush();
    }
}
