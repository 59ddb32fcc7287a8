/*
 * Encrypt puts the signature before the converted text and Decrypt cuts it off before converting
 * again, so a derived class must give a Convert that undoes itself.
 */
using System;

namespace JUXFramework;

/// <summary>Puts a signature in front; one conversion serves both directions.</summary>
public abstract class SignedEncryption : Encryption
{
    protected abstract string Signature { get; }
    protected abstract string Convert(string text);

    public override string Encrypt(string text) => Signature + Convert(text);

    /// <summary>
    /// Text without the signature is still converted, not returned as it is.
    /// </summary>
    public override string Decrypt(string encryptedText) =>
        Convert(HasSignature(encryptedText) ? encryptedText[Signature.Length..] : encryptedText);

    public override bool HasSignature(string data) => data.StartsWith(Signature, StringComparison.Ordinal);
}
