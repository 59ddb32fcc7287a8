using System.Threading.Tasks;

namespace JUXFramework;

public interface IPAddressProvider
{
    /// <summary>The public address of this machine, as the service wrote it.</summary>
    Task<string> GetIP();
}
