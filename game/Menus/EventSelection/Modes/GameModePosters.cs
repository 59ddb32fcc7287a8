/*
 * Draws the poster on each card of the mode carousel from plain shapes and a truck icon. Draw
 * clips the poster, has Sky lay the background and return the scene, hands that scene to the
 * method for the kind, and adds the ground last, in front of it. Heights count upwards from the
 * horizon, so what reaches below zero is hidden by the ground. Block and Truck draw in ink and
 * return the shape, so a caller can recolour it.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using EventTypes = FOZ.GameModeSelect.EventTypes;

namespace FOZ;

/// <summary>
/// A small poster for each kind of event: black shapes against a coloured sky. Positions are measured from the middle
/// of the horizon.
/// </summary>
internal static class GameModePosters
{
    private const float GroundHeight = 96f;

    private static readonly Color ink = Color.Hex(0x0F1115);

    public static void Draw(RectPlacement poster, EventTypes kind)
    {
        // Shapes may reach past the edge: the left hill in Sky is 620 wide around -170, so it runs
        // out to -480.
        poster.SceneObject.AddComponent<UiClip>();
        switch (kind)
        {
            case EventTypes.Freestyle:
                Freestyle(Sky(poster, 0xFFC04A, 0xD9381E, sunAt: new(-90f, 130f)));
                break;
            case EventTypes.Drag:
                Drag(Sky(poster, 0x9FE0F5, 0x1F5FB0, sunAt: new(150f, 270f)));
                break;
            case EventTypes.QuarterMile:
                QuarterMile(Sky(poster, 0xFF8FA8, 0x4B2490, sunAt: new(40f, 70f)));
                break;
            case EventTypes.MudBogging:
                MudBogging(Sky(poster, 0xE3D466, 0x4E6B2E, sunAt: new(130f, 240f)));
                break;
            // A kind without a case of its own also gets this poster.
            default:
                Practice(Sky(poster, 0xFFE9B0, 0x2E9C94, sunAt: new(-140f, 230f)));
                break;
        }
        poster.Shape("Ground", ink).Along(TextAlign.Bottom, GroundHeight);
    }

    private static void Freestyle(RectPlacement scene)
    {
        Block(scene, -250f, -50f, 320f, 190f, degrees: 32f);
        for (int car = 0; car < 3; car++)
        {
            // Bodies 106 wide at steps of 116 leave gaps of 10 between the cars; their centres are
            // at 20, 136 and 252.
            Block(scene, 20f + 116f * car, 14f, 106f, 34f, radius: 10f);
            Block(scene, 16f + 116f * car, 36f, 60f, 30f, radius: 12f);
        }
        Truck(scene, 50f, 245f, 330f, degrees: 24f);
    }

    private static void Drag(RectPlacement scene)
    {
        // The rival is smaller, blue and drawn first, so that it stands behind the ink truck.
        Truck(scene, -150f, 88f, 270f, degrees: 0f).Color = Color.Hex(0x1D4474);
        Truck(scene, 40f, 124f, 340f, degrees: 9f);
        Block(scene, 262f, 170f, 10f, 360f);
        // A flag of five columns and four rows, filled leftwards from the pole and then downwards.
        // As a row has an odd number of squares, odd and even alone give the chequered pattern:
        // square 5 lies below square 0 and has the other colour.
        for (int square = 0; square < 20; square++)
            Block(scene, 244f - 26f * (square % 5), 336f - 26f * (square / 5), 26f, 26f).Color =
                square % 2 == 0 ? ink : ThemeColors.Text;
    }

    private static void QuarterMile(RectPlacement scene)
    {
        for (int line = 0; line < 5; line++)
            Block(scene, -90f - 34f * (line % 2), 40f + 44f * line, 250f, 7f, radius: 4f).Color = Color.White.WithAlpha(
                0.6f
            );
        Truck(scene, 110f, 140f, 350f, degrees: 16f);
        Block(scene, -240f, 90f, 12f, 200f);
        Block(scene, -240f, 270f, 70f, 200f, radius: 16f);
        Color[] lamps = [ThemeColors.Good, ThemeColors.Cash, ThemeColors.Cash];
        // The lamps go upwards, at 210, 270 and 330, so the first colour is the lowest.
        foreach (var (index, lamp) in lamps.Index())
            Block(scene, -240f, 210f + 60f * index, 46f, 46f, radius: 23f).Color = lamp;
    }

    private static void MudBogging(RectPlacement scene)
    {
        Truck(scene, 50f, 88f, 380f, degrees: 10f);
        // The fixed seed gives the same splash each time the poster is drawn.
        var random = new Random(4);
        for (int drop = 0; drop < 46; drop++)
        {
            // How far the drop has flown, from 0 near the truck to 1 at the far left. Drops shrink
            // on the way: up to 38 wide at the start, 8 at the end.
            float way = random.NextSingle(),
                size = 8f + 30f * (1f - way) * random.NextSingle();
            // The height follows an arc that starts at zero and peaks at a way of 0.8, where the
            // factor is 0.64: a middling drop gets 255 * 0.64, about 163.
            Block(
                scene,
                -80f - 230f * way,
                (90f + 330f * random.NextSingle()) * way * (1.6f - way),
                size,
                size,
                radius: size * 0.5f
            );
        }
        // Drawn after the truck, so the heaps cover its wheels. They are 150 wide at steps of 100
        // and overlap into one bank.
        for (int heap = 0; heap < 7; heap++)
            Block(scene, -300f + 100f * heap, -44f + 26f * random.NextSingle(), 150f, 130f, radius: 65f);
    }

    private static void Practice(RectPlacement scene)
    {
        Truck(scene, -90f, 108f, 330f, degrees: 0f);
        // Rings narrow from 44 to 12 in steps of 8. They are 15 high but 14 apart, so no gap shows
        // between them.
        for (int cone = 0; cone < 3; cone++)
        for (int ring = 0; ring < 5; ring++)
            Block(scene, 130f + 66f * cone, 7f + 14f * ring, 44f - 8f * ring, 15f).Color =
                ring == 2 ? ThemeColors.Text : ThemeColors.Accent;
    }

    private static RectPlacement Sky(RectPlacement poster, uint low, uint high, Vector2 sunAt)
    {
        poster.Shape("Sky", Color.Hex(low)).TopColor = Color.Hex(high);
        // A piece without size, set on the horizon: what is centred in it is measured from that
        // point.
        RectPlacement scene = poster.Piece("Scene").At(TextAlign.Bottom, 0f, GroundHeight, 0f, 0f);
        UiShape glow = Block(scene, sunAt.X, sunAt.Y, 240f, 240f, radius: 120f);
        glow.Color = Color.Hex(0xFFF6D8, 0.5f);
        glow.Softness = 110f;
        Block(scene, sunAt.X, sunAt.Y, 190f, 190f, radius: 95f).Color = Color.Hex(0xFFF6D8, 0.9f);
        Block(scene, -170f, -190f, 620f, 520f, radius: 260f).Color = Color.Hex(high, 0.35f);
        Block(scene, 240f, -220f, 640f, 540f, radius: 270f).Color = Color.Hex(high, 0.5f);
        return scene;
    }

    private static UiImage Truck(RectPlacement scene, float x, float y, float size, float degrees)
    {
        UiImage truck = scene.Image("Truck", ThemeIcons.TruckOfPosters).At(TextAlign.Center, x, y, size, size);
        truck.Color = ink;
        truck.Rect.Rotate(0f, 0f, degrees);
        return truck;
    }

    private static UiShape Block(
        RectPlacement scene,
        float x,
        float y,
        float width,
        float height,
        float degrees = 0f,
        float radius = 0f
    )
    {
        UiShape block = scene.Shape("Block", ink).At(TextAlign.Center, x, y, width, height);
        block.Radius = radius;
        block.Rect.Rotate(0f, 0f, degrees);
        return block;
    }
}
