namespace JUXFramework;

/// <summary>A line of a screen of options.</summary>
public interface IOptionsRow : INavigable;
