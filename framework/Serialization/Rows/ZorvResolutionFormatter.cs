/*
 * Stores a screen mode as three unnamed integers, so Read must take width, height and refresh rate
 * in the order Write gives them.
 */
namespace JUXFramework.Serialization;

/// <summary>Writes and reads screen modes in saved rows.</summary>
internal static class ZorvResolutionFormatter
{
    public static void Write(Resolution value, RowWriter writer) =>
        writer.WriteIntegers(value.width, value.height, value.refreshRate);

    public static Resolution Read(RowReader reader) =>
        new((int)reader.ReadInteger(), (int)reader.ReadInteger(), (int)reader.ReadInteger());
}
