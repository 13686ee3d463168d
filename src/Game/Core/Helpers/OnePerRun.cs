using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.Helpers;

/// <summary>An object with one instance per run of the game, made at its first use. The next run makes a new one.</summary>
public sealed class OnePerRun<T> where T : class
{
    private readonly Func<T> m_Create;
    private readonly Action<T>? m_Begin;
    private T? m_Value;

    /// <param name="begin">Called once <see cref="Value"/> is set, for work that uses it.</param>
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
