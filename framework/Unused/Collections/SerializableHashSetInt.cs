using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>A set of numbers that can be stored. It is made once and then only read.</summary>
[Serializable, JsonObject] // stored by its packed form, not number by number
public class SerializableHashSetInt(HashSet<int> hashSet) : PackedField<HashSet<int>>(hashSet), IEnumerable<int>
{
    public SerializableHashSetInt()
        : this([]) { }

    public int Count => Value.Count;

    public bool Contains(int value) => Value.Contains(value);

    public virtual IEnumerator<int> GetEnumerator() => Value.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public static implicit operator SerializableHashSetInt(HashSet<int> hashSet) => new(hashSet);

    public static implicit operator HashSet<int>(SerializableHashSetInt hashSet) => hashSet.Value;

    protected override void Write(BytesWriter writer, HashSet<int> value) => writer.WriteArrayInt32(value.ToArray());

    protected override HashSet<int> Read(BytesReader reader) => [.. reader.ReadArrayInt32()!];
}
