namespace FOZ;

/// <summary>Marks the extensions that only some ways of painting have.</summary>
public interface IPaintUtilityExtension;
