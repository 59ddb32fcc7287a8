using EngineLayer;

namespace FOZ;

/// <summary>The coarse meshes of one truck body, from which the damage caches of its panels are made.</summary>
public class DamageSkeletonSetup : Component
{
    /// <summary>The meshes that no dent gets past, one for each upgrade stage of the chassis.</summary>
    public Mesh[] DeformLimitMeshs = [];

    public Mesh? Hood,
        Front,
        Grill,
        FrontBumper,
        RearBumper,
        Cabin,
        Canopy,
        Rear,
        Tray;

    /// <summary>The mesh for a panel. For any other part, logs an error and returns null.</summary>
    public Mesh? GetForPart(BodyData part)
    {
        switch (part)
        {
            case HoodData:
                return Hood;
            case FrontArchData:
                return Front;
            case GrillData:
                return Grill;
            case FrontBumperData:
                return FrontBumper;
            case CabinData:
                return Cabin;
            case CanopyData:
                return Canopy;
            case RearData:
                return Rear;
            case TrayDoorData:
                return Tray;
            case RearBumperData:
                return RearBumper;
            default:
                EngineLog.Error("failed to find for part type {0}: " + part.GetType().Name);
                return null;
        }
    }
}
