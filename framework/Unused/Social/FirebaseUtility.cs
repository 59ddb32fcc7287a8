using System.Threading.Tasks;

namespace JUXFramework.Firebase;

public static class FirebaseUtility
{
    /// <summary>
    /// Whether the kit for the hosted services works on this machine. The desktop game comes without it.
    /// </summary>
    public static Task<bool> CheckAvailability() => Task.FromResult(false);
}
