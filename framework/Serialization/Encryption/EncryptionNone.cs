namespace JUXFramework;

/// <summary>Plain text behind a signature.</summary>
public class EncryptionNone : SignedEncryption
{
    protected override string Signature => "xJUXStd0.1";

    protected override string Convert(string text) => text;
}
