using System.Reflection;

namespace Duneshift.Engine.Drawing;

/// <summary>A sky as a material, so that maps can carry skies and swap them by name: one value for each member of <see cref="Surroundings"/>.</summary>
public static class SkyMaterial
{
    public const string Shader = "Sky";

    private static readonly PropertyInfo[] m_Members =
        [.. typeof(Surroundings).GetProperties(BindingFlags.Instance | BindingFlags.Public).Where(member => member.CanWrite)];

    public static void Write(Material material, Surroundings air)
    {
        foreach (var member in m_Members)
        {
            if (member.GetValue(air) is Vector3 color) material.Set(member.Name, new Vector4(color, 0));
            else if (member.GetValue(air) is float number) material.Set(member.Name, number);
        }
    }

    /// <summary>Values that the material lacks keep their defaults.</summary>
    public static Surroundings Read(Material material)
    {
        var air = new Surroundings();
        foreach (var member in m_Members)
        {
            if (!material.Values.TryGetValue(member.Name, out var value)) continue;
            if (member.PropertyType == typeof(Vector3)) member.SetValue(air, new Vector3(value.X, value.Y, value.Z));
            else if (member.PropertyType == typeof(float)) member.SetValue(air, value.X);
        }

        return air;
    }
}
