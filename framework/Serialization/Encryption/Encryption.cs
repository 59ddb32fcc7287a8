/*
 * Leaves the three members of IEncryption abstract, so concrete derived classes must supply them.
 */
namespace JUXFramework;

public abstract class Encryption : IEncryption
{
    public abstract string Decrypt(string encryptedText);
    public abstract string Encrypt(string text);
    public abstract bool HasSignature(string data);
}
