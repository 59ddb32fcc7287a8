namespace JUXFramework;

/// <summary>An options row that has no value, and is only pressed.</summary>
public interface IOptionsRowButton : IOptionsRow;
