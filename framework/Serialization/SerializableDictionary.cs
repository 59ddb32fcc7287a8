/*
 * Copies the pairs into two parallel lists and a count before storing, and rebuilds the dictionary
 * from them after reading. BeforeStored must run before the fields are stored, AfterRead once they
 * are filled.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>A dictionary that data assets can hold: it is stored as two lists.</summary>
[Serializable]
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IStoredCalls
    where TKey : notnull
{
    [Stored]
    private List<TKey> _serializedKeys = [];

    [Stored]
    private List<TValue> _serializedValues = [];

    [Stored]
    private int _serializedCount;

    public SerializableDictionary() { }

    public SerializableDictionary(int capacity)
        : base(capacity) { }

    public void BeforeStored()
    {
        _serializedKeys = [.. Keys];
        _serializedValues = [.. Values];
        _serializedCount = Count;
    }

    public void AfterRead()
    {
        Clear();
        // Pairs are matched by index, so both lists must have the stored count: 3 expected and 2
        // found throws, with the dictionary left empty. A repeated key makes Add throw.
        Check(typeof(TKey), _serializedKeys.Count);
        Check(typeof(TValue), _serializedValues.Count);
        for (int i = 0; i < _serializedCount; i++)
            Add(_serializedKeys[i], _serializedValues[i]);
        _serializedKeys.Clear();
        _serializedValues.Clear();
    }

    private void Check(Type type, int found)
    {
        if (found != _serializedCount)
            throw new SerializationException(
                $"{type.Name} failed to serialize. (Expected {_serializedCount}, found {found})"
            );
    }
}
