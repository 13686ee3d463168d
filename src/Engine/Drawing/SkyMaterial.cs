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
        foreach (var member in m_Members)
        {
            if (!material.Values.TryGetValue(member.Name, out var value)) continue;
            if (member.PropertyType == typeof(Vector3)) member.SetValue(air, Color(value));
            else if (member.PropertyType == typeof(float)) member.SetValue(air, value.X);
            else if (member.PropertyType == typeof(bool)) member.SetValue(air, value.X > 0);
            else if (member.PropertyType == typeof(Skyline)) member.SetValue(air, (Skyline)value.X);
        }

        if (!material.Values.TryGetValue(LampPlaces, out var places)) return air;
        var light = material.Color(LampLight);
        air.Lamps = new LampRows(places.X, places.Y, places.Z, places.W, Color(light))
        {
            HasLeft = ((int)light.W & 1) != 0, HasRight = ((int)light.W & 2) != 0,
        };
        return air;
    }

    private static Vector3 Color(Vector4 value) => new(value.X, value.Y, value.Z);
}
