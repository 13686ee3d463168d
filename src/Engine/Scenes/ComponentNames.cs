using System.Reflection;

namespace Duneshift.Engine.Scenes;

/// <summary>Finds component classes by the names that pack files use.</summary>
public static class ComponentNames
{
    private static readonly Dictionary<string, Type> m_Types = [];

    static ComponentNames() => Register(typeof(ComponentNames).Assembly);

    /// <summary>Makes every component class of an assembly known under its own name.</summary>
    public static void Register(Assembly assembly)
    {
        lock (m_Types)
            foreach (var type in assembly.GetTypes())
                if (type is { IsAbstract: false } && type.IsSubclassOf(typeof(Component))) m_Types[type.Name] = type;
    }

    public static Type? Find(string name)
    {
        lock (m_Types) return m_Types.GetValueOrDefault(name);
    }
}
