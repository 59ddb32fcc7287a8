namespace JUXFramework;

/// <summary>Marks what a phase may hand up to its owner as its result.</summary>
public interface IData;
