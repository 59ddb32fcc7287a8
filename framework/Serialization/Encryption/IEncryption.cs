namespace JUXFramework;

/// <summary>
/// Converts text to a form that can't be read at a glance, and back. It is no protection: never trust it with a secret.
/// </summary>
public interface IEncryption
{
    string Decrypt(string encryptedText);
    string Encrypt(string text);

    /// <summary>Whether the text is already in the encoded form.</summary>
    bool HasSignature(string data);
}
