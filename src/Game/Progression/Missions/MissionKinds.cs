namespace Duneshift.Game.Progression;

/// <summary>Finds the kinds of missions by their names, which are those of their classes.</summary>
public static class MissionKinds
{
    private static readonly Dictionary<string, Type> m_Kinds = typeof(MissionLevel).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(MissionLevel)) && !type.IsAbstract)
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .ToDictionary(type => type.Name);

    public static IReadOnlyCollection<Type> All => m_Kinds.Values;

    public static Type? Find(string name) => m_Kinds.GetValueOrDefault(name);

    public static MissionLevel Create(Type kind) => (MissionLevel)Activator.CreateInstance(kind)!;
}
