using System;
using System.Security.Cryptography;
using System.Text;

namespace LibFTPServ;

public static class HelperFunctions
{
    /// <summary>The form in which user lists keep passwords.</summary>
    public static string SHA1Hash(string source) =>
        Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(source)));

    /// <summary>Puts a single slash in front of each name; one at the end is kept.</summary>
    public static string FixPath(string path)
    {
        string names = string.Join('/', Segments(path));
        return names.Length > 0 && path.EndsWith('/') ? $"/{names}/" : $"/{names}";
    }

    public static string GenerateUniqueFileName() => new Guid(RandomNumberGenerator.GetBytes(16)).ToString();

    internal static string[] Segments(string path) => path.Split('/', StringSplitOptions.RemoveEmptyEntries);

    internal static string LastName(string path) => path[(path.LastIndexOf('/') + 1)..];
}
