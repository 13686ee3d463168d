namespace Duneshift.Game.Core.State;

/// <summary>A setting that belongs to the player's account, of which there is another one on each server.</summary>
internal sealed class AccountSetting<T>(string key, StoredForm<T> form) : Setting<T>(key, form)
{
    protected override string Key => Registry.KeyHere(base.Key);
}
