/*
 * Holds the figures that engine content shares and turns them to and from bytes. Subclasses with
 * fields of their own, such as BlockInfo, call these methods first and then handle their own
 * fields. A value added or moved here therefore shifts everything that follows in their data.
 */
using JUXFramework;

namespace FOZ;

/// <summary>
/// Engine parts and running gear. A truck's power, torque, engine speeds and grip come from what its parts contribute
/// here.
/// </summary>
public abstract class EngineInfo : PartInfo, IStageableUpgrade
{
    /// <summary>In newton metres.</summary>
    public float MaxTorque { get; internal set; }
    public float MaxTorqueRPM { get; internal set; }

    /// <summary>In kilowatts.</summary>
    public float MaxPower { get; internal set; }
    public float MaxPowerRPM { get; internal set; }
    public float MaxRPM { get; internal set; }
    public float EngineFrictionFactor { get; internal set; }
    public float Grip { get; internal set; }
    public int UpgradeStage { get; internal set; }

    /// <summary>
    /// The base's data must come first, because Deserialize reads it first.
    /// </summary>
    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteSingle(MaxTorque);
        writer.WriteSingle(MaxTorqueRPM);
        writer.WriteSingle(MaxPower);
        writer.WriteSingle(MaxPowerRPM);
        writer.WriteSingle(MaxRPM);
        writer.WriteSingle(EngineFrictionFactor);
        writer.WriteSingle(Grip);
        writer.WriteInt32(UpgradeStage);
    }

    /// <summary>
    /// Seven singles follow one another, so swapping two reads raises no type error: torque would
    /// simply end up as power.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        MaxTorque = reader.ReadSingle();
        MaxTorqueRPM = reader.ReadSingle();
        MaxPower = reader.ReadSingle();
        MaxPowerRPM = reader.ReadSingle();
        MaxRPM = reader.ReadSingle();
        EngineFrictionFactor = reader.ReadSingle();
        Grip = reader.ReadSingle();
        UpgradeStage = reader.ReadInt32();
    }
}
