/*
 * Finds what a compiled method refers to by walking its IL bytes. MethodsOf supplies the methods
 * and constructors a type declares, and NamedIn decodes one of them: it looks up each
 * instruction's kind of operand, resolves those that are member tokens and uses SizeOf to reach
 * the next instruction.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Vorax.Scenarios;

/// <summary>What a method of a built program names inside. Only constants leave no trace there.</summary>
public static class BuiltCode
{
    public const BindingFlags Own =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>Of an instruction with two bytes.</summary>
    private const byte Prefix = 0xfe;

    /// <summary>
    /// Keys are signed: ceq, bytes FE 01, has the value -511, which the cast in NamedIn yields as
    /// well.
    /// </summary>
    private static readonly Dictionary<short, OperandType> operands = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value, static code => code.OperandType);

    public static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own));

    /// <summary>Types, fields and methods, in their order.</summary>
    public static List<MemberInfo> NamedIn(MethodBase method)
    {
        var named = new List<MemberInfo>();
        // Abstract and extern methods have no IL body and give an empty list.
        if (method.GetMethodBody() is not { } body || body.GetILAsByteArray() is not { } code)
            return named;
        // Types of locals stand beside the instructions, not in them, so they are added
        // separately.
        named.AddRange(body.LocalVariables.Select(static local => local.LocalType));
        var ofType = method.DeclaringType!.GetGenericArguments();
        // Constructors throw when asked for generic arguments, hence the test.
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (int at = 0; at < code.Length;)
        {
            short instruction = code[at++];
            if (instruction == Prefix)
                instruction = (short)(Prefix << 8 | code[at++]);
            var operand = operands[instruction];
            if (operand is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
                named.Add(method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!);
            // Here the position is at the operand's first byte. A wrong size would make operand
            // bytes pass for instructions from then on.
            at += SizeOf(operand, code, at);
        }
        return named;
    }

    /// <summary>
    /// A switch holds a count and that many four-byte targets: three targets take 4 + 4 * 3 = 16
    /// bytes. Tokens, long branches, 32-bit integers and short floats fall to the last case.
    /// </summary>
    private static int SizeOf(OperandType operand, byte[] code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };
}
