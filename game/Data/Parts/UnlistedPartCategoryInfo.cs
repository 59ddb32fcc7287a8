namespace FOZ;

/// <summary>Parts that no upgrade screen offers.</summary>
public sealed class UnlistedPartCategoryInfo : PartCategoryInfo;
