/*
 * Builds the suspension of a wheel as two parts: a housing at the origin and a child named pins at
 * the far end, facing back. Make asks Strut for a matching housing and pin for either shock, sets
 * them side by side and adds gas bottles if the form has them. Eye, Seat and Coil are used on both
 * halves, each built from its own origin at the eye and along z. At level 2 a strut is just a body
 * or a plain drum, with a rod.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Two shocks side by side for one wheel. The housing hangs on the chassis and looks along z at the pins, which stand
/// on the axle and look back. Nothing stretches: the parts on the pins slide into those on the housing.
/// </summary>
public static class ShockModel
{
    /// <summary>
    /// How far each shock stands from the middle, so the two are 0.34 apart.
    /// </summary>
    public const float Spread = 0.17f;

    /// <summary>
    /// The z at which the body ends and the rod goes in.
    /// </summary>
    private const float Body = 0.62f;

    public static Part Make(ModelKit kit, ShockForm form)
    {
        float length = Vector3.Distance(TruckLayout.ShockTop, TruckLayout.ShockBottom);
        var first = Strut(kit, form.First);
        var second = Strut(kit, form.Second);
        var housing = first.Housing.Move(Spread, 0f, 0f).Join(second.Housing.Move(-Spread, 0f, 0f));
        if (form.HasBottles && kit.Level < 2)
            housing.Join(Bottle(kit).Move(Spread, 0f, 0f).BothSides());
        var shock = new Part("Suspension", shape: housing);
        // The pins are turned to face back, which reverses their x axis. That is why the first pin
        // takes -Spread here although its housing took +Spread; with equal signs the two shocks
        // would swap pins.
        shock.Add(
            "pins",
            new(0f, 0f, length),
            Rotations.Look(-Vector3.UnitZ),
            first.Pin.Move(-Spread, 0f, 0f).Join(second.Pin.Move(Spread, 0f, 0f))
        );
        return shock;
    }

    private static (Shape Housing, Shape Pin) Strut(ModelKit kit, ShockForm.Strut strut)
    {
        // Radius and z, from the eye to the open end.
        var (radius, body, coil) = strut;
        // Two bands, and a knurled cap below, where the rod comes out.
        (float, float)[] line = kit.HasTrinkets
            ?
            [
                (0f, 0.03f),
                (0.03f, 0.03f),
                (radius, 0.06f),
                (radius, 0.2f),
                (radius + 0.004f, 0.204f),
                (radius + 0.004f, 0.224f),
                (radius, 0.228f),
                (radius, Body - 0.06f),
                (radius + 0.005f, Body - 0.055f),
                (radius + 0.005f, Body - 0.012f),
                (radius - 0.008f, Body),
                (0f, Body),
            ]
            :
            [
                (0f, 0.03f),
                (0.03f, 0.03f),
                (radius, 0.06f),
                (radius, Body - 0.02f),
                (radius - 0.008f, Body),
                (0f, Body),
            ];
        // The darker end belongs to the cap, which is in the outline only when there are trinkets.
        var housing = kit.Turned(Outline.Line(line), body)
            .Paint(Metals.Gunmetal, (middle, _) => kit.HasTrinkets && middle.Z > Body - 0.06f);
        // The rod must be long enough to stay in the body: with 1.0 between the eyes its tip is at
        // 0.22 in the housing, 0.4 inside. Beyond 1.4 it would come out.
        var pin = kit.Rod(new(0f, 0f, 0.02f), new(0f, 0f, 0.78f), 0.02f, Metals.Chrome);
        // One drum stands in for both springs and hides the body; a bare damper keeps its own.
        if (kit.Level == 2)
            return (coil is null ? housing : kit.Drum(0.074f, Body + 0.1f, coil), pin);
        housing.Join(Eye(kit));
        pin.Join(Eye(kit));
        if (coil is null)
            return (housing, pin.Join(kit.Drum(0.04f, 0.09f, Metals.Rubber, 0.014f).Move(0f, 0f, 0.05f)));
        // The spring of the housing has a radius of 0.08 and that of the pin 0.063, so the
        // narrower one goes into the wider when the wheel rises.
        housing.Join(Seat(kit, 0.094f), Coil(kit, 0.08f, Body - 0.1f, kit.IsFinest ? 8 : 6, coil));
        return (housing, pin.Join(Seat(kit, 0.078f), Coil(kit, 0.063f, 0.3f, kit.IsFinest ? 4 : 3, coil)));
    }

    /// <summary>
    /// The spring starts at 0.125, just past its seat, which ends at 0.118. The copy made by with
    /// leaves the form's own finish as it was.
    /// </summary>
    private static Shape Coil(ModelKit kit, float radius, float length, int turns, Finish finish) =>
        kit.Swept(
                Outline.Circle(kit.IsFinest ? 0.016f : 0.02f, kit.IsFinest ? 4 : 3),
                Route.Coil(radius, length, turns, kit.IsFinest ? 10 : 6),
                finish with
                {
                    IsSoft = true,
                }
            )
            .Move(0f, 0f, 0.125f);

    private static Shape Seat(ModelKit kit, float radius) =>
        kit.Turned(
            Outline.Line((0f, 0.075f), (radius, 0.1f), (radius, 0.118f), (0f, 0.118f)),
            Metals.BlueFitting,
            kit.Count(12, 6)
        );

    /// <summary>A bottle of gas, which keeps the oil from foaming.</summary>
    private static Shape Bottle(ModelKit kit)
    {
        // Stands 0.13 off the axis; Make mirrors it to the other shock.
        var bottle = kit.Drum(0.03f, 0.3f, Metals.Copper).Move(0f, 0.13f, 0.13f);
        return !kit.HasTrinkets
            ? bottle
            : bottle.Join(
                kit.Drum(0.033f, 0.035f, Metals.BlueFitting).Move(0f, 0.13f, 0.4f),
                kit.Drum(0.033f, 0.012f, Metals.Chrome, 0f).Move(0f, 0.13f, 0.2f),
                kit.Drum(0.033f, 0.012f, Metals.Chrome, 0f).Move(0f, 0.13f, 0.34f),
                kit.Tube(
                    Route.Smooth(
                        3,
                        new(0f, 0.02f, 0.045f),
                        new(0f, 0.09f, 0.035f),
                        new(0f, 0.13f, 0.08f),
                        new(0f, 0.13f, 0.135f)
                    ),
                    0.01f,
                    Metals.Braid
                )
            );
    }

    /// <summary>
    /// The drum is turned to lie along x and moved back by half its length, which centres it on the
    /// origin.
    /// </summary>
    private static Shape Eye(ModelKit kit) =>
        kit.Drum(0.035f, 0.09f, Metals.Steel, 0f)
            .Turn(0f, 90f, 0f)
            .Move(-0.045f, 0f, 0f)
            .Join(kit.Bolts(0.016f, Metals.Chrome, Vector3.UnitX, new Vector3(0.048f, 0f, 0f)));
}
