using System.Globalization;
using System.Text.Json.Nodes;
using Duneshift.Content.Catalogues;

namespace Duneshift.Content.Cars;

/// <summary>
/// The values that a car's model needs from the table of cars. The price isn't among them, so that a new price doesn't rebuild
/// any car.
/// </summary>
internal sealed record CarFigures(
    string CarName,
    string Color,
    float HandlingFactor,
    float BaseSpeedMs,
    float AccelerationRpmPerSecond,
    float BaseRpm,
    float DeaccelerationBrakeMs,
    float DeaccelerationResistanceMs,
    float ShiftUpAccelerationWaitDuration,
    float MaxRpm,
    float MaxRpmHard,
    float ShiftUpRpm,
    float ShiftDownRpm,
    float DiffRatio,
    float NitroCapacity,
    float[] GearRatios,
    float[] GearPowers,
    float MostUpgrades)
{
    /// <summary>Without upgrades.</summary>
    public float TopSpeedKmh => DiffRatio * MaxRpm / 60 / GearRatios[^1] * 3.6f;

    /// <summary>With nitro, which adds a tenth, and all upgrades, each of which takes 0.045 off the last gear.</summary>
    public float MostSpeedKmh => TopSpeedKmh * 1.1f * GearRatios[^1] / (GearRatios[^1] - 0.045f * MostUpgrades);

    public static Dictionary<string, CarFigures> Read() =>
        Table.Read("Catalogues/cars.json")["Cars"]!.AsArray().Select(row => Read(row!)).ToDictionary(figures => figures.CarName);

    private static CarFigures Read(JsonNode row)
    {
        var data = row["CustomData"]!;
        return new CarFigures(
            (string)row["CarName"]!, (string)data["COLOR"]!, Number("HF"), Number("BS"), Number("ACC"), Number("BRPM"), Number("DEACCBR"),
            Number("DEACCRE"), Number("SUPW"), Number("MAXRPM"), Number("MAXRPMH"), Number("SUPR"), Number("SDOR"), Number("DR"), Number("NI"),
            Gears("GEARR"), Gears("GEARP"), Number("MAXUPGRADES"));

        float Number(string key) => (float)data[key]!;

        float[] Gears(string key) => [.. ((string)data[key]!).Split(';').Select(gear => float.Parse(gear, CultureInfo.InvariantCulture))];
    }
}
