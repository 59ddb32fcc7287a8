using System;

namespace JUXFramework;

/// <summary>A storage could not be brought to the current version. It still holds what it held before.</summary>
public class UpgradeException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    public readonly string SerializedMetadata = message;
}
