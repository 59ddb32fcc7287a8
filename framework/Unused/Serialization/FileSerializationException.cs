/// <summary>A <see cref="SerializationException"/> that concerns one file.</summary>
public class FileSerializationException : SerializationException
{
    /// <summary>
    /// Not added to the message, so a handler has to read it here to name the file.
    /// </summary>
    public readonly string filePath;

    public FileSerializationException(string filePath, string message)
        : base(message) => this.filePath = filePath;

    public FileSerializationException(string filePath) => this.filePath = filePath;
}
