namespace JUXFramework;

/// <summary>A row of an options screen.</summary>
public interface IOptionsRow : INavigable;
