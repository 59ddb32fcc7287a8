using System;
using System.IO;

namespace JUXFramework;

/// <summary>MD5 digests as hexadecimal text. They reveal damage, not forgery.</summary>
public static class MD5
{
    public static string GetHash(byte[] bytes, bool uppercase = false)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        return GetHash(bytes, 0, bytes.Length, uppercase);
    }

    public static string GetHash(byte[] bytes, int offset, int count, bool uppercase = false)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        return ToText(System.Security.Cryptography.MD5.HashData(bytes.AsSpan(offset, count)), uppercase);
    }

    /// <summary>The digest of a stream from its current position to its end.</summary>
    public static string GetHash(Stream stream, bool uppercase = false)
    {
        ArgumentNullException.ThrowIfNull(stream);
        return ToText(System.Security.Cryptography.MD5.HashData(stream), uppercase);
    }

    private static string ToText(byte[] digest, bool uppercase) =>
        uppercase ? Convert.ToHexString(digest) : Convert.ToHexStringLower(digest);
}
