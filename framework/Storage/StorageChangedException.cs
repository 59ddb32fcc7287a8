using System.IO;

namespace JUXFramework;

/// <summary>
/// Somebody else's saves have appeared where this game has none yet, or have replaced those that it has loaded. They
/// must stay as they are.
/// </summary>
public sealed class StorageChangedException(string folder)
    : IOException($"Something else has written to \"{folder}\" since it was opened.");
