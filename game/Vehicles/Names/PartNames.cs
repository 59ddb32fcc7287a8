using System;

namespace FOZ;

/// <summary>The rules for the names of part models that trucks and store lists have in common.</summary>
/// <param name="Cylinders">4, 6 or 8.</param>
public readonly record struct PartNames(BlockMount Mount, int Cylinders, ChassisType Orientation)
{
    public const string EmptyBody = "Assets/NUQ/Prefabs/Parts/Empty/Body_LOD0";
    public const string EmptyEngine = "Empty/Engine_LOD0";
    public const string ErrorEntity = "Assets/NUQ/Prefabs/Parts/Empty/ErrorEntity" + Extension;

    internal const string Extension = ".prefab";

    private static readonly int[] risingExhaustIds = [2, 5, 7, 8]; // their pipes go straight up from the engine

    /// <summary>Such as "A_V8".</summary>
    private string Engine => $"{Mount}_V{Cylinders}";

    internal static string AtLevel(string name, int lod) => $"{name}_LOD{lod}{Extension}";

    internal static T Needed<T>(T? part)
        where T : PartData => part ?? throw new MissingPartException(typeof(T));

    /// <summary>The text for the placeholder in the names of exhausts that stand behind the cab.</summary>
    internal static string CabOf(TruckType type, bool hasCanopy) =>
        type is TruckType.Truck02 or TruckType.Truck03 or TruckType.Truck04 or TruckType.Truck05 ? "DualCab"
        : hasCanopy ? "Canopy"
        : "";

    internal static string TurboExhaust(ExhaustData exhaust, TurbochargerData? turbocharger) =>
        $"{exhaust.Info.Source}_0{Needed(turbocharger).Info.Id}";

    internal static string TurboHat(BlowerData blower, CarburetorData? carburetor) =>
        blower.Info.Source + (IsDouble(carburetor) ? "_Double" : "_Single");

    internal static bool IsDouble(CarburetorData? carburetor) =>
        Needed(carburetor).Info.CarburetorType == CarburetorType.Double;

    /// <param name="body">An ending for bodies that need an exhaust of their own.</param>
    internal string BlockExhaust(ExhaustData exhaust, string cab, string body = "")
    {
        string name = exhaust.Info.Source.Replace("{0}", cab, StringComparison.Ordinal); // exhausts behind the cab have this placeholder
        return $"{name}{body}{(exhaust.Info.HasAlternateMountPrefab ? $"_{Orientation}" : "")}_{Engine}";
    }

    internal string Intake(SuperchargerData intake, bool isDouble) =>
        $"{intake.Info.Source}_{(isDouble ? "Double" : "Single")}Intake_{Engine}";

    internal string Hood(HoodData hood, SuperchargerData? supercharger, BlowerData? blower, ExhaustData? exhaust) =>
        hood.Info.Source
        + (
            Orientation == ChassisType.Front && IsTall(supercharger, blower, exhaust) && !hood.Info.HasBlowerHole
                ? "_BlowerAlt"
                : ""
        );

    /// <summary>Whether an engine with these parts needs a hole in a hood above it.</summary>
    internal static bool IsTall(SuperchargerData? supercharger, BlowerData? blower, ExhaustData? exhaust) =>
        supercharger is not null
        || blower is { Info.RequiresCutOut: true }
        || exhaust is not null && Rises(exhaust.Info);

    internal static bool Rises(ExhaustInfo exhaust) => risingExhaustIds.Contains(exhaust.Id);

    /// <summary>
    /// The name of a part that depends on nothing but the engine and where it sits, or on nothing at all.
    /// </summary>
    internal string Of(PartData part) =>
        part.Info.Source
        + part switch
        {
            RockerData => $"_{Engine}",
            SumpData => Engine,
            SuperchargerData => $"_V{Cylinders}",
            ChassisData => $"_{Orientation}{Mount}",
            GearstickData => Orientation == ChassisType.Front ? "_Front_Mount" : "_Standard_Mount",
            CockpitData => $"_{Orientation}",
            _ => "",
        };
}
