using System.Reflection;
using System.Text.Json;

namespace Duneshift.Contract;

/// <summary>Checks that records are complete.</summary>
internal static class Whole<T>
{
    private static readonly PropertyInfo[] m_Needed = Array.FindAll(typeof(T).GetProperties(), property =>
        !property.PropertyType.IsValueType && new NullabilityInfoContext().Create(property).ReadState == NullabilityState.NotNull);

    /// <summary>Refuses records with missing values, which are as invalid as values of the wrong type.</summary>
    public static T Check(T? record)
    {
        if (record == null) throw new JsonException($"null is no {typeof(T).Name}");
        return Array.Find(m_Needed, property => property.GetValue(record) == null) is { } missing
            ? throw new JsonException(missing.Name + " is missing")
            : record;
    }
}
