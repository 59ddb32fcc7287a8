namespace JUXFramework;

/// <summary>What becomes of a key that a table holds already.</summary>
public enum DuplicateMode { Override = 0, Exception = 1 }
