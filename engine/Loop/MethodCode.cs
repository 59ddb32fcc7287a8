using System;
using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;

namespace EngineLayer;

/// <summary>
/// Goes through the compiled instructions of a method. Each has an opcode of one or two bytes, then its operand.
/// </summary>
public ref struct MethodCode(MethodBase method)
{
    private const byte LongName = 0xFE; // the first of two bytes

    private static readonly OperandType[] shortNames = new OperandType[256],
        longNames = new OperandType[256];

    private readonly ReadOnlySpan<byte> code = method.GetMethodBody()?.GetILAsByteArray();
    private int start,
        operandStart,
        end;

    static MethodCode()
    {
        foreach (var field in typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            var code = (OpCode)field.GetValue(null)!;
            (code.Size == 1 ? shortNames : longNames)[code.Value & 0xFF] = code.OperandType;
        }
    }

    /// <summary>The kind of operand that the current instruction has.</summary>
    public OperandType Operand { get; private set; }

    /// <summary>The opcode of the current instruction.</summary>
    public readonly ReadOnlySpan<byte> Name => code[start..operandStart];

    /// <summary>All bytes of the current instruction.</summary>
    public readonly ReadOnlySpan<byte> Whole => code[start..end];

    /// <summary>The operand as a token, for which the method's module knows the method, field, type or text.</summary>
    public readonly int Token => BinaryPrimitives.ReadInt32LittleEndian(code[operandStart..]);

    /// <summary>
    /// Moves to the next instruction; call it before the first one, too. False if there is none left, or the method has
    /// no code.
    /// </summary>
    public bool MoveNext()
    {
        if (end >= code.Length)
            return false;
        start = end;
        operandStart = start + (code[start] == LongName ? 2 : 1);
        Operand = (code[start] == LongName ? longNames : shortNames)[code[operandStart - 1]];
        end =
            operandStart
            + Operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * Token,
                _ => 4,
            };
        return true;
    }
}
