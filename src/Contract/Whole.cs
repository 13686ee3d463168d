using System.Reflection;
using System.Text.Json;

namespace Duneshift.Contract;

/// <summary>Tells records that lack something from whole ones.</summary>
internal static class Whole<T>
{
    private static readonly PropertyInfo[] m_Needed = Array.FindAll(typeof(T).GetProperties(), property =>
        !property.PropertyType.IsValueType && new NullabilityInfoContext().Create(property).ReadState == NullabilityState.NotNull);

    /// <summary>The lack of a value that can't be null is as bad as one of the wrong kind.</summary>
    public static T Check(T? record)
    {
        if (record == null) throw new JsonException($"null is no {typeof(T).Name}");
        return Array.Find(m_Needed, property => property.GetValue(record) == null) is { } missing
            ? throw new JsonException(missing.Name + " is missing")
            : record;
    }
}
