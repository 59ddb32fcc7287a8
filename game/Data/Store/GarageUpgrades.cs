/*
 * Kinds of garage tool, whose numbers ToolUpgradeInfo writes out, so existing ones must keep their
 * values.
 */
namespace FOZ;

public enum GarageUpgrades
{
    None = 0,
    MechanicalRepairs = 1,
    EngineTuning = 2,
    ToolUpgrades = 3,
    EngineRepairs = 4,
    TyreUpgrades = 5,
}
