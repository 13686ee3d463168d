using System.Reflection;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// Stores a sky as a material, so that maps can contain skies and change them by name. Each value has the name of the <see
/// cref="Surroundings"/> property that it sets.
/// </summary>
public static class SkyMaterial
{
    public const string Shader = "Sky";

    private const string LampPlaces = "LampPlaces";
    private const string LampLight = "LampLight";

    private static readonly PropertyInfo[] m_Members =
        [.. typeof(Surroundings).GetProperties(BindingFlags.Instance | BindingFlags.Public).Where(member => member.CanWrite)];

    /// <summary>
    /// Delegates, because .NET compiles calls by reflection when they are repeated, which would be in the middle of a race.
    /// </summary>
    private static readonly (string Name, Action<Surroundings, Vector4> Set)[] m_Setters =
        [.. from member in m_Members let set = SetterOf(member) where set != null select (member.Name, set)];

    public static void Write(Material material, Surroundings air)
    {
        foreach (var member in m_Members)
        {
            var value = member.GetValue(air);
            if (value is Vector3 color) material.Set(member.Name, new Vector4(color, 0));
            else if (value is float number) material.Set(member.Name, number);
            else if (value is bool isSo) material.Set(member.Name, isSo ? 1 : 0);
            else if (value is Skyline skyline) material.Set(member.Name, (int)skyline);
        }

        if (air.Lamps is not { } lamps) return;
        material.Set(LampPlaces, new Vector4(lamps.Spacing, lamps.Left, lamps.Right, lamps.Height));
        material.Set(LampLight, new Vector4(lamps.Light, (lamps.HasLeft ? 1 : 0) + (lamps.HasRight ? 2 : 0)));
    }

    /// <summary>Properties that the material doesn't have keep their defaults.</summary>
    public static Surroundings Read(Material material)
    {
        var air = new Surroundings();
        foreach (var (name, set) in m_Setters)
            if (material.Values.TryGetValue(name, out var value)) set(air, value);

        if (!material.Values.TryGetValue(LampPlaces, out var places)) return air;
        var light = material.Color(LampLight);
        air.Lamps = new LampRows(places.X, places.Y, places.Z, places.W, Color(light))
        {
            HasLeft = ((int)light.W & 1) != 0, HasRight = ((int)light.W & 2) != 0,
        };
        return air;
    }

    private static Action<Surroundings, Vector4>? SetterOf(PropertyInfo member)
    {
        if (member.PropertyType == typeof(Vector3)) return Setter(member, Color);
        if (member.PropertyType == typeof(float)) return Setter(member, value => value.X);
        if (member.PropertyType == typeof(bool)) return Setter(member, value => value.X > 0);
        return member.PropertyType == typeof(Skyline) ? Setter(member, value => (Skyline)value.X) : null;
    }

    private static Action<Surroundings, Vector4> Setter<T>(PropertyInfo member, Func<Vector4, T> read)
    {
        var set = member.SetMethod!.CreateDelegate<Action<Surroundings, T>>();
        return (air, value) => set(air, read(value));
    }

    private static Vector3 Color(Vector4 value) => new(value.X, value.Y, value.Z);
}
