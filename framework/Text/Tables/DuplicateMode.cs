namespace JUXFramework;

/// <summary>What a table does with a row whose key it has already.</summary>
public enum DuplicateMode { Override = 0, Exception = 1 }
