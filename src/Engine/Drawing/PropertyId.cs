namespace Duneshift.Engine.Drawing;

/// <summary>The name of a material property as a number, so that no strings are compared while drawing.</summary>
public readonly record struct PropertyId
{
    private static readonly Dictionary<string, int> m_Numbers = [];
    private static readonly List<string> m_Names = [];

    private PropertyId(int number) => Number = number;

    public int Number { get; }

    public string Name
    {
        get
        {
            lock (m_Numbers) return m_Names[Number];
        }
    }

    public static implicit operator PropertyId(string name)
    {
        lock (m_Numbers)
        {
            if (m_Numbers.TryGetValue(name, out var number)) return new PropertyId(number);
            m_Names.Add(name);
            m_Numbers[name] = m_Names.Count - 1;
            return new PropertyId(m_Names.Count - 1);
        }
    }

    public override string ToString() => Name;
}
