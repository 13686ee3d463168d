using System.Text.Json.Nodes;

namespace Duneshift.Benchmarks.Driving;

/// <summary>
/// The figures that each car reaches on an empty plain, without and with all upgrades, compared with those in the table.
/// </summary>
internal static class CatalogueFigures
{
    /// <summary>Long enough for the slowest car to stop gaining.</summary>
    private const float Seconds = 90;

    public static void Measure(Report report)
    {
        foreach (var car in CatalogueCars.All)
        {
            var drive = new TestDrive((string)car["CarName"]!);
            Measure(report, car, drive, 0, "");
            Measure(report, car, drive, (int)car["CustomData"]!["MAXUPGRADES"]!, ", all upgrades");
        }
    }

    private static void Measure(Report report, JsonObject car, TestDrive drive, int level, string state)
    {
        var (name, drivetrain) = ((string)car["CarName"]!, drive.Drivetrain);
        drivetrain.UpgradeTopSpeed(level);
        drivetrain.UpgradeHandling(level);
        drivetrain.UpgradeBraking(level);
        drivetrain.UpgradeNitro(level);
        drivetrain.UpgradeAcceleration(level);
        drive.Drive(Seconds, driven => driven.TakeInputThrottle());

        // The table's figures are rounded.
        report.Figure($"{name}{state}: top speed", drive.Car.ForwardSpeedKmh, "km/h", Promised("TopSpeedKmh") - 1, atLeast: true);
        report.Figure($"{name}{state}: overall score", 100 * drivetrain.GetOverallScore(-1), "", Promised("OverallScore") - 1, atLeast: true);
        report.Figure($"{name}{state}: 0 to 100 km/h", drivetrain.SimulateAccelleration(), "s", Promised("ZeroToHundred") + 0.1);

        double Promised(string figure) => (double)car["Measured"]![figure]![level == 0 ? 0 : 1]!;
    }
}
