using System;
using System.Linq;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text.RegularExpressions;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>The addresses of this machine, by which a developer reaches the game's servers.</summary>
public partial class IPAddress
{
    /// <summary>Services that answer with the caller's address and nothing else.</summary>
    public static string[] defaultIPServices { get; set; } =
    [
        "https://api.ipify.org",
        "https://ipv4.seeip.org",
        "https://v4.ident.me",
        "https://api4.my-ip.io",
        "https://ipv4.icanhazip.com",
        "https://ipecho.net/plain",
    ];

    /// <summary>The address that the internet sees, or "0.0.0.0" when no service answers.</summary>
    public static async Task<string> GetExternalIP()
    {
        var random = new Random(DateTime.UtcNow.Second);
        foreach (string service in defaultIPServices.OrderBy(_ => random.Next()))
        {
            string answer = (await new RawAddressProvider(service).GetIP()).Trim();
            if (IsValidIPv4(answer))
                return answer;
        }
        return "0.0.0.0";
    }

    public static bool IsValidIPv4(string? ip) =>
        ip is not null && FourNumbers().IsMatch(ip) && System.Net.IPAddress.TryParse(ip, out _);

    /// <summary>
    /// The last local address found; empty when there is none, null when the system has no IPv6 at all.
    /// </summary>
    public static string? GetLocalIP(ADDRESSFAM family)
    {
        if (family == ADDRESSFAM.IPv6 && !Socket.OSSupportsIPv6)
            return null;
        AddressFamily wanted = family == ADDRESSFAM.IPv4 ? AddressFamily.InterNetwork : AddressFamily.InterNetworkV6;
        return NetworkInterface
            .GetAllNetworkInterfaces()
            .SelectMany(adapter => adapter.GetIPProperties().UnicastAddresses)
            .Where(own => own.Address.AddressFamily == wanted)
            .Select(own => own.Address.ToString())
            .LastOrDefault(address => address != "127.0.0.1", "");
    }

    [GeneratedRegex(@"^(\d{1,3}\.){3}\d{1,3}$")]
    private static partial Regex FourNumbers();
}
