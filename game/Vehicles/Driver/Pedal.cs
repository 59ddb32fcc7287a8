/*
 * Tells which pedal the foot is on; PedalManager.Update picks Accelerator when both inputs are
 * equal.
 */
namespace FOZ;

public enum Pedal
{
    Accelerator,
    Brake,
    Clutch,
}
