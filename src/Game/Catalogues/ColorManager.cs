/*
 * Serves the loaded paints by name through a dictionary and by position through the list, which
 * stays null when no library was loaded.
 */
using Duneshift.Engine;

namespace Duneshift.Game.Catalogues;

/// <summary>All paints.</summary>
public sealed class ColorManager
{
    private static readonly OnePerRun<ColorManager> m_Instance =
        new(() => new ColorManager(DataAssets.Load<ColorLibrary>("ColorLibrary")));

    private readonly Dictionary<string, ColorInfo> m_Colors = [];

    internal ColorManager(ColorLibrary? library)
    {
        Colors = library?.Colors;
        // Of two paints with the same name, the first is found by name; the second stays in
        // Colors.
        foreach (var color in Colors ?? [])
            if (!m_Colors.TryAdd(color.Name, color)) Log.Error($"DUPLICATE COLOR ENTRY! {color.Name}");
    }

    public static ColorManager Instance => m_Instance.Value;

    public List<ColorInfo>? Colors { get; }

    /// <summary>Makes sure that the catalogue exists.</summary>
    public void Initialize() { }

    public ColorInfo? GetColorInfo(string? color) => color == null ? null : m_Colors.GetValueOrDefault(color);

    public Color GetColor(string color) => GetColorInfo(color)?.MainColor ?? Color.White;

    /// <summary>
    /// -1 stands for an unknown name as well as for a missing list.
    /// </summary>
    public int GetColorIndex(string colorName) => Colors?.FindIndex(color => color.Name == colorName) ?? -1;
}
