/*
 * Makes random texts with the system's cryptographic generator, which gives each of the 36
 * characters an equal chance.
 */
using System.Security.Cryptography;

namespace JUXFramework;

public static class StringUtility
{
    /// <summary>Random capital letters and digits.</summary>
    public static string RandomString(int length) =>
        RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", length);
}
