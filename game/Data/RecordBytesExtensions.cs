using System;
using JUXFramework;

namespace FOZ;

/// <summary>Values that many records hold, in the binary format.</summary>
internal static class RecordBytesExtensions
{
    /// <summary>Returns an empty text for one that is absent.</summary>
    public static string ReadText(this BytesReader reader) => reader.ReadString() ?? "";

    public static string[] ReadTexts(this BytesReader reader) =>
        Array.ConvertAll(reader.ReadArrayString() ?? [], text => text ?? "");

    public static void WritePlatformTexts(this BytesWriter writer, PerPlatform<string>? texts) =>
        writer.WriteDictionary(texts?.Values, writer.WriteString, writer.WriteString);

    public static PerPlatform<string>? ReadPlatformTexts(this BytesReader reader) =>
        reader.ReadDictionary(reader.ReadText, reader.ReadText) is { } texts ? new PerPlatform<string>(texts) : null;
}
