/*
 * Gives listed engine parts a category type of their own for ByKey lookups.
 */
namespace FOZ;

public sealed class EnginePartCategoryInfo : PartCategoryInfo;
