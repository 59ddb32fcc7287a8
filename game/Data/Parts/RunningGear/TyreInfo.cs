/*
 * Describes a tyre model: its pressure range, size, tread, offsets and the rates that define its
 * springing. The rates come in pairs, for the lowest and the highest pressure. The Calculate
 * methods turn a pressure into its place in the range and blend the matching pair by it. TyreData
 * takes its default pressure and limits from here.
 */
using System;
using System.Numerics;
using JUXFramework;

namespace FOZ;

public class TyreInfo : EngineInfo
{
    /// <summary>Pressures in pascals.</summary>
    public float MinPressure { get; internal set; }
    public float MaxPressure { get; internal set; }
    /// <summary>
    /// The step by which the pressure adjustable moves, handed on by TyreData.
    /// </summary>
    public float PressureIncrement { get; internal set; }
    public float DefaultPressure { get; internal set; }

    /// <summary>In inches.</summary>
    public int Diameter { get; internal set; }

    /// <summary>Resource path of the picture that skid marks repeat.</summary>
    public string TreadTexture { get; internal set; } = "";
    public float TireDampingFactor { get; internal set; }

    /// <summary>How far the wheel sits from its place.</summary>
    public Vector3 RearOffset { get; internal set; }
    /// <summary>
    /// Front and rear have separate offsets because the same tyre model serves both ends.
    /// </summary>
    public Vector3 FrontOffset { get; internal set; }
    public float OverTravelStopRate { get; internal set; }
    public Vector2 TireMaterial { get; internal set; }
    public float Ratio { get; internal set; }
    public float Displacement { get; internal set; }

    /// <summary>Rates at the lowest and at the highest pressure.</summary>
    public float MinBounceRate { get; internal set; }
    /// <summary>
    /// Belongs to MaxPressure, not to the larger rate: a Max value below its Min is valid and makes
    /// the rate fall as pressure rises.
    /// </summary>
    public float MaxBounceRate { get; internal set; }
    public float MinBumpRate { get; internal set; }
    public float MaxBumpRate { get; internal set; }
    public float MinReboundRate { get; internal set; }
    public float MaxReboundRate { get; internal set; }
    public float MinTireRate { get; internal set; }
    public float MaxTireRate { get; internal set; }
    public Vector3 WheelScale { get; internal set; }

    /// <summary>
    /// The grip figure alone is what players compare; pressure and rates don't enter into it.
    /// </summary>
    public override PartStat GetStat() => new PartStat.Grip(Grip);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("tyre");

    /// <summary>Where a pressure lies in the tyre's range, 0 to 1.</summary>
    public float GetPressurePercentage(float pressure) =>
        (Math.Clamp(pressure, MinPressure, MaxPressure) - MinPressure) / (MaxPressure - MinPressure);

    /// <summary>
    /// With pressures from 100000 to 300000 and rates from 200 to 400, a pressure of 150000 lies at
    /// 0.25 of the range and gives a rate of 250.
    /// </summary>
    public float CalculateTireRate(float pressure) => Rate(MinTireRate, MaxTireRate, pressure);

    public float CalculateBounceRate(float pressure) => Rate(MinBounceRate, MaxBounceRate, pressure);

    public float CalculateBumpRate(float pressure) => Rate(MinBumpRate, MaxBumpRate, pressure);

    public float CalculateReboundRate(float pressure) => Rate(MinReboundRate, MaxReboundRate, pressure);

    public override void Serialize(BytesWriter writer)
    {
        // Written without names or a count, so Deserialize has to match it line by line. A field
        // that is added, moved or given another type in one method must change likewise in the
        // other, or the values after it are read wrongly.
        base.Serialize(writer);
        writer.WriteSingle(MinPressure);
        writer.WriteSingle(MaxPressure);
        writer.WriteSingle(PressureIncrement);
        writer.WriteSingle(DefaultPressure);
        writer.WriteInt32(Diameter);
        writer.WriteString(TreadTexture);
        writer.WriteSingle(TireDampingFactor);
        writer.WriteVector3(RearOffset);
        writer.WriteVector3(FrontOffset);
        writer.WriteSingle(OverTravelStopRate);
        writer.WriteVector2(TireMaterial);
        writer.WriteSingle(Ratio);
        writer.WriteSingle(Displacement);
        writer.WriteSingle(MinBounceRate);
        writer.WriteSingle(MaxBounceRate);
        writer.WriteSingle(MinBumpRate);
        writer.WriteSingle(MaxBumpRate);
        writer.WriteSingle(MinReboundRate);
        writer.WriteSingle(MaxReboundRate);
        writer.WriteSingle(MinTireRate);
        writer.WriteSingle(MaxTireRate);
        writer.WriteVector3(WheelScale);
    }

    public override void Deserialize(BytesReader reader)
    {
        // The base reads its part first, which leaves the reader at MinPressure.
        base.Deserialize(reader);
        MinPressure = reader.ReadSingle();
        MaxPressure = reader.ReadSingle();
        PressureIncrement = reader.ReadSingle();
        DefaultPressure = reader.ReadSingle();
        Diameter = reader.ReadInt32();
        TreadTexture = reader.ReadText();
        TireDampingFactor = reader.ReadSingle();
        RearOffset = reader.ReadVector3();
        FrontOffset = reader.ReadVector3();
        OverTravelStopRate = reader.ReadSingle();
        TireMaterial = reader.ReadVector2();
        Ratio = reader.ReadSingle();
        Displacement = reader.ReadSingle();
        MinBounceRate = reader.ReadSingle();
        MaxBounceRate = reader.ReadSingle();
        MinBumpRate = reader.ReadSingle();
        MaxBumpRate = reader.ReadSingle();
        MinReboundRate = reader.ReadSingle();
        MaxReboundRate = reader.ReadSingle();
        MinTireRate = reader.ReadSingle();
        MaxTireRate = reader.ReadSingle();
        WheelScale = reader.ReadVector3();
    }

    /// <summary>
    /// Shared by the four Calculate methods. A pressure outside the range counts as its nearest
    /// limit, so the result stays between min and max. MaxPressure must be above MinPressure,
    /// because their difference is the divisor.
    /// </summary>
    private float Rate(float min, float max, float pressure) => float.Lerp(min, max, GetPressurePercentage(pressure));
}
