namespace JUXFramework;

/// <summary>An entry of a list, which is filled anew rather than made anew.</summary>
public interface IMenuComponent<in TSettings> : IMenu
{
    void Update(TSettings settings);
}
