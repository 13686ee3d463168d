namespace Duneshift.Game.Core.State;

/// <summary>What is saved, and forgotten, together.</summary>
internal interface IHeldSetting
{
    static readonly List<IHeldSetting> All = [];

    void Save();

    void Forget();
}
