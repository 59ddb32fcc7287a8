using JUXFramework.ThreadSafe;

namespace JUXFramework;

public static class EncryptionFactory
{
    /// <summary>Developers see their texts in the clear.</summary>
    public static IEncryption GetDefault() => Debug.isDebugBuild ? new EncryptionNone() : new EncryptionOffset();
}
