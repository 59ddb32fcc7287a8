/*
 * Writes an enumeration value as its number and turns numbers back into the type asked for, be it
 * an enumeration or a plain number.
 */
using System;
using System.Globalization;
using Newtonsoft.Json;

namespace JUXFramework.Serialization;

/// <summary>Writes enumeration values as the numbers they stand for.</summary>
public class IntEnumConverter : JsonConverter
{
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue((int)value!);

    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    )
    {
        // A JSON null becomes 0 here, and a fraction is rounded to a whole number.
        long number = Convert.ToInt64(reader.Value, CultureInfo.InvariantCulture);
        return objectType.IsEnum
            ? Enum.ToObject(objectType, number)
            : Convert.ChangeType(number, objectType, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// An enumeration has the type code of its underlying type, so it falls within this range, as
    /// plain numbers do; Boolean, Char and String don't.
    /// </summary>
    public override bool CanConvert(Type objectType) =>
        Type.GetTypeCode(objectType) is >= TypeCode.SByte and <= TypeCode.Decimal;
}
