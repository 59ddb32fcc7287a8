namespace JUXFramework;

/// <summary>Marks the records that a phase may return to its owner as its result.</summary>
public interface IData;
