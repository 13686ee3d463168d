using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Reflection.Emit;
using System.Text;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Building;

/// <summary>
/// Collects all compiled code that the method which builds a pack can reach, here and in the engine. Thus a pack's dependencies
/// needn't be listed, and editing one car doesn't rebuild the others.
/// </summary>
internal sealed class CodeTrace
{
    private const BindingFlags Members =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Assembly[] m_Own = [typeof(CodeTrace).Assembly, typeof(PackWriter).Assembly];

    /// <summary>
    /// Code that draws and shows the game. It is left out: pictures made with it aren't redrawn for each change there.
    /// </summary>
    private static readonly string?[] m_Apart = [typeof(WindowHost).Namespace, "Duneshift.Engine.Rendering"];

    private static readonly ConcurrentDictionary<MethodBase, MethodFacts> m_Facts = [];

    private readonly HashSet<MethodBase> m_Reached = [];
    private readonly Queue<MethodBase> m_Ahead = [];
    private readonly HashSet<Type> m_Touched = [];
    private readonly HashSet<Type> m_Made = [];
    private readonly HashSet<string> m_VirtualCalls = [];
    private readonly HashSet<object> m_Held = new(ReferenceEqualityComparer.Instance);
    private readonly StringBuilder m_Values = new();

    public CodeTrace(Delegate start)
    {
        Hold(start);
        Code.Add(m_Values.ToString());
        while (m_Ahead.TryDequeue(out var method)) Follow(method);
    }

    /// <summary>The code of every reachable method, and the values that the recipe captures.</summary>
    public SortedSet<string> Code { get; } = new(StringComparer.Ordinal);

    /// <summary>The texts in that code.</summary>
    public SortedSet<string> Texts { get; } = new(StringComparer.Ordinal);

    private static bool IsOwn(Type? type) =>
        type != null && m_Own.Contains(type.Assembly) && !m_Apart.Contains(type.Namespace);

    private void Follow(MethodBase method)
    {
        var facts = m_Facts.GetOrAdd(method, known => new MethodFacts(known));
        Code.Add(facts.Code);
        Texts.UnionWith(facts.Texts);
        foreach (var (use, member) in facts.Members)
        {
            if (member is Type type)
            {
                Make(type);
                // Code that names an abstract kind of content may look for all its classes.
                if (use == OpCodes.Ldtoken && type.IsAbstract && type.Assembly == typeof(CodeTrace).Assembly)
                    foreach (var kind in type.Assembly.GetTypes().Where(kind => kind.IsSubclassOf(type))) Make(kind);
                continue;
            }

            Touch(member.DeclaringType!);
            if (member is not MethodBase called) continue;
            foreach (var argument in called.IsGenericMethod ? called.GetGenericArguments() : []) Make(argument);
            if (called.IsConstructor) Make(called.DeclaringType!);
            Reach(called);
            if (called.IsVirtual && use != OpCodes.Call) CallVirtual((MethodInfo)called);
        }
    }

    private void Reach(MethodBase method)
    {
        // The path of the sources differs between checkouts, which should all find the same packs in the cache.
        if (!IsOwn(method.DeclaringType) || method.DeclaringType == typeof(SourceFolder)) return;
        Touch(method.DeclaringType!);
        var general = method.Module.ResolveMethod(method.MetadataToken)!;
        if (m_Reached.Add(general)) m_Ahead.Enqueue(general);
    }

    /// <summary>Follows a type's static constructor, which runs at its first use.</summary>
    private void Touch(Type type)
    {
        foreach (var argument in type.GetGenericArguments()) Make(argument);
        if (IsOwn(type) && m_Touched.Add(type) && type.TypeInitializer is { } first) Reach(first);
    }

    /// <summary>Notes that the code can create objects of this type.</summary>
    private void Make(Type type)
    {
        while (type.HasElementType) type = type.GetElementType()!;
        if (type.IsGenericParameter || !m_Made.Add(type)) return;
        Touch(type);
        if (!IsOwn(type)) return;
        // Packs store enumerations by name.
        if (type.IsEnum) Code.Add($"{type} {string.Join(' ', Enum.GetNames(type))}");
        foreach (var constructor in type.GetConstructors(Members)) Reach(constructor);
        foreach (var method in VirtualMethods(type))
            if (!IsOwn(method.GetBaseDefinition().DeclaringType) || m_VirtualCalls.Contains(PlainName(method))) Reach(method);
        if (!type.IsSubclassOf(typeof(Component))) return;
        // The pack's writer reads these by reflection.
        foreach (var data in ComponentData.Of(type)) Make(data.Type);
        foreach (var property in type.GetProperties())
            if (property is { CanWrite: true, GetMethod: { } getter }) Reach(getter);
    }

    private void CallVirtual(MethodInfo called)
    {
        // Components never run while content is built, so their hooks don't matter.
        if (!IsOwn(called.DeclaringType) || called.GetBaseDefinition().DeclaringType == typeof(Component)) return;
        if (!m_VirtualCalls.Add(called.Name)) return;
        foreach (var type in m_Made.ToArray())
        foreach (var method in VirtualMethods(type))
            if (PlainName(method) == called.Name) Reach(method);
    }

    private static IEnumerable<MethodInfo> VirtualMethods(Type type)
    {
        for (var level = type; IsOwn(level); level = level.BaseType!)
            foreach (var method in level.GetMethods(Members))
                if (method.IsVirtual) yield return method;
    }

    /// <summary>The name without the interface of an explicit implementation.</summary>
    private static string PlainName(MethodInfo method) => method.Name[(method.Name.LastIndexOf('.') + 1)..];

    /// <summary>Adds a value that the recipe captures, such as a car's design or a row of a table.</summary>
    private void Hold(object? value)
    {
        if (value == null || (!value.GetType().IsValueType && !m_Held.Add(value))) return;
        Make(value.GetType());
        if (value is Delegate { Method: var method, Target: var target })
        {
            Reach(method);
            if (target != null) HoldFields(target);
        }
        else if (value is string text)
        {
            Texts.Add(text);
            m_Values.Append(text).Append('\n');
        }
        else if (value is IEnumerable items)
        {
            foreach (var item in items) Hold(item);
        }
        else if (IsOwn(value.GetType()) && !value.GetType().IsEnum)
        {
            HoldFields(value);
        }
        else
        {
            m_Values.Append(CultureInfo.InvariantCulture, $"{value}\n");
        }
    }

    private void HoldFields(object value)
    {
        for (var level = value.GetType(); level != null; level = level.BaseType)
            foreach (var field in level.GetFields(Members)) Hold(field.GetValue(value));
    }
}
