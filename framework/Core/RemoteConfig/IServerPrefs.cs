using System.Diagnostics.CodeAnalysis;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Named values that can change without a new version of the game. Whoever reads one brings its default.</summary>
public interface IServerPrefs
{
    /// <summary>False when there is no such value, or it can't be read as a T.</summary>
    bool TryGet<T>(string key, [NotNullWhen(true)] out T? value);
    T Get<T>(string key, T defaultValue);
    object? Get(string key, object? defaultValue);

    /// <summary>Ends when the values are there, or with false when there will be none.</summary>
    Task<bool> IsReady();
}
