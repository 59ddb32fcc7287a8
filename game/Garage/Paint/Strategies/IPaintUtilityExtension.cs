namespace FOZ;

/// <summary>Marks what only some ways of painting can do.</summary>
public interface IPaintUtilityExtension;
