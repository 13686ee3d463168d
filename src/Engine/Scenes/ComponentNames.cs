using System.Reflection;

namespace Duneshift.Engine.Scenes;

/// <summary>Finds the program's component classes by the names that pack files use.</summary>
public static class ComponentNames
{
    private static readonly Dictionary<string, Type> m_Types = [];
    private static readonly HashSet<Assembly> m_Known = [];

    public static Type? Find(string name)
    {
        lock (m_Types)
        {
            if (!m_Types.ContainsKey(name)) LearnAssemblies();
            return m_Types.GetValueOrDefault(name);
        }
    }

    /// <summary>Adds the components of assemblies that were loaded since the last call.</summary>
    private static void LearnAssemblies()
    {
        var engine = typeof(ComponentNames).Assembly;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!m_Known.Add(assembly)) continue;
            if (assembly != engine && assembly.GetReferencedAssemblies().All(other => other.Name != engine.GetName().Name)) continue;
            foreach (var type in assembly.GetTypes())
                if (type is { IsAbstract: false } && type.IsSubclassOf(typeof(Component))) m_Types[type.Name] = type;
        }
    }
}
