using System;
using System.IO;

namespace EngineLayer;

/// <summary>Another program has kept a file from being changed or read for longer than the game could wait. Later it may work.</summary>
public sealed class HeldFileException(string path, Exception cause) : IOException($"\"{path}\" is in use by another program: {cause.Message}", cause)
{
    public string Path { get; } = path;
}
