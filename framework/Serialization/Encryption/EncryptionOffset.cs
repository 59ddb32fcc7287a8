using System.Linq;

namespace JUXFramework;

/// <summary>The text with every character shifted the same way.</summary>
public class EncryptionOffset : SignedEncryption
{
    private const int Key = 0x2A5;

    protected override string Signature => "xJUXEnc0.1";

    protected override string Convert(string text) => string.Concat(text.Select(c => (char)(c ^ Key)));
}
