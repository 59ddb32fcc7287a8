namespace JUXFramework;

/// <summary>
/// Text in a form that does not read at a glance, and back. It keeps nobody out: never trust it with a secret.
/// </summary>
public interface IEncryption
{
    string Decrypt(string encryptedText);
    string Encrypt(string text);

    /// <summary>Whether the text is already in the encoded form.</summary>
    bool HasSignature(string data);
}
