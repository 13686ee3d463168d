using System.Globalization;
using System.Text.Json.Nodes;
using Duneshift.Content.Catalogues;

namespace Duneshift.Content.Cars;

/// <summary>What the table of cars says about one of them.</summary>
internal sealed record CarFigures(string CarName, JsonObject CustomData)
{
    private static readonly Lazy<CarFigures[]> m_All = new(() => Table.Read<CarFigures>("Catalogues/cars.json", "Cars"));

    public static CarFigures Of(string car) => m_All.Value.First(figures => figures.CarName == car);

    public string Color => CustomData["COLOR"]!.GetValue<string>();

    /// <summary>Without upgrades.</summary>
    public float TopSpeedKmh => Number("DR") * Number("MAXRPM") / 60 / Numbers("GEARR")[^1] * 3.6f;

    public float Number(string key) => CustomData[key]!.GetValue<float>();

    /// <summary>The gears, first gear first.</summary>
    public float[] Numbers(string key) =>
        [.. CustomData[key]!.GetValue<string>().Split(';').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
}
