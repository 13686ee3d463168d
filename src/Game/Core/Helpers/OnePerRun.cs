using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.Helpers;

/// <summary>An object of which a run has one: made at its first use, and anew in the next run.</summary>
public sealed class OnePerRun<T> where T : class
{
    private readonly Func<T> m_Create;
    private readonly Action<T>? m_Begin;
    private T? m_Value;

    /// <param name="begin">Lets it begin its work, in which others may ask for it already.</param>
    public OnePerRun(Func<T> create, Action<T>? begin = null)
    {
        (m_Create, m_Begin) = (create, begin);
        HostReset.Register(() => m_Value = null);
    }

    public T Value
    {
        get
        {
            if (m_Value != null) return m_Value;
            m_Value = m_Create();
            m_Begin?.Invoke(m_Value);
            return m_Value;
        }
    }
}
