using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;
using System.Text;

namespace Duneshift.Content.Building;

/// <summary>A description of a compiled method that only changes with its code, and the members that it uses.</summary>
internal sealed class MethodFacts
{
    private static readonly Dictionary<short, OpCode> m_Instructions = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(instruction => instruction.Value);

    private readonly MethodBase m_Method;
    private readonly StringBuilder m_Code = new();
    private readonly List<(OpCode, MemberInfo)> m_Members = [];
    private readonly List<string> m_Texts = [];

    public MethodFacts(MethodBase method)
    {
        m_Method = method;
        m_Code.Append(method.DeclaringType).Append(' ').Append(method);
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < code.Length;) at += Read(code.AsSpan(at));
        Code = m_Code.ToString();
    }

    public string Code { get; }

    public IReadOnlyList<(OpCode Use, MemberInfo Member)> Members => m_Members;

    public IReadOnlyList<string> Texts => m_Texts;

    /// <summary>Reads one instruction and returns its length.</summary>
    private int Read(ReadOnlySpan<byte> code)
    {
        var instruction = m_Instructions[code[0] == 0xFE ? BinaryPrimitives.ReadInt16BigEndian(code) : code[0]];
        code = code[instruction.Size..];
        var length = instruction.OperandType switch
        {
            OperandType.InlineNone => 0,
            OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
            OperandType.InlineVar => 2,
            OperandType.InlineI8 or OperandType.InlineR => 8,
            OperandType.InlineSwitch => 4 + 4 * BinaryPrimitives.ReadInt32LittleEndian(code),
            _ => 4,
        };
        m_Code.Append('\n').Append(instruction.Name).Append(' ').Append(Describe(instruction, code[..length]));
        return instruction.Size + length;
    }

    /// <summary>
    /// Replaces the numbers of texts and members, which change when others are added or removed, with what they stand for.
    /// </summary>
    private string Describe(OpCode instruction, ReadOnlySpan<byte> operand)
    {
        switch (instruction.OperandType)
        {
            case OperandType.InlineString:
                m_Texts.Add(m_Method.Module.ResolveString(BinaryPrimitives.ReadInt32LittleEndian(operand)));
                return m_Texts[^1];
            case OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType:
                var member = m_Method.Module.ResolveMember(
                    BinaryPrimitives.ReadInt32LittleEndian(operand),
                    m_Method.DeclaringType?.GetGenericArguments(),
                    m_Method.IsGenericMethod ? m_Method.GetGenericArguments() : null)!;
                m_Members.Add((instruction, member));
                // Includes the assembly's version: another version of a library may draw or calculate differently.
                return $"{member.Module.Assembly.FullName} {member.DeclaringType} {member}";
            default:
                return Convert.ToHexString(operand);
        }
    }
}
