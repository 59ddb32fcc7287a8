/*
 * Reads the entries of a record by key. The public methods pass through ReadEntry, which moves to
 * the key, reads the stored type and lets the caller's function take the payload. Elements of
 * collections carry a type or null marker of their own and go through ReadItem.
 */
using System;
using System.Collections.Generic;
using System.IO;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

// Values that are missing at the end of a record, or stored as null, read as zero, null or an empty collection.
public sealed partial class StructuredBytesReader
{
    public T? Read<T>(string key) => ReadEntry(key, absent: default(T), stored =>
        {
            // Names the method that fits the stored shape: for a stored int[] the error suggests
            // ReadArray<System.Int32>.
            string? instead =
                stored.IsArray ? $"ReadArray<{stored.GetElementType()}>"
                : IsMadeOf(stored, typeof(List<>)) ? $"ReadList<{stored.GenericTypeArguments[0]}>"
                : IsMadeOf(stored, typeof(Dictionary<,>))
                    ? $"ReadDictionary<{stored.GenericTypeArguments[0]},{stored.GenericTypeArguments[1]}>"
                : null;
            return instead is null
                ? ReadValue<T>(stored)
                : throw new NotSupportedException(
                    $"Please use {instead} instead of Read<{stored}> for '{GetHierarchy()}'."
                );
        });

    /// <summary>Arrays and lists are stored alike.</summary>
    public T?[] ReadArray<T>(string key) => ReadEntry(key, absent: [], _ => ReadItems(ReadItem<T>));

    public List<T?> ReadList<T>(string key) => [.. ReadArray<T>(key)];

    public T?[]?[]? ReadJagged<T>(string key) =>
        ReadEntry<T?[]?[]?>(key, absent: null, _ =>
            ReadItems(() => ReadNullType(out Type? _) ? ReadItems(ReadItem<T>) : null)
        );

    public Dictionary<K, V?> ReadDictionary<K, V>(string key)
        where K : notnull => ReadEntry(key, absent: [], _ =>
        {
            var pairs = new Dictionary<K, V?>();
            for (int left = ReadLength(); left > 0; left--)
            {
                K name = ReadItem<K>() ?? throw new InvalidDataException($"A pair in '{GetHierarchy()}' has no key.");
                // The indexer lets the last of two equal keys win, where Add would throw.
                pairs[name] = ReadItem<V>();
            }
            return pairs;
        });

    internal static bool IsMadeOf(Type type, Type definition) =>
        type is not UnknownType && type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    private T ReadEntry<T>(string key, T absent, Func<Type, T> readPayload)
    {
        try
        {
            // A missing key and a stored null both end in absent, and readPayload is not called
            // for either.
            return Advance(key) && ReadNullType(out Type? stored) ? readPayload(stored) : absent;
        }
        catch (Exception error)
        {
            // Runs before Done in the finally block, so the error is extended while this entry is
            // still the current one.
            Append(error);
            throw;
        }
        finally
        {
            Done();
        }
    }

    private T? ReadItem<T>() => ReadNullType(out Type? stored) ? ReadValue<T>(stored) : default;

    private T? ReadValue<T>(Type stored)
    {
        // Comes before the lookup, so an unknown type fails with its name in a TypeLoadException
        // and not for want of a reader.
        Validate<T>(stored);
        return ExecuteReader<T>(GetReader(stored));
    }

    private T[] ReadItems<T>(Func<T> readItem)
    {
        // The count is checked before the allocation: 1000 items with 20 bytes left throw without
        // an array being made.
        int count = ReadLength();
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(count, Length - Position); // each takes a byte at least
        var items = new T[count];
        for (int i = 0; i < count; i++)
            items[i] = readItem();
        return items;
    }
}
