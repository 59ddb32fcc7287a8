/*
 * Writes named entries that hold one value or a collection. The public methods hand WriteEntry the
 * work to do between Advance and Done. WriteItem stores a flag, the runtime type and the value,
 * while WriteItems stores a flag, the collection's type, a count and the elements, which get no
 * header or path of their own.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

public sealed partial class StructuredBytesWriter
{
    /// <summary>Writes a single value with its own type, whatever it is declared as.</summary>
    public void Write<T>(string name, T value) => WriteEntry(name, () =>
        {
            Type declared = typeof(T);
            string? instead =
                declared.IsArray ? $"WriteArray<{declared.GetElementType()}>"
                : StructuredBytesReader.IsMadeOf(declared, typeof(List<>))
                    ? $"WriteList<{declared.GenericTypeArguments[0]}>"
                : StructuredBytesReader.IsMadeOf(declared, typeof(Dictionary<,>))
                    ? $"WriteDictionary<{string.Join<Type>(',', declared.GenericTypeArguments)}>"
                : null;
            if (instead is not null)
                throw new NotSupportedException(
                    $"Please use {instead} instead of Write<{declared}> for '{GetHierarchy()}'."
                );
            WriteItem(value);
        });

    public void WriteArray<T>(string name, T[]? value) => WriteEnumerable(name, value);

    public void WriteList<T>(string name, List<T>? value) => WriteEnumerable(name, value);

    public void WriteEnumerable<T>(string name, IEnumerable<T>? values) =>
        WriteEntry(name, () => WriteItems(values, WriteItem));

    /// <summary>
    /// Each row has its own flag, type and count, so rows may differ in length or be null.
    /// </summary>
    public void WriteJagged<T>(string name, T[]?[]? values) =>
        WriteEntry(name, () => WriteItems(values, row => WriteItems(row, WriteItem)));

    /// <summary>
    /// The count is that of the pairs: 3 pairs give a length of 3, then 6 items, key before value.
    /// </summary>
    public void WriteDictionary<K, V>(string key, IEnumerable<KeyValuePair<K, V>>? values) =>
        WriteEntry(key, () => WriteItems(values, pair =>
            {
                WriteItem(pair.Key);
                WriteItem(pair.Value);
            }));

    private void WriteEntry(string key, Action writeValue)
    {
        // Advance deepens the path before it can fail, hence Done in the finally. With nested
        // entries the innermost logs the error, and the outer ones find it marked and only pass it
        // on.
        try
        {
            Advance(key);
            writeValue();
        }
        catch (Exception error)
        {
            Append(error);
            throw;
        }
        finally
        {
            Done();
        }
    }

    private void WriteItem<T>(T value)
    {
        if (!WriteNullType(value, out Type? type))
            return;
        Validate<T>(type);
        GetWriter(type)(value);
    }

    private void WriteItems<T>(IEnumerable<T>? items, Action<T> writeItem)
    {
        if (!WriteNullType(items, out _))
            return;
        // The count goes before the elements, and a lazy sequence should run only once.
        T[] all = items.ToArray();
        WriteLength(all.Length);
        Array.ForEach(all, writeItem);
    }
}
