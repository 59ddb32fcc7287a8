/*
 * Checks which parts each cause of wear affects, and how strongly. It sets a single field of
 * WearResults to 1, asks for the wear of a new instance of every concrete wearable part type in
 * the assembly, and compares the result as one line of text. The types are found by reflection, so
 * a new part class joins the check without a change here.
 */
using System;
using System.Globalization;
using System.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WearCausesTests
{
    /// <summary>
    /// The kinds of parts that a cause wears, and the shares of the wear that they take. Water wears them all.
    /// </summary>
    [Theory]
    [InlineData("TopSpeedWear", "Exhaust, Gearbox, Gearstick, Intercooler, Radiator, TyreFront × 0.2, TyreRear × 0.2")]
    [InlineData("SteeringWear", "AxleFront, AxleRear, SuspensionFront, SuspensionRear, TyreFront × 0.2")]
    [InlineData("MaxRPMWear", "Block, Blower, Carburetor, FuelTank, Rocker, Supercharger, Turbocharger")]
    [InlineData("WheelSlipWear", "TyreFront, TyreRear, WheelFront, WheelRear")]
    [InlineData("LargeVelocityShiftWear", "Gearbox")]
    [InlineData(
        "BodyCollisionWear",
        "Bullbar, Cabin, Canopy, Chassis × 0.5, FrontArch, FrontBumper, Grill, Hood, Rear, RearBumper, TrayDoor"
    )]
    [InlineData("AxleFrontCollisionWear", "AxleFront")]
    [InlineData("AxleRearCollisionWear", "AxleRear")]
    [InlineData("WheelFrontCollisionWear", "TyreFront, WheelFront")]
    [InlineData("WheelRearCollisionWear", "TyreRear, WheelRear")]
    [InlineData("SuspensionFrontWear", "SuspensionFront")]
    [InlineData("SuspensionRearWear", "SuspensionRear")]
    public void EachCauseOfWearAffectsTheRightParts(string cause, string parts)
    {
        // WearResults is a struct, so it is boxed before reflection writes to it. SetValue on an
        // unboxed variable would change a temporary copy, and all shares would stay 0.
        object wear = default(WearResults);
        typeof(WearResults).GetField(cause)!.SetValue(wear, 1f);
        var worn = typeof(PartData)
            .Assembly.GetTypes()
            .Where(static type =>
                !type.IsAbstract && type.IsAssignableTo(typeof(PartData)) && type.IsAssignableTo(typeof(IWearable))
            )
            .Select(type =>
                (
                    Kind: type.Name.Replace("Data", "", StringComparison.Ordinal),
                    Share: ((WearResults)wear).GetWearDelta((IWearable)Activator.CreateInstance(type, nonPublic: true)!)
                )
            )
            .Where(static part => part.Share != 0f)
            .OrderBy(static part => part.Kind, StringComparer.Ordinal)
            .Select(static part =>
                part.Share == 1f
                    ? part.Kind
                    : string.Create(CultureInfo.InvariantCulture, $"{part.Kind} × {part.Share}")
            );
        // Shares of 0 are left out, a share of 1 shows the bare name, and others are written like
        // "Chassis × 0.5". The expected text must list its parts in ordinal order.
        Assert.Equal(parts, string.Join(", ", worn));
    }
}
