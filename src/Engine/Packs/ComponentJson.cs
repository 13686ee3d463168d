/*
 * Turns the data members listed by ComponentData into JSON nodes and back. Write picks the form
 * from the value's runtime type, while Read needs the declared type, since the JSON carries no
 * type names. Both recurse for nested values, and objects without a form of their own go through
 * WriteMembers and ReadMembers. Callers supply what depends on the model: pathOf turns an object
 * into its path, and resource turns a type and a name back into an asset.
 */
using System.Collections;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Engine.Packs;

/// <summary>
/// Component data as JSON. Vectors are arrays. Meshes, materials, textures and sounds are written as their names. An object or
/// component is written as the object's path below the model's root ("" for the root itself), or as the name of another model in
/// the pack.
/// </summary>
internal static class ComponentJson
{
    public static JsonNode? Write(object? value, Func<SceneObject, string> pathOf)
    {
        // The order of the cases matters: text, JSON nodes, placements and dictionaries are
        // enumerable too, so they must come before IEnumerable.
        switch (value)
        {
            case null: return null;
            case SceneObject place: return pathOf(place);
            case Component component: return pathOf(component.Object);
            case Mesh mesh: return mesh.Name;
            case Material material: return material.Name;
            case Texture texture: return texture.Name;
            case Sound sound: return sound.Name;
            // A JSON node can have only one parent, so a copy goes into the new tree.
            case JsonNode node: return node.DeepClone();
            case string or bool or int or long or uint or float or double or byte: return JsonValue.Create(value);
            case Enum name: return name.ToString();
            case Vector2 v: return new JsonArray(v.X, v.Y);
            case Vector3 v: return new JsonArray(v.X, v.Y, v.Z);
            case Vector4 v: return new JsonArray(v.X, v.Y, v.Z, v.W);
            case Quaternion q: return new JsonArray(q.X, q.Y, q.Z, q.W);
            case Matrix4x4 m:
                return new JsonArray(m.M11, m.M12, m.M13, m.M14, m.M21, m.M22, m.M23, m.M24, m.M31, m.M32, m.M33, m.M34, m.M41, m.M42, m.M43, m.M44);
            // This is the raw memory of the structs, so changing Placement's fields or their order
            // breaks stored data.
            case Placement[] places: return Convert.ToBase64String(MemoryMarshal.AsBytes<Placement>(places));
            case IDictionary map:
                var entries = new JsonObject();
                foreach (DictionaryEntry entry in map) entries[entry.Key.ToString()!] = Write(entry.Value, pathOf);
                return entries;
            case IEnumerable items:
                var array = new JsonArray();
                foreach (var item in items) array.Add(Write(item, pathOf));
                return array;
            default: return WriteMembers(value, pathOf);
        }
    }

    /// <summary>Writes only what differs from a new instance.</summary>
    public static JsonObject WriteMembers(object source, Func<SceneObject, string> pathOf)
    {
        var json = new JsonObject();
        var plain = Activator.CreateInstance(source.GetType());
        foreach (var member in ComponentData.Of(source.GetType()))
        {
            var value = member.Read(source);
            // A missing member means the constructor's value: where a new instance has 1, a 1 is
            // left out and a 2 is written. Arrays compare by reference, so one that the
            // constructor creates anew is written even if its items match.
            if (plain != null && Equals(value, member.Read(plain))) continue;
            json[member.Name] = Write(value, pathOf);
        }

        return json;
    }

    public static object? Read(JsonNode? json, Type type, SceneObject root, Func<Type, string, object?> resource)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (json == null) return type.IsValueType ? Activator.CreateInstance(type) : null;
        if (type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type)) return ReadReference(json, type, root, resource);
        // Vectors, quaternions and matrices are JSON arrays as well, so they must be recognised
        // before ReadList gets them.
        if (type == typeof(Vector2)) return new Vector2(Number(json, 0), Number(json, 1));
        if (type == typeof(Vector3)) return new Vector3(Number(json, 0), Number(json, 1), Number(json, 2));
        if (type == typeof(Vector4)) return new Vector4(Number(json, 0), Number(json, 1), Number(json, 2), Number(json, 3));
        if (type == typeof(Quaternion))
            return new Quaternion(Number(json, 0), Number(json, 1), Number(json, 2), Number(json, 3));
        if (type == typeof(Matrix4x4)) return ReadMatrix(json);
        if (type == typeof(Placement[]))
            return MemoryMarshal.Cast<byte, Placement>(Convert.FromBase64String(json.GetValue<string>())).ToArray();
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || typeof(JsonNode).IsAssignableFrom(type))
            return json.Deserialize(type, PackJson.Options);
        // When resource answers null, reading goes on by the structure of the JSON.
        if (json is JsonValue name && name.TryGetValue<string>(out var text) && resource(type, text) is { } found) return found;
        if (json is JsonArray array) return ReadList(array, type, root, resource);
        if (typeof(IDictionary).IsAssignableFrom(type)) return ReadMap(json.AsObject(), type, root, resource);
        var target = Activator.CreateInstance(type)!;
        ReadMembers(json.AsObject(), target, root, resource);
        return target;
    }

    /// <summary>
    /// Sets only the members that the JSON names; the others keep what the target already has. An
    /// unknown name is logged and skipped, and the rest still loads.
    /// </summary>
    public static void ReadMembers(JsonObject json, object target, SceneObject root, Func<Type, string, object?> resource)
    {
        foreach (var (name, value) in json)
        {
            var member = ComponentData.Of(target.GetType()).FirstOrDefault(m => m.Name == name);
            if (member == null) Log.Warning($"{target.GetType().Name} has no data named {name}.");
            else member.Write(target, Read(value, member.Type, root, resource));
        }
    }

    /// <summary>
    /// Looks in the model first, so one of its own objects wins over another model of the same
    /// name. Only a SceneObject falls back to resource; a component is the first one at that place
    /// which has the type or derives from it. If nothing is found, the result is null.
    /// </summary>
    private static object? ReadReference(JsonNode json, Type type, SceneObject root, Func<Type, string, object?> resource)
    {
        var path = json.GetValue<string>();
        var place = path.Length == 0 ? root : root.Find(path);
        var found = type == typeof(SceneObject) ? place ?? resource(type, path) : place?.Components.FirstOrDefault(type.IsInstanceOfType);
        if (found == null) Log.Warning($"There is no {type.Name} at '{path}'.");
        return found;
    }

    private static Matrix4x4 ReadMatrix(JsonNode json)
    {
        var matrix = new Matrix4x4();
        // Goes row by row, as Write lists the fields: index 6 gives row 1, column 2, which is M23.
        for (var i = 0; i < 16; i++) matrix[i / 4, i % 4] = Number(json, i);
        return matrix;
    }

    private static float Number(JsonNode json, int index) => json[index]!.GetValue<float>();

    private static object ReadList(JsonArray json, Type type, SceneObject root, Func<Type, string, object?> resource)
    {
        // A type that is no array must have its item type as the first generic argument, as List
        // does.
        var item = type.GetElementType() ?? type.GetGenericArguments()[0];
        var values = json.Select(value => Read(value, item, root, resource)).ToArray();
        if (type.IsArray)
        {
            var array = Array.CreateInstance(item, values.Length);
            values.CopyTo(array, 0);
            return array;
        }

        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var value in values) list.Add(value);
        return list;
    }

    private static IDictionary ReadMap(JsonObject json, Type type, SceneObject root, Func<Type, string, object?> resource)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var (keyType, valueType) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
        foreach (var (name, value) in json)
        {
            // JSON keys are text, so each is turned back into the key type: "3" becomes the number
            // 3 for an int key, and an enum key is parsed by name.
            object key = keyType.IsEnum ? Enum.Parse(keyType, name)
                : Convert.ChangeType(name, keyType, System.Globalization.CultureInfo.InvariantCulture);
            map[key] = Read(value, valueType, root, resource);
        }

        return map;
    }
}
