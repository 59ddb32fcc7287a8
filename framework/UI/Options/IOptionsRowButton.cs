namespace JUXFramework;

/// <summary>A line of options that has no value, and is only pressed.</summary>
public interface IOptionsRowButton : IOptionsRow;
