/*
 * Lists the data members of a type by reflection and copies their values when a template is
 * cloned. Of finds and caches the members; CopyValue picks the way to copy by the value's runtime
 * type and calls itself for the contents of lists, arrays and records. Delegates become null in
 * the copy. Both caches are guarded by the lock on m_Members.
 */
using System.Collections;
using System.Reflection;

namespace Duneshift.Engine.Scenes;

/// <summary>The public fields and read/write properties that make up a component's template data.</summary>
public static class ComponentData
{
    private static readonly Dictionary<Type, DataMember[]> m_Members = [];
    /// <summary>
    /// Results of RefersToObjects per class. It has no lock of its own, so touch it only while
    /// holding the one on m_Members.
    /// </summary>
    private static readonly Dictionary<Type, bool> m_Referring = [];

    /// <summary>Cached per type. Thread-safe, because packs are loaded on worker threads.</summary>
    public static IReadOnlyList<DataMember> Of(Type type)
    {
        lock (m_Members)
        {
            if (m_Members.TryGetValue(type, out var known)) return known;
            var members = new List<DataMember>();
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
                if (!field.IsInitOnly) members.Add(new DataMember(field.Name, field.FieldType, field.GetValue, field.SetValue));
            foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
                if (property is { CanRead: true, CanWrite: true, SetMethod.IsPublic: true }
                    && property.GetIndexParameters().Length == 0
                    && property.GetCustomAttribute<NotTemplateDataAttribute>() == null)
                    members.Add(new DataMember(property.Name, property.PropertyType, property.GetValue, property.SetValue));
            return m_Members[type] = [.. members];
        }
    }

    /// <summary>
    /// Copies a value: lists and arrays are copied, references into the template are redirected into the copy, everything else is
    /// shared.
    /// </summary>
    internal static object? CopyValue(object? value, Func<object, object> redirect) => value switch
    {
        null => null,
        SceneObject or Component => redirect(value),
        Delegate => null,
        Array { Rank: 1 } array => CopyArray(array, redirect),
        IList list when list.GetType().IsGenericType => CopyList(list, redirect),
        _ => RefersToObjects(value.GetType()) ? CopyRecord(value, redirect) : value,
    };

    /// <summary>Whether a value of this type may refer to an object or component, directly or through its members.</summary>
    private static bool RefersToObjects(Type type)
    {
        if (type.IsSubclassOf(typeof(Component)) || type == typeof(SceneObject)) return true;
        if (type.IsArray) return RefersToObjects(type.GetElementType()!);
        // Only the first type argument is looked at, which is the element type for a List.
        if (typeof(IList).IsAssignableFrom(type) && type.IsGenericType) return RefersToObjects(type.GetGenericArguments()[0]);
        // CopyRecord needs a public parameterless constructor, so a value without one counts as
        // not referring and is shared. Structs end here too.
        if (!type.IsClass || type.IsAbstract || type.GetConstructor(Type.EmptyTypes) == null) return false;
        lock (m_Members)
        {
            if (m_Referring.TryGetValue(type, out var known)) return known;
            // The provisional false ends the recursion for a class that contains itself, such as a
            // node with a Next of its own type. Of takes the same lock again below, which a thread
            // may do.
            m_Referring[type] = false;
            return m_Referring[type] = Of(type).Any(member => RefersToObjects(member.Type));
        }
    }

    private static object CopyRecord(object source, Func<object, object> redirect)
    {
        // Members that aren't template data keep what the constructor gave them. Copies aren't
        // remembered, so a record that two members share is copied twice.
        var copy = Activator.CreateInstance(source.GetType())!;
        foreach (var member in Of(source.GetType())) member.Write(copy, CopyValue(member.Read(source), redirect));
        return copy;
    }

    private static Array CopyArray(Array source, Func<object, object> redirect)
    {
        var copy = (Array)source.Clone();
        // Clone has already copied elements of value types; only reference elements need
        // redirecting or copying one by one.
        if (source.GetType().GetElementType()!.IsValueType) return copy;
        for (var i = 0; i < copy.Length; i++) copy.SetValue(CopyValue(source.GetValue(i), redirect), i);
        return copy;
    }

    private static IList CopyList(IList source, Func<object, object> redirect)
    {
        var copy = (IList)Activator.CreateInstance(source.GetType())!;
        foreach (var item in source) copy.Add(CopyValue(item, redirect));
        return copy;
    }
}
