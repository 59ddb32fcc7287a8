using System;
using System.IO;

namespace EngineLayer;

/// <summary>
/// Another program has kept a file from being changed or read for longer than the game could wait. Later it may work.
/// </summary>
public sealed class HeldFileException : IOException
{
    public HeldFileException(string path, Exception cause)
        : base($"\"{path}\" is in use by another program: {cause.Message}", cause)
    {
        Path = path;
        HResult = cause.HResult; // tells whether it is held for sure
    }

    public string Path { get; }
}
