namespace Duneshift.Game.Core.State;

/// <summary>The settings that are saved together.</summary>
internal interface IBufferedSetting
{
    static readonly List<IBufferedSetting> All = [];

    void Save();

    void Forget();
}
