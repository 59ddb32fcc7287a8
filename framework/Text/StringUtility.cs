using System.Security.Cryptography;

namespace JUXFramework;

public static class StringUtility
{
    /// <summary>Capital letters and digits by chance.</summary>
    public static string RandomString(int length) => RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", length);
}
