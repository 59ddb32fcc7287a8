namespace JUXFramework.Serialization;

/// <summary>The resolver of the compact settings, with the same members as its base.</summary>
public class MinifyContractResolver : WritablePropertiesOnlyResolver;
