using System.IO;

namespace JUXFramework;

/// <summary>Others' saves have come to where this game has none yet, or have replaced those that it has loaded. They must stay as they are.</summary>
public sealed class StorageChangedException(string folder) : IOException($"Others have written to \"{folder}\" since it was opened.");
