/*
 * Selects whether IPAddress.GetLocalIP looks for IPv4 or IPv6.
 */
namespace JUXFramework;

public enum ADDRESSFAM
{
    IPv4,
    IPv6,
}
