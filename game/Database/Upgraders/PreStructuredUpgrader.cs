using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Base of the upgraders that may meet records of the first format.</summary>
public abstract class PreStructuredUpgrader : StorageUpgrader;
