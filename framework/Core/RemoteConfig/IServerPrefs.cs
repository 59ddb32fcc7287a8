using System.Diagnostics.CodeAnalysis;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Named values that can change without a new version of the game. The caller supplies the default.</summary>
public interface IServerPrefs
{
    /// <summary>False when there is no such value, or it can't be read as a T.</summary>
    bool TryGet<T>(string key, [NotNullWhen(true)] out T? value);
    T Get<T>(string key, T defaultValue);
    object? Get(string key, object? defaultValue);

    /// <summary>Completes with true when the values are available, or with false if there will be none.</summary>
    Task<bool> IsReady();
}
