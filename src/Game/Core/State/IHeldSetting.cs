namespace Duneshift.Game.Core.State;

/// <summary>The settings that are saved together.</summary>
internal interface IHeldSetting
{
    static readonly List<IHeldSetting> All = [];

    void Save();

    void Forget();
}
