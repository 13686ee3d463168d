using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.State;

/// <summary>A setting that is kept in memory until all settings of this kind are saved together.</summary>
internal class BufferedSetting<T> : Setting<T>, IBufferedSetting
{
    private bool m_IsRead;
    private T m_Value = default!;

    public BufferedSetting(string key, StoredForm<T> form) : base(key, form)
    {
        IBufferedSetting.All.Add(this);
        HostReset.Register(Forget);
    }

    public override T Value
    {
        get
        {
            if (!m_IsRead) Value = Read();
            return m_Value;
        }
        set => (m_Value, m_IsRead) = (value, true);
    }

    public void Save() => Write(Value);

    public void Forget() => m_IsRead = false;
}
