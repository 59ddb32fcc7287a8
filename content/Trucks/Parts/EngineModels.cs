using System.Numerics;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.EngineForm;

namespace FOZ.Content.Trucks;

/// <summary>The block and what closes it above, below and behind. Grades count from 0, the cheapest.</summary>
public static class EngineModels
{
    /// <param name="grade">From bare iron over painted castings to milled light metal.</param>
    public static Part Block(ModelKit kit, EngineForm form, int grade)
    {
        var (casting, heads, leads) = grade switch
        {
            0 => (Metals.Iron, Metals.Rusty, Metals.Rubber),
            1 => (Metals.Loud, Metals.Iron, Metals.Red),
            2 => (Metals.Red, Metals.Aluminium, Metals.Yellow),
            3 => (Metals.BlueFitting, Metals.Aluminium, Metals.Red),
            _ => (Metals.Aluminium, Metals.Copper, Metals.Loud),
        };
        var shape = kit.Extruded(Outline.Of((-0.13f, -0.14f), (0.13f, -0.14f), (0.15f, 0f), (0.26f, 0.13f), (0.13f, 0.26f), (0f, 0.18f),
            (-0.13f, 0.26f), (-0.26f, 0.13f), (-0.15f, 0f)), form.Length, casting, 0.01f).Move(0f, 0f, form.Back);
        shape.Join(Head(kit, form, heads, leads).Turn(OntoBank).BothSides());
        shape.Join(kit.Extruded(Outline.Of((-0.1f, 0.14f), (0.1f, 0.14f), (0.15f, ManifoldTop), (-0.15f, ManifoldTop)), form.Length - 0.08f,
            casting, 0.01f).Move(0f, 0f, form.Back + 0.04f));
        if (kit.Level < 2) shape.Join(Ancillaries(kit, form, casting));

        // Ribs stiffen the crankcase, more of them the more it must bear.
        for (int rib = 0; kit.HasTrinkets && rib <= grade; rib++)
            shape.Join(kit.Box(0.03f, 0.008f, form.Length - 0.05f, heads, 0f).Move(0.14f + rib * 0.003f, rib * 0.022f - 0.125f, form.Middle).BothSides());
        var block = new Part("Block", shape: shape);
        block.Add("GearBoxMount", new(0f, -0.02f, form.Back));
        block.Add("CarburetorMount", new(0f, ManifoldTop, form.Middle));
        return block;
    }

    private static Shape Head(ModelKit kit, EngineForm form, Finish finish, Finish leads)
    {
        float side = form.HeadWidth / 2f, height = (HeadFoot + HeadTop) / 2f;
        var head = kit.Box(form.HeadWidth, HeadTop - HeadFoot, form.Length - 0.02f, finish, 0.012f).Move(0f, height, form.Middle);
        if (kit.HasTrinkets) head.Join(kit.Rod(new(-0.025f, HeadTop + 0.02f, form.Back + 0.04f), new(-0.025f, HeadTop + 0.02f, Front - 0.04f),
            0.016f, Metals.Chrome));
        // The gasket shows as a bright line, and below it the block ends in a ledge with the bolts that hold the head.
        if (kit.Level < 2) head.Join(kit.Box(form.HeadWidth + 0.012f, 0.007f, form.Length - 0.012f, Metals.Steel, 0f).Move(0f, HeadFoot + 0.004f, form.Middle));
        for (int cylinder = 0; kit.HasTrinkets && cylinder < form.PerBank; cylinder++)
        {
            float z = form.ZOf(cylinder);
            foreach (float bolt in (float[])[-0.069f, 0f])
                head.Join(kit.Bolt(0.011f, Metals.Steel).Turn(0f, 90f, 0f).Move(side - 0.001f, HeadFoot + 0.024f, z + bolt));
            head.Join(kit.Box(0.024f, 0.08f, 0.085f, finish, 0f).Move(side + 0.008f, height, z));
            foreach (float valve in (float[])[-0.03f, 0.03f]) // under the rocker cover
                head.Join(kit.Turned(Outline.Line((0f, 0f), (0.02f, 0f), (0.02f, 0.032f), (0f, 0.038f)), Metals.Copper, 6).Upright()
                    .Move(0.015f, HeadTop - 0.002f, z + valve));
            head.Join(kit.Tube(Route.Smooth(3, new(side - 0.01f, 0.28f, z + 0.06f), new(side + 0.05f, 0.3f, z + 0.065f),
                new(side + 0.015f, 0.41f, z + 0.05f)), 0.007f, leads));
        }
        return head;
    }

    /// <summary>Timing cover, water pump and alternator with their belt; oil filter, and the plugs in the flanks.</summary>
    private static Shape Ancillaries(ModelKit kit, EngineForm form, Finish casting)
    {
        var shape = kit.Extruded(Outline.Of((-0.1f, -0.1f), (0.1f, -0.1f), (0.07f, 0.2f), (-0.07f, 0.2f)).Rounded(0.05f, kit.Steps(0.05f)), 0.025f,
            Metals.Chrome, 0.006f).Move(0f, 0f, Front - 0.005f);
        shape.Join(kit.Turned(Outline.Line((0f, 0f), (0.084f, 0f), (0.084f, 0.024f), (0.05f, 0.028f), (0.084f, 0.032f), (0.084f, 0.1f), (0.07f, 0.1f),
            (0.062f, 0.07f), (0.022f, 0.07f), (0.018f, 0.095f), (0f, 0.095f)), Metals.Aluminium).Move(0f, 0f, Front + 0.015f));
        shape.Join(kit.Drum(0.055f, 0.14f, Metals.Aluminium, 0.012f).Move(0.235f, -0.02f, Front - 0.13f));
        shape.Join(kit.Drum(0.036f, 0.035f, Metals.Chrome).Move(0.235f, -0.02f, Front + 0.005f));
        shape.Join(IntakeModels.Belt(kit, new(0f, 0f, Front + 0.028f), 0.088f, new(0.235f, -0.02f, Front + 0.028f), 0.039f, 0.014f));
        shape.Join(kit.Drum(0.042f, 0.13f, Metals.Yellow, 0.012f).Turn(60f, -90f, 0f).Move(-0.14f, -0.03f, Front - 0.1f));
        shape.Join(kit.Drum(0.034f, 0.07f, casting).Move(-0.1f, 0.2f, Front - 0.02f),
            kit.Drum(0.034f, 0.07f, casting).Move(0.12f, -0.09f, Front - 0.02f));
        for (int cylinder = 0; kit.HasTrinkets && cylinder < form.PerBank; cylinder++)
            shape.Join(kit.Drum(0.022f, 0.012f, Metals.Copper, 0f).Turn(0f, 90f, 0f).Move(0.135f, -0.07f, form.ZOf(cylinder)).BothSides());
        return shape;
    }

    /// <param name="grade">Pressed from sheet, cast, cast with fins, milled, or milled and bolted all round.</param>
    public static Part Rocker(ModelKit kit, EngineForm form, int grade)
    {
        float half = form.HeadWidth / 2f - 0.008f, length = form.Length - 0.04f, top = 0.055f + 0.007f * grade;
        var section = Outline.Of((-half, 0f), (half, 0f), (half - 0.008f, top), (0.008f - half, top));
        var cover = kit.Extruded(grade > 2 ? section : section.Rounded(0.028f, 3), length,
            Metals.OfStage(grade), grade > 2 ? 0.016f : 0.008f).Move(0f, 0f, -length / 2f);
        if (kit.Level < 2)
        {
            if (grade < 4) cover.Join(kit.Box(half * 2f + 0.024f, 0.009f, length + 0.012f, Metals.Aluminium, 0f).Move(0f, 0.004f, 0f));
            cover.Join(kit.Drum(0.024f, 0.05f, Metals.Chrome, 0.008f).Upright().Move(0.01f - half / 2f, top - 0.005f, 0.04f - length / 2f));
            for (int fin = -2; grade == 2 && fin <= 2; fin++)
                cover.Join(kit.Box(0.008f, 0.014f, length - 0.12f, Metals.Chrome, 0f).Move(fin * 0.018f, top + 0.003f, 0.02f));
            if (grade > 2) cover.Join(kit.Box(half, 0.008f, length - 0.14f, Metals.Black).Move(0f, top, 0.02f));
        }
        for (int cylinder = 0; kit.HasTrinkets && cylinder < form.PerBank; cylinder++)
        {
            float z = form.ZOf(cylinder) - form.Middle;
            // The wide heads have their spark plugs on top.
            if (form.Mount == BlockMount.B) cover.Join(kit.Drum(0.017f, 0.022f, Metals.Rubber).Upright().Move(half * 0.62f, top - 0.006f, z));
            if (grade == 4) cover.Join(kit.Bolt(0.009f, Metals.Chrome).Upright().Move(half - 0.028f, top - 0.001f, z + 0.04f).BothSides());
            else cover.Join(kit.Bolt(0.008f, Metals.Chrome).Upright().Move(half + 0.004f, 0.008f, z + 0.05f).BothSides());
        }
        return new Part("Rocker", shape: cover.Move(0f, HeadTop - 0.002f, form.Middle).Turn(OntoBank).BothSides());
    }

    /// <summary>Deep at the back, where the oil runs when the truck pulls away.</summary>
    public static Part Sump(ModelKit kit, EngineForm form)
    {
        float back = form.Back + 0.01f, front = Front - 0.01f;
        var shape = kit.Profile(Outline.Of((back, -0.14f), (back + 0.02f, -0.29f), (form.Middle + 0.02f, -0.29f), (form.Middle + 0.09f, -0.2f),
            (front, -0.2f), (front, -0.14f)), 0.24f, Metals.Black, 0.015f);
        if (form.Mount == BlockMount.B) // wings for more oil
            shape.Join(kit.Box(0.36f, 0.07f, form.Length * 0.42f, Metals.Copper, 0.015f).Move(0f, -0.26f, back + form.Length * 0.26f));
        if (kit.Level < 2) shape.Join(kit.Box(0.28f, 0.012f, form.Length - 0.01f, Metals.Steel).Move(0f, -0.147f, form.Middle));
        for (float z = form.Back + 0.03f; kit.HasTrinkets && z < Front - 0.02f; z += 0.055f)
            shape.Join(kit.Bolt(0.007f, Metals.Chrome).Turn(0f, 90f, 0f).Move(0.139f, -0.147f, z).BothSides());
        return new Part("Sump", shape: shape);
    }

    /// <summary>Measured from the back of the block. Its last gears drop the shaft towards the transfer box.</summary>
    public static Part Gearbox(ModelKit kit, int grade)
    {
        var (bell, body) = grade switch
        {
            0 => (Metals.Iron, Metals.Rusty),
            1 => (Metals.Aluminium, Metals.Aluminium),
            2 => (Metals.Red, Metals.Aluminium),
            3 => (Metals.BlueFitting, Metals.Black),
            _ => (Metals.Copper, Metals.Chrome),
        };
        var shape = kit.Turned(Outline.Line((0f, -0.22f), (0.13f, -0.22f), (0.165f, -0.12f), (0.19f, -0.03f), (0.21f, -0.02f), (0.21f, 0f),
            (0.175f, 0f), (0.145f, -0.09f), (0f, -0.09f)), bell);
        if (kit.HasTrinkets) shape.Join(kit.Drum(0.11f, 0.04f, Metals.Iron).Move(0f, 0f, -0.095f),
            kit.Rod(new(0f, 0f, -0.06f), new(0f, 0f, 0.04f), 0.02f, Metals.Chrome));
        shape.Join(kit.Turned(Outline.Line((0f, -0.52f), (0.09f, -0.52f), (0.115f, -0.48f), (0.125f, -0.2f), (0f, -0.2f)), body));
        shape.Join(kit.Extruded(Outline.Of((-0.07f, -0.27f), (0.07f, -0.27f), (0.1f, 0.08f), (-0.1f, 0.08f)).Rounded(0.06f, kit.Steps(0.06f)), 0.09f,
            bell, 0.008f).Move(0f, 0f, -0.59f));
        if (kit.Level < 2) shape.Join(kit.Box(0.22f, 0.05f, 0.24f, grade >= 3 ? Metals.BlueFitting : Metals.Steel).Move(0f, -0.125f, -0.35f));
        for (int rib = 0; kit.HasTrinkets && rib < grade * 3 / 2; rib++)
            shape.Join(kit.Turned(Outline.Box(0.034f, 0.012f).Move(0.126f, -0.25f - rib * 0.042f), bell, 12));
        if (kit.HasTrinkets) shape.Join(ModelKit.Ring(kit.Bolt(0.009f, Metals.Steel).Turn(0f, 180f, 0f).Move(0.198f, 0f, -0.022f), 8));
        var gearbox = new Part("Gearbox", shape: shape);
        gearbox.Add("DriveshaftPivot", new(0f, -0.2f, -0.59f));
        gearbox.Add("TransferBoxConnector", new(0f, -0.2f, -0.65f));
        return gearbox;
    }
}
