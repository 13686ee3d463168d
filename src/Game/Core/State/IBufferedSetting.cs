namespace Duneshift.Game.Core.State;

/// <summary>The settings that are saved together.</summary>
internal interface IBufferedSetting
{
    static readonly List<IBufferedSetting> All = [];

    void Save();

    void Forget();

    /// <summary>Deletes the value from the device if it belongs to the player's account.</summary>
    void ForgetAccount() { }
}
