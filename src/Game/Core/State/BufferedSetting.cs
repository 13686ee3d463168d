using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Core.State;

/// <summary>A setting that is kept in memory until all settings of this kind are saved together.</summary>
internal class BufferedSetting<T> : Setting<T>, IBufferedSetting
{
    private bool m_IsRead;
    private T m_Value = default!;

    /// <summary>
    /// The value's text as it was read or saved last. The preferences may have found a newer one since, which mustn't be replaced unless
    /// the value has changed.
    /// </summary>
    private string? m_Stored;

    public BufferedSetting(string key, StoredForm<T> form) : base(key, form)
    {
        IBufferedSetting.All.Add(this);
        HostReset.Register(Forget);
    }

    public override T Value
    {
        get
        {
            if (!m_IsRead) (m_Stored, Value) = (Preferences.GetText(Key), Read());
            return m_Value;
        }
        set => (m_Value, m_IsRead) = (value, true);
    }

    public void Save()
    {
        var text = TextOf(Value);
        if (text != m_Stored) Preferences.Set(Key, text);
        m_Stored = text;
    }

    public void Forget() => (m_IsRead, m_Stored) = (false, null);
}
