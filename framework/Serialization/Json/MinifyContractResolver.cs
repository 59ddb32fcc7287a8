namespace JUXFramework.Serialization;

/// <summary>The same members, for the compact settings.</summary>
public class MinifyContractResolver : WritablePropertiesOnlyResolver;
