using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Asks a service whose whole answer is the address. The result is empty when it doesn't answer.</summary>
public sealed class RawAddressProvider(string url) : IPAddressProvider
{
    public async Task<string> GetIP()
    {
        string answer = "";
        await new WebRequest(url, timeout: 3f).SendRequest(completeDelegate: (_, _, text, _) => answer = text);
        return answer;
    }
}
