using System;

namespace JUXFramework;

/// <summary>
/// Rows of numbers that can be stored. Replace a whole row to change it: numbers changed inside one go unnoticed.
/// </summary>
[Serializable]
public class JaggedArrayInt(int[][] array) : PackedField<int[][]>(array)
{
    public JaggedArrayInt()
        : this([]) { }

    public int Length => Value.Length;

    public int[] this[int index]
    {
        get => Value[index];
        set
        {
            Value[index] = value;
            MarkChanged();
        }
    }

    public static implicit operator JaggedArrayInt(int[][] array) => new(array);

    public static implicit operator int[][](JaggedArrayInt array) => array.Value;

    protected override void Write(BytesWriter writer, int[][] value) => writer.WriteJaggedArrayInt32(value);

    protected override int[][] Read(BytesReader reader) => reader.ReadJaggedArrayInt32()!;
}
