using System;

/// <summary>A value cannot be written or read in a stored form.</summary>
public class SerializationException : Exception
{
    public SerializationException() { }

    public SerializationException(string message)
        : base(message) { }
}
