using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Core.State;

/// <summary>A value stored on the device, with its key, default and format, and events for changes.</summary>
public class Setting<T>
{
    private readonly string m_Key;
    private readonly StoredForm<T> m_Form;
    private readonly bool m_Flushes;

    /// <param name="flushes">Whether it is written to the disk as soon as it is set.</param>
    public Setting(string key, StoredForm<T> form, bool flushes = false)
    {
        (m_Key, m_Form, m_Flushes) = (key, form, flushes);
        HostReset.Register(() => (Changed, Chosen) = (null, null));
    }

    /// <summary>Raised when the player chose another value.</summary>
    public event Action? Changed;

    /// <summary>Raised whenever the player chose, even the same value again.</summary>
    public event Action? Chosen;

    public virtual T Value
    {
        get => Read();
        set
        {
            Preferences.Set(Key, TextOf(value));
            if (m_Flushes) Preferences.Flush();
        }
    }

    /// <summary>Sets the player's choice and writes it to the disk, so that it holds even if the game is killed.</summary>
    public void Choose(T value)
    {
        var isNew = !Equals(Value, value);
        Value = value;
        Registry.Save();
        if (isNew) Guard.Tell(Key, Changed);
        Guard.Tell(Key, Chosen);
    }

    protected virtual string Key => m_Key;

    protected T Read() => m_Form.Read(Preferences.GetText(Key));

    protected string TextOf(T value) => m_Form.Write(value);
}
