/*
 * Works out which cars can have which skin and finds skins by name, by index or by car. The
 * constructor takes the loaded skin table and VehicleRepository's car list, indexes the skins and
 * expands each filter into Filtered. GetSkinsForCar reads that result, so changing a Filter later
 * has no effect on it.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Catalogues;

/// <summary>All skins, and the cars that can have them.</summary>
public sealed class SkinManager
{
    private static readonly OnePerRun<SkinManager> m_Instance =
        new(() => new SkinManager(DataAssets.Load<SkinLibrary>("SkinLibrary"), VehicleRepository.Instance.CarList));

    private readonly Dictionary<string, SkinInfo> m_Skins = [];

    internal SkinManager(SkinLibrary? library, IReadOnlyList<CarRepoItem> cars)
    {
        // Without a library, Skins and AlphaTexture stay null, GetSkinIndex returns -1 and
        // GetSkinsForCar adds nothing.
        if (library == null) return;
        Skins = library.Skins;
        AlphaTexture = Texture.FromPixels("alpha", 1, 1, new byte[4]);
        foreach (var skin in library.Skins)
        {
            // The first skin with a name wins. A duplicate stays in Skins, but its filter isn't
            // applied, so GetSkinsForCar doesn't offer it.
            if (!m_Skins.TryAdd(skin.Name, skin)) Log.Error($"DUPLICATE SKIN ENTRY! {skin.Name}");
            else ApplyFilter(skin, cars);
        }
    }

    public static SkinManager Instance => m_Instance.Value;

    public List<SkinInfo>? Skins { get; }

    /// <summary>Fully transparent, for cars without a skin.</summary>
    public Texture? AlphaTexture { get; }

    /// <summary>Makes sure that the catalogue exists.</summary>
    public void Initialize() { }

    public SkinInfo? GetSkinInfo(string? skin) => skin == null ? null : m_Skins.GetValueOrDefault(skin);

    public int GetSkinIndex(string skinName) => Skins?.FindIndex(skin => skin.Name == skinName) ?? -1;

    /// <summary>Adds all skins that the car can have to the list.</summary>
    public void GetSkinsForCar(string car, List<SkinInfo>? list) =>
        list?.AddRange(Skins?.Where(skin => skin.Filtered.Contains(car)) ?? []);

    private static void ApplyFilter(SkinInfo skin, IReadOnlyList<CarRepoItem> cars)
    {
        skin.Filtered.Clear();
        // The star is expanded before the loop, so an exclusion works on either side of it: with
        // the cars A, B and C, both "*,!B" and "!B,*" give A and C. Names aren't trimmed, so a
        // space after a comma counts as part of the name.
        if (skin.Filter.Contains('*')) skin.Filtered.AddRange(cars.Select(car => car.CarName));
        foreach (var piece in skin.Filter.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece == "*") continue;
            if (piece.StartsWith('!')) skin.Filtered.Remove(piece[1..]);
            else if (!skin.Filtered.Contains(piece)) skin.Filtered.Add(piece);
        }
    }
}
