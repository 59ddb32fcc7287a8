/*
 * Turns a byte array into text, a file on disk or a mail attachment.
 */
using System.Net.Mail;
using System.Text;
using JUXFramework.IO;

namespace JUXFramework;

public static class ByteExtensions
{
    /// <summary>Reads the bytes as UTF-8.</summary>
    public static string ToText(this byte[] bytes) => Encoding.UTF8.GetString(bytes);

    public static FileInfo ToFile(this byte[] bytes, string fileName)
    {
        File.WriteAllBytes(fileName, bytes);
        return new FileInfo(fileName);
    }

    /// <summary>
    /// The attachment reads from the array itself, so leave the bytes unchanged until the mail is
    /// sent.
    /// </summary>
    public static Attachment ToAttachment(this byte[] bytes, string fileName) =>
        new(new System.IO.MemoryStream(bytes, writable: false), fileName);
}
