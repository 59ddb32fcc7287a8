/*
 * A separate class of category, so that ByKey can search body categories alone.
 */
namespace FOZ;

public sealed class BodyPartCategoryInfo : PartCategoryInfo;
