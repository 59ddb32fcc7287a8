/*
 * Describes twelve trucks as data. Each property builds a BodyPlan from a truck type, a name and a
 * cab, then overrides what sets that body apart; whatever it leaves out keeps the BodyPlan's own
 * value. All gathers the plans into one sequence. Places run along the truck, positive towards the
 * nose and negative towards the tail, and widths are measured from the middle to one side. Trims
 * such as Visor or Boom, and the Corner that ends a window at the edge of the glass, come in
 * through the static usings.
 */
using System.Collections.Generic;
using static FOZ.Content.Trucks.BeastTrims;
using static FOZ.Content.Trucks.Glasshouse;
using static FOZ.Content.Trucks.Trims;

namespace FOZ.Content.Trucks;

/// <summary>The twelve bodies. Each must be recognisable by its outline alone.</summary>
public static class Bodies
{
    /// <summary>
    /// Used on both faces of a joint, the cab's BackCorner and the FrontCorner of the box or canopy
    /// behind it, so that the two nearly square edges meet without a notch. Change it here and both
    /// sides stay alike.
    /// </summary>
    private const float Joined = 0.03f; // the corner of a glasshouse where another goes on

    /// <summary>
    /// A body that is not listed here is missing from this sequence, even if its property exists.
    /// Each entry has a TruckType of its own. The properties build a new plan whenever they are
    /// read, so one pass over All makes all twelve; keep the result if it is needed more than once.
    /// </summary>
    public static IEnumerable<BodyPlan> All =>
        [
            FieldHand,
            GravelQueen,
            Mudlark,
            Mulekick,
            BreadBox,
            CampFire,
            RumRunner,
            Sidewinder,
            LongHaul,
            HookLine,
            VoziDorud,
            ZudeziZovadad,
        ];

    /// <summary>A square farm truck with a long cab and stock rails.</summary>
    public static BodyPlan FieldHand =>
        new(
            TruckType.Truck04,
            "Field Hand",
            new(-1f, 0.98f, -0.92f, 0.56f, 3.2f)
            {
                HasWindscreen = true,
                Bow = 0.06f,
                RoofHalfWidth = 0.86f,
                Rounding = 0.07f,
                SideWindows = [(-Corner, -0.52f), (-0.42f, Corner)],
                Trim = [MarkerLamps],
            }
        )
        {
            // The front door gap and the windscreen foot lie close together, at 0.86 and 0.98,
            // while the rear gap at -0.47 runs through the middle of the pillar between the side
            // windows, which end at -0.52 and start again at -0.42. Move windows and gap together.
            // Top takes pairs of place and height, but Crown takes a plain number here, which
            // converts to one value for the whole length. Shoulder's two numbers are not such a
            // pair.
            FirstCoat = 0x2F7A48,
            Top = new((1f, 2.56f), (2.62f, 2.52f)),
            Shoulder = new(0.12f, 0.07f),
            Crown = 0.035f,
            HasSquareArches = true,
            Flare = 0.06f,
            Rake = -0.06f,
            Bow = 0.04f,
            Grill = GrillPattern.Crate,
            GrillHalfWidth = 0.62f,
            Lamps = LampKind.Square,
            DoorGaps = [-0.47f, 0.86f],
            OnBed = [Stakes],
        };

    /// <summary>Grandfather's pride: a tall round nose between fat fenders, and a narrow bed.</summary>
    public static BodyPlan GravelQueen =>
        new(
            TruckType.Truck05,
            "Gravel Queen",
            new(-0.7f, 0.98f, -0.62f, 0.62f, 3.3f)
            {
                HasWindscreen = true,
                Bow = 0.1f,
                FrontCorner = 0.16f,
                BackCorner = 0.26f,
                Rounding = 0.24f,
                Crown = 0.07f,
                RoofHalfWidth = 0.86f,
                SideWindows = [(-Corner, Corner)],
                Trim = [Visor],
            }
        )
        {
            // Top, Width and Crown all end at 2.56, the same place as Nose, so a longer nose needs
            // new last points in all three. The width falls from 1.07 beside the cab to 0.7 at the
            // front, which leaves room for the pontoon fenders to stand out; the grill's 0.46
            // stays inside that. Crown is a curve here, because the bonnet bulges most at 1.5,
            // with 0.17, and is flatter at both ends.
            FirstCoat = 0x4FA39A,
            Nose = 2.56f,
            Tail = -2.55f,
            Top = new((-0.9f, 2.52f), (-0.6f, 2.6f), (1.2f, 2.6f), (2.1f, 2.55f), (2.56f, 2.46f)),
            Width = new((-1.1f, 0.92f), (-0.62f, 1.07f), (0.8f, 1.07f), (1.6f, 0.84f), (2.56f, 0.7f)),
            Shoulder = new(0.17f, 0.16f),
            Crown = new((0.9f, 0.08f), (1.5f, 0.17f), (2.56f, 0.13f)),
            FrontFenders = FenderKind.Pontoon,
            RearFenders = FenderKind.Pontoon,
            NoseRadius = 0.17f,
            Bow = 0.22f,
            Rake = 0.1f,
            Grill = GrillPattern.Bars,
            GrillHalfWidth = 0.46f,
            Lamps = LampKind.Pod,
            DoorGaps = [-0.42f, 0.78f],
        };

    /// <summary>An army runabout: upright, flat and open at the back.</summary>
    public static BodyPlan Mudlark =>
        new(
            TruckType.Truck06,
            "Mudlark",
            new(-0.62f, 0.98f, -0.6f, 0.8f, 3.28f)
            {
                HasWindscreen = true,
                FrontCorner = 0.06f,
                BackCorner = 0.06f,
                Rounding = 0.06f,
                Crown = 0.02f,
                RoofHalfWidth = 0.9f,
                SideWindows = [(-0.46f, Corner)],
                Glazing = (0.1f, 0.92f),
                Trim = [RoofLamps, Snorkel],
            }
        )
        {
            // The windscreen leans back only 0.18, from 0.98 at its foot to 0.8 at the roof, which
            // gives the upright look. The body narrows from 1.01 just before the windscreen to
            // 0.76 at the nose, so the flat fenders show beside the bonnet. The door gap at -0.52
            // stays behind the side window, which starts at -0.46, so the line does not cut the
            // glass.
            FirstCoat = 0x59663A,
            Nose = 2.56f,
            Tail = -2.56f,
            Top = new((1f, 2.54f), (2.56f, 2.5f)),
            Width = new((0.95f, 1.01f), (1.5f, 0.86f), (2.56f, 0.76f)),
            Shoulder = new(0.09f, 0.07f),
            Tuck = 0.01f,
            Crease = 0.008f,
            Crown = 0.06f,
            HasSquareArches = true,
            FrontFenders = FenderKind.Flat,
            RearFenders = FenderKind.Flat,
            Rake = 0f,
            Bow = 0.02f,
            NoseRadius = 0.03f,
            Grill = GrillPattern.Slots,
            GrillHalfWidth = 0.36f,
            Lamps = LampKind.Round,
            DoorGaps = [-0.52f, 0.7f],
            OnBed = [Cage],
        };

    /// <summary>The pick-up that everybody thinks of.</summary>
    public static BodyPlan Mulekick =>
        new(
            TruckType.PickUp01,
            "Mulekick",
            new(-0.62f, 1f, -0.5f, 0.5f, 3.14f)
            {
                HasWindscreen = true,
                Bow = 0.11f,
                SideWindows = [(-0.38f, Corner)],
                Trim = [RoofLamps],
            }
        )
        {
            // Nose, Tail, Shoulder, Rake and the fenders are not set, so this body leans on the
            // BodyPlan's own values more than its neighbours do, and a change to those shows here.
            // Its curves end at 2.62, as they do in the other bodies that leave Nose out. The
            // sides are fullest, 1.065, between -1.2 and 1.2 and draw in a little towards both
            // ends.
            FirstCoat = 0xC9761C,
            Top = new((1.2f, 2.56f), (2.62f, 2.47f)),
            Width = new((-2.6f, 1.035f), (-1.2f, 1.065f), (1.2f, 1.065f), (2.62f, 1.01f)),
            Crease = 0.026f,
            Grill = GrillPattern.Slots,
            Lamps = LampKind.Round,
            DoorGaps = [-0.5f, 0.88f],
            OnBed = [Hoop],
        };

    /// <summary>One tall box with hardly a nose.</summary>
    public static BodyPlan BreadBox =>
        new(
            TruckType.Van01,
            "Bread Box",
            new(-0.62f, 1.85f, -0.62f, 1.3f, 3.46f)
            {
                HasWindscreen = true,
                Bow = 0.12f,
                FrontCorner = 0.18f,
                BackCorner = Joined,
                Rounding = 0.17f,
                RoofHalfWidth = 0.9f,
                HasBackWindow = false,
                SideWindows = [(-0.3f, 0.6f), (0.7f, Corner)],
                Glazing = (0.07f, 0.9f),
                Trim = [Visor],
            }
        )
        {
            // The windscreen's foot is at 1.85 and the curves end at 2.62, so only 0.77 is left
            // for a nose. The box belongs to the body, unlike the named canopies of other trucks.
            // It starts at -0.625, a hair behind the cab's back at -0.62, and repeats the cab's
            // roof height, rounding and roof width, so that the two read as one; change these in
            // both places. The cab has no back window, since the box stands against it. The
            // spoiler sits 0.01 above the roof.
            FirstCoat = 0xD2A63E,
            Top = new((1.7f, 2.6f), (2.2f, 2.54f), (2.62f, 2.42f)),
            Width = new((1.6f, 1.08f), (2.62f, 1.02f)),
            Shoulder = new(0.1f, 0.09f),
            NoseRadius = 0.09f,
            Bow = 0.1f,
            Grill = GrillPattern.Bars,
            Lamps = LampKind.Round,
            DoorGaps = [-0.42f, 0.85f],
            Box = new(-2.62f, -0.625f, -2.52f, -0.625f, 3.46f)
            {
                FrontCorner = Joined,
                Rounding = 0.17f,
                RoofHalfWidth = 0.9f,
                SideWindows = [(-2.3f, -1.95f)],
                Glazing = (0.45f, 0.9f),
                Trim = [Spoiler(-2.45f, 3.47f)],
            },
        };

    /// <summary>A boxy wagon for the far end of the map.</summary>
    public static BodyPlan CampFire =>
        new(
            TruckType.CanopyTruck01,
            "Camp Fire",
            new(-0.62f, 1f, -0.62f, 0.64f, 3.26f)
            {
                HasWindscreen = true,
                Bow = 0.07f,
                BackCorner = Joined,
                RoofHalfWidth = 0.87f,
                SideWindows = [(-0.5f, Corner)],
            }
        )
        {
            // Both canopies fill the same stretch, from -2.62 to -0.63, so they are alternatives
            // and cannot be worn together. The camper rises to 3.72, which is 0.46 above the cab's
            // roof, so it has a rounder front corner instead of Joined. Its roof also reaches back
            // to -2.7, 0.08 beyond its own foot, where the wagon top slopes inwards.
            FirstCoat = 0x7C4526,
            Top = new((1f, 2.6f), (2.62f, 2.55f)),
            Shoulder = new(0.13f, 0.12f),
            Flare = 0.11f,
            HasSquareArches = true,
            NoseRadius = 0.07f,
            Grill = GrillPattern.Crate,
            GrillHalfWidth = 0.48f,
            Lamps = LampKind.Twin,
            DoorGaps = [-0.54f, 0.86f],
            Canopies =
            [
                new(-2.62f, -0.63f, -2.5f, -0.63f, 3.26f)
                {
                    // Continues the cab: the same roof height of 3.26 and the same roof width,
                    // with a gap of 0.01 behind the cab's upright back. The rack takes the roof
                    // height as a number of its own, so it must follow if the roof is raised. The
                    // windows leave a pillar 0.12 wide between -1.62 and -1.5.
                    Name = "Wagon top",
                    FrontCorner = Joined,
                    RoofHalfWidth = 0.87f,
                    SideWindows = [(-Corner, -1.62f), (-1.5f, -0.76f)],
                    Trim = [Rack(-2.3f, -0.8f, 3.26f)],
                },
                new(-2.62f, -0.63f, -2.7f, -0.63f, 3.72f)
                {
                    Name = "Camper",
                    FrontCorner = 0.08f,
                    Rounding = 0.2f,
                    RoofHalfWidth = 0.98f,
                    SideWindows = [(-2.1f, -1.1f)],
                    Glazing = (0.4f, 0.85f),
                },
            ],
        };

    /// <summary>A hot rod's delivery van: a prow for a nose and a round back.</summary>
    public static BodyPlan RumRunner =>
        new(
            TruckType.CanopyTruck02,
            "Rum Runner",
            new(-0.62f, 0.98f, -0.62f, 0.62f, 3.22f)
            {
                HasWindscreen = true,
                Bow = 0.12f,
                FrontCorner = 0.14f,
                BackCorner = Joined,
                Rounding = 0.2f,
                Crown = 0.08f,
                RoofHalfWidth = 0.87f,
                SideWindows = [(-0.42f, Corner)],
            }
        )
        {
            // The prow comes from two values together: the half width shrinks from 1.06 at 0.75 to
            // 0.5 at the tip, and Bow, 0.7, is far larger than on any other body here. The grill's
            // 0.33 must stay below that 0.5. Top, Width and Crown end at Nose, and Top and Width
            // also begin at Tail, so moving either end means moving their points too.
            FirstCoat = 0x7E1A24,
            Nose = 2.66f,
            Tail = -2.56f,
            Top = new((-2.56f, 2.6f), (-1.5f, 2.67f), (1.2f, 2.67f), (2.66f, 2.58f)),
            Width = new((-2.56f, 0.98f), (-1f, 1.06f), (0.75f, 1.06f), (1.7f, 0.8f), (2.2f, 0.7f), (2.66f, 0.5f)),
            Shoulder = new(0.14f, 0.16f),
            Tuck = 0.03f,
            Crown = new((0.9f, 0.05f), (1.5f, 0.1f), (2.66f, 0.07f)),
            FrontFenders = FenderKind.Pontoon,
            RearFenders = FenderKind.Pontoon,
            NoseRadius = 0.12f,
            TailRadius = 0.14f,
            Bow = 0.7f,
            Rake = 0.22f,
            Grill = GrillPattern.Slots,
            GrillHalfWidth = 0.33f,
            Lamps = LampKind.Pod,
            DoorGaps = [-0.5f, 0.74f],
            Canopies =
            [
                new(-2.66f, -0.63f, -2.36f, -0.63f, 3.22f)
                {
                    // Without side windows of its own, unlike the estate top below. Both tops
                    // start at the same foot and repeat the cab's height, rounding, crown and roof
                    // width, but this one leans in further at the back, 0.3 against 0.24, and has
                    // the larger back corner. Their foot at -2.66 reaches 0.1 past the body's
                    // Tail.
                    Name = "Panel top",
                    FrontCorner = Joined,
                    BackCorner = 0.3f,
                    Rounding = 0.2f,
                    Crown = 0.08f,
                    RoofHalfWidth = 0.87f,
                },
                new(-2.66f, -0.63f, -2.42f, -0.63f, 3.22f)
                {
                    Name = "Estate top",
                    FrontCorner = Joined,
                    BackCorner = 0.2f,
                    Rounding = 0.2f,
                    Crown = 0.08f,
                    RoofHalfWidth = 0.87f,
                    SideWindows = [(-Corner, -1.55f), (-1.42f, -0.76f)],
                    Trim = [Rack(-2.1f, -0.8f, 3.2f)],
                },
            ],
        };

    /// <summary>A muscle car with a bed: a shark's nose, high hips and a wing.</summary>
    public static BodyPlan Sidewinder =>
        new(
            TruckType.Truck01,
            "Sidewinder",
            new(-0.72f, 1.05f, -0.5f, 0.46f, 3.11f)
            {
                HasWindscreen = true,
                Bow = 0.14f,
                FrontCorner = 0.09f,
                RoofHalfWidth = 0.8f,
                Crown = 0.06f,
                SideWindows = [(-0.36f, Corner)],
            }
        )
        {
            // The hips are in two curves that must agree: Width swells to 1.12 at -1.7 and 1.1 at
            // 1.8 around a waist of 1.06, while Top climbs from 2.55 behind the doors to 2.68 at
            // -1.5. Towards the nose Top drops to 2.3, the lowest front of the twelve. The roof,
            // at 3.11, is also the lowest, so the wing and buttresses on the bed stand out.
            FirstCoat = 0xC7A21A,
            Nose = 2.82f,
            Tail = -2.76f,
            Top = new((-2.76f, 2.58f), (-1.5f, 2.68f), (-0.2f, 2.55f), (1.7f, 2.53f), (2.3f, 2.46f), (2.82f, 2.3f)),
            Width = new((-2.76f, 1.03f), (-1.7f, 1.12f), (0f, 1.06f), (1.8f, 1.1f), (2.82f, 1.03f)),
            Shoulder = new(0.17f, 0.1f),
            Tuck = 0.13f,
            Flare = 0.05f,
            Rake = -0.3f,
            TailRake = -0.18f,
            Bow = 0.13f,
            NoseRadius = 0.03f,
            Grill = GrillPattern.Net,
            GrillHalfWidth = 0.48f,
            Lamps = LampKind.Twin,
            DoorGaps = [-0.5f, 0.88f],
            OnBed = [Buttresses, Wing],
        };

    /// <summary>A lorry without its trailer: a wall of a grill, a high sleeper cab and a low deck.</summary>
    public static BodyPlan LongHaul =>
        new(
            TruckType.Truck02,
            "Long Haul",
            new(-1f, 0.98f, -1f, 0.78f, 3.5f)
            {
                HasWindscreen = true,
                Bow = 0.1f,
                RoofHalfWidth = 0.92f,
                Rounding = 0.12f,
                SideWindows = [(-0.8f, -0.58f), (-0.36f, Corner)],
                Glazing = (0.08f, 0.88f),
                Trim = [Visor, Fairing],
            }
        )
        {
            // The step from cab to deck is made by two points of Top close together: 2.7 at -1.005
            // and 2.26 at -1.12, a fall of 0.44 just behind the cab's back at -1. If the cab's
            // back moves, both points must move with it. The rear door gap, -0.46, lies in the
            // pillar between the side windows, which runs from -0.58 to -0.36. The grill's half
            // width of 0.6 nearly fills the nose, which is 0.74 there.
            FirstCoat = 0x28508C,
            Nose = 2.66f,
            Top = new((-1.12f, 2.26f), (-1.005f, 2.7f), (1f, 2.72f), (2.66f, 2.68f)),
            Width = new((0.9f, 1.06f), (1.25f, 0.8f), (2.66f, 0.74f)),
            Shoulder = new(0.11f, 0.1f),
            Tuck = 0.01f,
            Crown = 0.05f,
            FrontFenders = FenderKind.Pontoon,
            RearFenders = FenderKind.Flat,
            Rake = 0f,
            Bow = 0.03f,
            NoseRadius = 0.03f,
            Grill = GrillPattern.Slots,
            GrillHalfWidth = 0.6f,
            Lamps = LampKind.Pod,
            DoorGaps = [-0.46f, 0.8f],
        };

    /// <summary>A modern wrecker with a drooping nose and a jib.</summary>
    public static BodyPlan HookLine =>
        new(
            TruckType.Truck03,
            "Hook Line",
            new(-0.95f, 1.08f, -0.84f, 0.5f, 3.24f)
            {
                HasWindscreen = true,
                Bow = 0.14f,
                FrontCorner = 0.13f,
                BackCorner = 0.14f,
                Rounding = 0.13f,
                SideWindows = [(-Corner, -0.5f), (-0.4f, Corner)],
                Trim = [Beacons],
            }
        )
        {
            // Top is highest, 2.63, at -0.95, exactly where the cab's back stands, and sinks to
            // 2.42 at both ends: behind, to make a low bed under the boom, and in front, for the
            // drooping nose. The rear door gap at -0.45 is the middle of the pillar between the
            // windows, from -0.5 to -0.4.
            FirstCoat = 0xB8402A,
            Nose = 2.64f,
            Top = new((-2.6f, 2.42f), (-1.6f, 2.5f), (-0.95f, 2.63f), (1.1f, 2.62f), (2.1f, 2.55f), (2.64f, 2.42f)),
            Width = new((1.7f, 1.08f), (2.64f, 1f)),
            Shoulder = new(0.17f, 0.13f),
            Crown = new((1f, 0.05f), (2.2f, 0.12f)),
            Flare = 0.12f,
            NoseRadius = 0.13f,
            Bow = 0.16f,
            Rake = 0.14f,
            Grill = GrillPattern.Crate,
            GrillHalfWidth = 0.47f,
            Lamps = LampKind.Slit,
            DoorGaps = [-0.45f, 0.9f],
            OnBed = [Boom],
        };

    /// <summary>The bull: all shoulders, with a sloping back and horns.</summary>
    public static BodyPlan VoziDorud =>
        new(
            TruckType.VoziDorud,
            "Vozi Dorud",
            new(-0.62f, 1.08f, -0.62f, 0.5f, 3.2f)
            {
                HasWindscreen = true,
                Bow = 0.15f,
                FrontCorner = 0.13f,
                BackCorner = Joined,
                Rounding = 0.15f,
                SideWindows = [(-0.45f, Corner)],
                Trim = [Horns, LightBar],
            }
        )
        {
            // No FirstCoat is given; the body names a Livery instead. The Tail set here is the
            // plan's rear end, a number, but the Tail inside OnBed is a trim from the static
            // usings: an initialiser's values are looked up outside the plan. The shoulders are
            // the two swellings of Width, 1.14 at -1.8 and at 1.8, with 1.08 between them.
            Nose = 2.68f,
            Tail = -2.68f,
            Top = new((-2.68f, 2.7f), (-1.4f, 2.74f), (0.4f, 2.62f), (1.7f, 2.62f), (2.68f, 2.44f)),
            Width = new((-2.68f, 1.04f), (-1.8f, 1.14f), (0f, 1.08f), (1.8f, 1.14f), (2.68f, 1.02f)),
            Shoulder = new(0.19f, 0.15f),
            Tuck = 0.12f,
            Flare = 0.14f,
            Crown = new((1f, 0.04f), (2.3f, 0.1f)),
            NoseRadius = 0.12f,
            TailRadius = 0.09f,
            Bow = 0.2f,
            Rake = -0.12f,
            Grill = GrillPattern.Net,
            GrillHalfWidth = 0.45f,
            Lamps = LampKind.Slit,
            DoorGaps = [-0.52f, 0.9f],
            OnNose = [NoseRing],
            OnFenders = [Nostrils],
            OnBed = [Tail],
            Bumpers = (1, 1),
            Livery = Liveries.Bull,
            Canopies =
            [
                new(-2.72f, -0.63f, -2f, -0.63f, 3.2f)
                {
                    // The back slopes from -2.72 at the foot to -2 at the roof, which is 0.72 and
                    // far more than on any other canopy here. The side window ends at -1.3, well
                    // ahead of that slope. The spoiler sits at -2.1, 0.1 behind the end of the
                    // roof and at the roof's height, so it has to follow if either number changes.
                    Name = "Fastback",
                    FrontCorner = Joined,
                    BackCorner = 0.2f,
                    Rounding = 0.15f,
                    SideWindows = [(-1.3f, -0.74f)],
                    Trim = [Spoiler(-2.1f, 3.2f)],
                },
            ],
        };

    /// <summary>The lizard: a desert racer's wedge with teeth, a crest and a wing.</summary>
    public static BodyPlan ZudeziZovadad =>
        new(
            TruckType.ZudeziZovadad,
            "Zudezi Zovadad",
            new(-0.8f, 1.08f, -0.52f, 0.48f, 3.13f)
            {
                HasWindscreen = true,
                Bow = 0.15f,
                FrontCorner = 0.1f,
                BackCorner = 0.16f,
                Rounding = 0.11f,
                RoofHalfWidth = 0.8f,
                SideWindows = [(-0.3f, Corner)],
                Trim = [Crest, Frill],
            }
        )
        {
            // The wedge is Top falling from 2.74 at the tail to 2.42 at the nose, 0.32 in all,
            // while Nose at 2.86 is the longest given here. Width reaches 1.18 over both pairs of
            // wheels and draws in to 1.07 between. As with the bull, a Livery takes the place of
            // FirstCoat. The wing is the same trim that Sidewinder uses, so a change to it shows
            // on both.
            Nose = 2.86f,
            Tail = -2.72f,
            Top = new((-2.72f, 2.74f), (-0.6f, 2.62f), (1.7f, 2.58f), (2.86f, 2.42f)),
            Width = new((-2.72f, 1.08f), (-1.7f, 1.18f), (0f, 1.07f), (1.8f, 1.18f), (2.86f, 0.98f)),
            Shoulder = new(0.2f, 0.12f),
            Tuck = 0.15f,
            Flare = 0.15f,
            HasSquareArches = true,
            Crown = 0.04f,
            NoseRadius = 0.08f,
            Bow = 0.3f,
            Rake = -0.35f,
            TailRake = -0.2f,
            Grill = GrillPattern.Teeth,
            GrillHalfWidth = 0.58f,
            Lamps = LampKind.Slit,
            DoorGaps = [-0.5f, 0.88f],
            OnFenders = [Brows],
            OnBed = [Spines, Wing],
            Bumpers = (2, 2),
            Livery = Liveries.Lizard,
        };
}
