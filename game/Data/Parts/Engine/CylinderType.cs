/*
 * Names cylinder layouts, numbered so that Count can calculate from them.
 */
namespace FOZ;

public enum CylinderType
{
    None = 0,
    Four = 1,
    Six = 2,
    Eight = 3,
}
