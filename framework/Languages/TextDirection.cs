/*
 * Distinguishes two text directions; an unset value means left-to-right.
 */
namespace JUXFramework;

public enum TextDirection
{
    LeftToRight = 0,
    RightToLeft = 1,
}
