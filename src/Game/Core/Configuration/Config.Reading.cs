/*
 * Copies the values of the remote document into the fields of Config, at each Loaded event and
 * also from the constructor if a document is already there. ReadConfigValues goes through the
 * plain numbers, the matchmaking list, the JSON records and the store id, and stores each value as
 * soon as it is read. A JsonException that reaches it therefore leaves the values before the fault
 * updated and those after it as they were.
 */
using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.Configuration;

public sealed partial class Config
{
    /// <summary>Whole numbers with their smallest valid value, in the order in which they are read.</summary>
    private static readonly (string Key, int Least)[] m_WholeNumbers =
    [
        ("interstitialInterval", 0), ("minFuelOfferAmount", 0), ("maxFuelOfferAmount", 0), ("endlessMinCrashInfo", 0),
        ("RaceFinishedAdDelay", -1), ("BotFallbackSeconds", 1), ("CrashSpeedDiffKmh", 0), ("CrashImpulseX", 0),
        ("CrashImpulseZ", 0), ("CrashImpulseXMulti", 0), ("CrashImpulseZMulti", 0), ("iOSFarClip", 0), ("AndroidFarClip", 0),
        ("iOSAdsDisabled", 0), ("AndroidAdsDisabled", 0), ("BetSystemActive", 0), ("AndroidGhostingActive", 0),
        ("SoftTutorialActive", 0), ("SoftTutorialGameMode", 0), ("ConnectionCheckActive", 0), ("TutorialActive", 0),
        ("CamNoiseActive", 0), ("FacebookLogin", 0), ("MultiplayerFirst", 0), ("AndroidFogActiveFarClip", int.MinValue),
    ];

    private static readonly string[] m_Fractions = ["MinGhostDistance", "MaxGhostDistance", "MatchLoadDelaySeconds"];

    public static bool StringIsValid(string? str, string invalidCondition = Invalid) =>
        !string.IsNullOrEmpty(str) && str != invalidCondition;

    private void ReadConfigValues()
    {
        try
        {
            // A number that is missing or too small leaves the entry from an earlier reading in
            // place. For example, a BotFallbackSeconds of 0 is below its least value of 1 and is
            // skipped, while RaceFinishedAdDelay may be -1.
            foreach (var (key, least) in m_WholeNumbers)
                if (RemoteConfiguration.GetInt(key) is { } number && number >= least) m_Numbers[key] = number;
            // The pattern also rejects null and NaN, so neither gets into m_Numbers.
            foreach (var key in m_Fractions)
                if (RemoteConfiguration.GetFloat(key) is > -1 and var number) m_Numbers[key] = number;
            if (RemoteConfiguration.GetText("matchMakingSeconds") is { } seconds && StringIsValid(seconds))
                m_MatchMakingSeconds = ParseMatchmakingSeconds(seconds);

            // A record that can't be read ends the reading, except for these two.
            m_MapData = Read("MAPS", m_MapData);
            m_GameModeData = Read("GameMode", m_GameModeData);
            m_ClaimXData = Read("claimXData", m_ClaimXData);
            m_BetTakebackData = Read("BetTakebackData", m_BetTakebackData);
            // A fault in the bots' record is caught inside ReadTolerantly, so the records below
            // are still read. Both lists need an entry because GetBotSetting clamps its index to
            // Count - 1: for an empty list that is -1, below the minimum of 0, and Math.Clamp
            // would throw.
            m_BotSettings = ReadTolerantly("BotRemoteParams", m_BotSettings, bots =>
                bots is { LandingPlayerSettings.Count: > 0, MatchmakingFallbackSettings.Count: > 0 });
            m_TrafficDensitySettings = ReadTolerantly("TrafficDensitySettings", m_TrafficDensitySettings, _ => true);

            // The JSON text "null" yields a null record without an exception. The fallback keeps
            // this field and the five below from becoming null, since their getters promise a
            // value; the nullable records above do take the null.
            m_CarResistance = Read("CarResistance", m_CarResistance) ?? m_CarResistance;
            m_CamShakeSettings = Read("CamShakeSettings", m_CamShakeSettings) ?? m_CamShakeSettings;
            m_EndlessTrafficSettings = Read("EndlessTrafficSettings", m_EndlessTrafficSettings) ?? m_EndlessTrafficSettings;
            m_NitroSettings = Read("NitroSettings", m_NitroSettings) ?? m_NitroSettings;
            m_SuperCarSettings = Read("SuperCarSettings", m_SuperCarSettings) ?? m_SuperCarSettings;
            m_DrivingSettings = Read("DrivingSettings", m_DrivingSettings) ?? m_DrivingSettings;
            if (RemoteConfiguration.GetText("storeId") is { } storeId && StringIsValid(storeId)) m_StoreId = storeId;
            // Reached only if no record threw. A later reading that fails doesn't set it back to
            // false.
            RemoteConfigInited = true;
        }
        catch (JsonException fault)
        {
            Log.Error(
                $"Config ReadConfigValues General with exception: {fault.Message} --- innerexception: {fault.InnerException}");
        }

        OnRemoteConfigInited?.Invoke();
    }

    /// <summary>
    /// A missing, empty or "_Invalid_" text gives back the current record, while malformed JSON
    /// throws to the caller. A record that is read replaces the current one as a whole; nothing is
    /// merged.
    /// </summary>
    private static T? Read<T>(string key, T? current) where T : class =>
        RemoteConfiguration.GetText(key) is { } text && StringIsValid(text)
            ? JsonSerializer.Deserialize<T>(text, PackJson.Options)
            : current;

    /// <summary>
    /// Catches the fault itself so that ReadConfigValues can go on with the next record. A null
    /// record, or one that isUsable refuses, also leaves the current one in place.
    /// </summary>
    private static T ReadTolerantly<T>(string key, T current, Predicate<T> isUsable) where T : class
    {
        try
        {
            return Read(key, current) is { } record && isUsable(record) ? record : current;
        }
        catch (JsonException fault)
        {
            Log.Error($"The remote value {key} cannot be read: {fault.Message}");
            return current;
        }
    }
}
