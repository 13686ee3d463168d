/*
 * Carries a car's name, paint, skin and upgrade levels from one game to the other and turns them
 * into scores. Parse builds the model from JSON and bounds text lengths and levels, but accepts a
 * name that the catalogue may not know. GetVehicleStatScores looks that name up only when the
 * scores are wanted, and Of then picks one of them by upgrade type.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Online;

/// <summary>A player's car as the opponent sees it.</summary>
public sealed class MatchmakingCustomDataModel
{
    private const int LongestName = 64;
    private const int HighestLevel = 10;

    public OwnedVehicle VehicleData { get; set; } = new(Registry.FirstCar);

    /// <summary>Each from 0 to 1.</summary>
    public VehicleStatScores GetVehicleStatScores()
    {
        // A car that isn't in the catalogue scores 0 in everything, because default leaves each
        // float at zero.
        if (OnlineServicePF.GetCatalogItem(VehicleData.Name) is not { } item) return default;
        return new VehicleStatScores(
            item.GetOverallScore(VehicleData), item.GetTopSpeedScore(VehicleData.LevelSpeed), item.GetBrakingScore(VehicleData.LevelBrake),
            item.GetHandlingScore(VehicleData.LevelHandling), item.GetNitroScore(VehicleData.LevelNitro),
            item.GetAccelerationScore(VehicleData.LevelAcceleration));
    }

    /// <summary>Reads what another player's game wrote; null when there is no car in it.</summary>
    internal static MatchmakingCustomDataModel? Parse(JsonNode? json)
    {
        // The object test has to come first, since Text reads from car. A missing, empty or
        // overlong name rejects the whole car, while other bad values only lose themselves.
        if ((json as JsonObject)?[nameof(VehicleData)] is not JsonObject car || Text("Name") is not { Length: > 0 } name) return null;
        return new MatchmakingCustomDataModel
        {
            VehicleData = new OwnedVehicle(name)
            {
                Color = Text("Color"),
                Skin = Text("Skin"),
                LevelSpeed = Level("LevelSpeed"),
                LevelBrake = Level("LevelBrake"),
                LevelHandling = Level("LevelHandling"),
                LevelNitro = Level("LevelNitro"),
                LevelAcceleration = Level("LevelAcceleration"),
            },
        };

        // Overlong text is dropped whole, not cut: 64 characters pass, 65 give null.
        string? Text(string key) => car[key].AsText() is { Length: <= LongestName } text ? text : null;

        // A level of 14 becomes 10, and -3 or a missing one becomes 0.
        int Level(string key) => Math.Clamp(car[key].AsInt() ?? 0, 0, HighestLevel);
    }

    public readonly record struct VehicleStatScores(float ScoreOverall, float ScoreSpeed, float ScoreBrake, float ScoreHandling,
        float ScoreNitro, float ScoreAcceleration)
    {
        /// <summary>
        /// Acceleration has no arm of its own, so a new upgrade type would silently get its score
        /// too.
        /// </summary>
        public float Of(UpgradeManager.EnUpgradeType stat) => stat switch
        {
            UpgradeManager.EnUpgradeType.Speed => ScoreSpeed,
            UpgradeManager.EnUpgradeType.Handling => ScoreHandling,
            UpgradeManager.EnUpgradeType.Braking => ScoreBrake,
            UpgradeManager.EnUpgradeType.Nitro => ScoreNitro,
            _ => ScoreAcceleration,
        };
    }
}
