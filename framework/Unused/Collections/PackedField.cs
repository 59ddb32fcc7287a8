using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>A value that is stored as bytes, and packed only when it has changed.</summary>
[Serializable]
public abstract class PackedField<T> : IStoredCalls
    where T : class
{
    [Stored]
    private byte[]? _bytes;
    private bool dirty = true; // the value differs from the bytes

    protected PackedField(T value) => Value = value;

    protected T Value { get; private set; }

    void IStoredCalls.BeforeStored()
    {
        if (!dirty)
            return;
        var writer = new BytesWriter();
        Write(writer, Value);
        _bytes = writer.CopyBuffer();
        dirty = false;
    }

    void IStoredCalls.AfterRead()
    {
        if (_bytes.IsNullOrEmpty())
            return;
        Value = Read(new BytesReader(_bytes));
        _bytes = null;
        dirty = true;
    }

    protected void MarkChanged() => dirty = true;

    protected abstract void Write(BytesWriter writer, T value);
    protected abstract T Read(BytesReader reader);
}
