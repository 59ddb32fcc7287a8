/*
 * Holds shader values in a small array, at most one entry per id, found by linear search. Names
 * are turned into ids first, so both ways of calling meet in the same entry. Setters get their
 * entry from Slot, which appends a blank one for a new id, and raise Version when they store
 * something; readers go through IndexOf and fall back to zero or null. Whole tables can be copied,
 * overlaid, compared or added to a fingerprint.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Shader values by name or id. A value that was never set reads as 0 or none.</summary>
public class ValueTable
{
    /// <summary>
    /// Filled from the front. Slots from count onwards stay blank, which Slot relies on when it
    /// hands out a new one.
    /// </summary>
    private Entry[] entries = [];
    private int count;

    /// <summary>Increases with each change.</summary>
    internal int Version { get; private set; }

    internal ReadOnlySpan<Entry> Entries => entries.AsSpan(0, count);

    public bool IsEmpty => count == 0;

    public bool Has(string name) => Has(Shader.IdOf(name));

    public bool Has(int id) => IndexOf(id) >= 0;

    public float GetFloat(string name) => GetFloat(Shader.IdOf(name));

    public float GetFloat(int id) => GetVector(id).X;

    public void SetFloat(string name, float value) => SetFloat(Shader.IdOf(name), value);

    /// <summary>
    /// Stored as a vector: 0.5 becomes (0.5, 0, 0, 0), so the other three components of an earlier
    /// vector are lost.
    /// </summary>
    public void SetFloat(int id, float value) => SetVector(id, new Vector4(value, 0f, 0f, 0f));

    public Vector4 GetVector(string name) => GetVector(Shader.IdOf(name));

    /// <summary>
    /// The kind isn't checked, which lets GetFloat and GetColor read through here as well.
    /// </summary>
    public Vector4 GetVector(int id) => IndexOf(id) is >= 0 and var i ? entries[i].Value : default;

    public void SetVector(string name, Vector4 value) => SetVector(Shader.IdOf(name), value);

    public void SetVector(int id, Vector4 value) => Set(id, ValueKind.Vector, value);

    /// <summary>Colours are given as sRGB and reach the shader in linear light.</summary>
    public Color GetColor(string name) => GetColor(Shader.IdOf(name));

    public Color GetColor(int id) => GetVector(id);

    public void SetColor(string name, Color value) => SetColor(Shader.IdOf(name), value);

    public void SetColor(int id, Color value) => Set(id, ValueKind.Color, value);

    public void SetMatrix(string name, in Matrix4x4 value) => SetMatrix(Shader.IdOf(name), value);

    /// <summary>
    /// Unlike the other setters this doesn't compare first, so Version rises even for an equal
    /// matrix.
    /// </summary>
    public void SetMatrix(int id, in Matrix4x4 value)
    {
        ref Entry entry = ref Slot(id);
        entry.Kind = ValueKind.Matrix;
        entry.Matrix = value;
        Version++;
    }

    /// <summary>A destroyed texture reads as none.</summary>
    public Texture? GetTexture(string name) => GetTexture(Shader.IdOf(name));

    public Texture? GetTexture(int id) =>
        IndexOf(id) is >= 0 and var i && entries[i].Texture.Exists() ? entries[i].Texture : null;

    public void SetTexture(string name, Texture? value) => SetTexture(Shader.IdOf(name), value);

    public void SetTexture(int id, Texture? value)
    {
        ref Entry entry = ref Slot(id);
        // The kind is tested too, so that setting null on a new id still records a texture entry.
        if (entry.Kind == ValueKind.Texture && ReferenceEquals(entry.Texture, value))
            return;
        entry.Kind = ValueKind.Texture;
        entry.Texture = value;
        Version++;
    }

    public void Clear()
    {
        // Blanks the used slots but keeps the array for refilling. It also drops the references to
        // textures.
        Array.Clear(entries, 0, count);
        count = 0;
        Version++;
    }

    public void CopyFrom(ValueTable other)
    {
        // The array is replaced only if it is too short; otherwise the old entries are blanked, so
        // none remain behind a shorter copy.
        if (entries.Length < other.count)
            entries = new Entry[other.entries.Length];
        else
            Array.Clear(entries, 0, count);
        Array.Copy(other.entries, entries, other.count);
        count = other.count;
        Version++;
    }

    /// <summary>Copies the other table's values over these, and keeps those that it doesn't have.</summary>
    public void Overlay(ValueTable other)
    {
        // The whole entry is replaced, including its kind; ids that are new here are appended.
        foreach (ref readonly Entry entry in other.Entries)
            Slot(entry.Id) = entry;
        Version++;
    }

    public bool SameAs(ValueTable other)
    {
        foreach (ref readonly Entry theirs in other.Entries)
        {
            int index = IndexOf(theirs.Id);
            if (index < 0)
                return false;
            ref Entry own = ref entries[index];
            if (
                own.Kind != theirs.Kind
                || own.Value != theirs.Value
                || own.Matrix != theirs.Matrix
                || own.Texture != theirs.Texture
            )
                return false;
        }

        // Ids are unique within a table. If each of the other's entries was matched and the counts
        // agree, this table can't hold an extra one. Order doesn't matter.
        return count == other.count;
    }

    /// <summary>
    /// Adds the values themselves, not their version, as many are set again and again to what they were.
    /// </summary>
    internal void AddTo(ref Fingerprint print)
    {
        foreach (ref readonly Entry entry in Entries)
        {
            // The kind goes in as well, so a vector and a colour with the same numbers add
            // different data. A destroyed texture adds the same as none: just id and kind.
            print.Add(entry.Id, (int)entry.Kind);
            if (entry.Kind == ValueKind.Matrix)
                print.Add(entry.Matrix);
            else if (entry.Kind != ValueKind.Texture)
                print.Add(entry.Value);
            else if (entry.Texture.Exists())
                print.Add(entry.Texture.Id, entry.Texture.PictureCount);
        }
    }

    private void Set(int id, ValueKind kind, Vector4 value)
    {
        ref Entry entry = ref Slot(id);
        // A new entry has kind None, so even a zero vector gets past this test and is stored.
        if (entry.Kind == kind && entry.Value == value)
            return;
        entry.Kind = kind;
        entry.Value = value;
        Version++;
    }

    /// <summary>
    /// Returns a position in Entries, or -1. Entries are only appended, so a position holds until
    /// Clear or CopyFrom.
    /// </summary>
    internal int IndexOf(int id)
    {
        for (int i = 0; i < count; i++)
            if (entries[i].Id == id)
                return i;
        return -1;
    }

    /// <summary>
    /// Finds or appends the entry for an id. Use the reference before the next call: growing moves
    /// the entries to a new array, and the old reference would write to the abandoned one.
    /// </summary>
    private ref Entry Slot(int id)
    {
        int index = IndexOf(id);
        if (index < 0)
        {
            // Capacity goes 0, 4, 8, 16.
            if (count == entries.Length)
                Array.Resize(ref entries, Math.Max(4, count * 2));
            index = count++;
            entries[index].Id = id;
        }
        return ref entries[index];
    }

    internal enum ValueKind : byte
    {
        None,
        Vector,
        Color,
        Matrix,
        Texture,
    }

    internal struct Entry
    {
        public int Id;
        public ValueKind Kind;
        public Vector4 Value;
        public Matrix4x4 Matrix;
        public Texture? Texture;
    }
}
