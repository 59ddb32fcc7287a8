/*
 * Describes a chassis model: the range, default and step of its suspension height, and its upgrade
 * stage. ChassisData takes its starting heights and limits from here.
 */
using System;
using JUXFramework;

namespace FOZ;

public class ChassisInfo : BodyInfo, IStageableUpgrade
{
    /// <summary>Heights in metres.</summary>
    public float MinSuspensionDistance { get; internal set; }
    public float DefaultSuspensionDistance { get; internal set; }
    public float MaxSuspensionDistance { get; internal set; }
    public float SuspensionDistanceIncrement { get; internal set; }
    public int UpgradeStage { get; internal set; }

    /// <summary>
    /// The category is looked up among the engine part categories, although the chassis itself is a
    /// BodyInfo.
    /// </summary>
    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("chassis");

    /// <summary>How far above its lowest setting a height is.</summary>
    public float CalculateSuspensionTargetDistance(float distance) => distance - MinSuspensionDistance;

    /// <summary>
    /// With heights from 0.3 to 0.5 the range is 0.2, and a height of 0.4 lies 0.1 above the
    /// lowest.
    /// </summary>
    public float CalculateSuspensionTargetRange() => MathF.Abs(MaxSuspensionDistance - MinSuspensionDistance);

    public override void Serialize(BytesWriter writer)
    {
        // The base fields come first, and Deserialize must read everything in the same order and
        // with the same types.
        base.Serialize(writer);
        writer.WriteSingle(MinSuspensionDistance);
        writer.WriteSingle(DefaultSuspensionDistance);
        writer.WriteSingle(MaxSuspensionDistance);
        writer.WriteSingle(SuspensionDistanceIncrement);
        writer.WriteInt32(UpgradeStage);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        MinSuspensionDistance = reader.ReadSingle();
        DefaultSuspensionDistance = reader.ReadSingle();
        MaxSuspensionDistance = reader.ReadSingle();
        SuspensionDistanceIncrement = reader.ReadSingle();
        UpgradeStage = reader.ReadInt32();
    }
}
