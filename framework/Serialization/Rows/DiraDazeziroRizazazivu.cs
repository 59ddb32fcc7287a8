using System;

namespace JUXFramework.Serialization;

/// <summary>
/// Rows as the game saves them: their marked members, with every class named. Reading makes objects without running constructors,
/// so a member that an old save lacks is zero or empty. One thread at a time.
/// </summary>
public sealed class DiraDazeziroRizazazivu : ISerializer
{
    private readonly DataFormat format;
    private readonly RowWriter writer = new();
    private readonly RowReader reader = new();

    public DiraDazeziroRizazazivu(DataFormat format)
    {
        if (format != DataFormat.JSON) throw new NotSupportedException($"Rows have no {format} form.");
        this.format = format;
    }

    /// <summary>The same buffer each time, with left-over bytes of earlier rows behind the count.</summary>
    public void Serialize(object? data, out byte[] buffer, out int offset, out int count)
    {
        writer.WriteRow(data);
        (buffer, offset, count) = (writer.Buffer, 0, writer.Length);
    }

    public object? Deserialize(byte[] buffer, int offset, int count) => reader.ReadRow(buffer, offset, count);

    public override string ToString() => $"{GetType().FullName}({typeof(DataFormat).FullName}.{format})";
}
