namespace JUXFramework;

/// <summary>An entry of a list, which is refilled rather than made again.</summary>
public interface IMenuComponent<in TSettings> : IMenu
{
    void Update(TSettings settings);
}
