namespace JUXFramework.Serialization;

/// <summary>The forms a row can take. Saves are <see cref="JSON"/>.</summary>
public enum DataFormat { Binary, JSON, Nodes }
