using Duneshift.Engine.Storage;

namespace Duneshift.Game.Core.State;

/// <summary>A buffered setting that belongs to the player's account, of which there is another one on each server.</summary>
internal sealed class BufferedAccountSetting<T>(string key, StoredForm<T> form) : BufferedSetting<T>(key, form), IBufferedSetting
{
    protected override string Key => Registry.KeyHere(base.Key);

    public void ForgetAccount()
    {
        Preferences.Erase(Key);
        Forget();
    }
}
