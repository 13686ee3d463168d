using System.ComponentModel;
using System.Globalization;
using System.Reflection;

namespace Duneshift.Game.Developers;

/// <summary>
/// The commands of a static class. A method is called with the words after its name, of which the last parameter gets the rest. A
/// property is shown, or set to the text after its name.
/// </summary>
public sealed class CommandList(Type commands)
{
    private readonly SortedDictionary<string, MemberInfo> m_Members = new(
        commands.GetMembers(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Where(member => member is PropertyInfo or MethodInfo { IsSpecialName: false })
            .ToDictionary(member => member.Name),
        StringComparer.OrdinalIgnoreCase);

    /// <summary>The commands that begin with a text, with their parameters.</summary>
    public IEnumerable<string> Find(string start) => m_Members.Values
        .Where(member => member.Name.StartsWith(start, StringComparison.OrdinalIgnoreCase))
        .Select(member => member is MethodInfo method
            ? $"{method.Name} {string.Join(' ', method.GetParameters().Select(parameter => $"<{parameter.Name}>"))}"
            : $"{member.Name} = {((PropertyInfo)member).GetValue(null)}");

    /// <summary>Runs one line and returns the result as text.</summary>
    public string Run(string line)
    {
        var (name, rest) = CutWord(line);
        if (!m_Members.TryGetValue(name, out var member)) return $"There is no command {name}.";
        try
        {
            return member is MethodInfo method ? Call(method, rest) : Set((PropertyInfo)member, rest);
        }
        catch (TargetInvocationException fault)
        {
            return $"{member.Name} failed: {fault.InnerException!.Message}";
        }
        catch (Exception fault) when (fault is ArgumentException or FormatException or NotSupportedException)
        {
            return $"{member.Name}: {fault.Message}";
        }
    }

    private static string Call(MethodInfo method, string rest)
    {
        var parameters = method.GetParameters();
        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++)
        {
            string word;
            if (i == values.Length - 1) word = rest;
            else (word, rest) = CutWord(rest);
            if (word.Length == 0) return $"{method.Name} also takes <{parameters[i].Name}>.";
            values[i] = Read(word, parameters[i].ParameterType);
        }

        return method.Invoke(null, values) as string ?? $"{method.Name}: done";
    }

    private static string Set(PropertyInfo property, string value)
    {
        if (value.Length > 0 && property.CanWrite) property.SetValue(null, Read(value, property.PropertyType));
        return $"{property.Name} = {property.GetValue(null)}";
    }

    private static object? Read(string word, Type type)
    {
        var value = TypeDescriptor.GetConverter(type).ConvertFromString(null, CultureInfo.InvariantCulture, word);
        // The converter accepts any number for an enumeration.
        return value is not Enum || Enum.IsDefined(type, value) ? value : throw new FormatException($"{word} is not a valid value for {type.Name}.");
    }

    private static (string Word, string Tail) CutWord(string text)
    {
        var words = text.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return (words.ElementAtOrDefault(0) ?? "", words.ElementAtOrDefault(1) ?? "");
    }
}
