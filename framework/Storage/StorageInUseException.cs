using System;
using System.IO;

namespace JUXFramework;

/// <summary>The player has started the game twice.</summary>
public sealed class StorageInUseException(Exception cause)
    : IOException("The saved games are in use by another running copy of the game.", cause);
