using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

// What turns the farm into an arena for a day.
public sealed partial class HomesteadScenery
{
    private void Dressing()
    {
        Gantry();
        Judges();
        Hoardings();
        foreach (var (x, z, heading) in ((float, float, float)[])
            [(78f, -46f, 20f), (78f, 2f, 0f), (14f, 78f, -80f), (-38f, 78f, -115f), (-78f, -20f, 180f), (-78f, -66f, 140f), (34f, -78f, 70f)])
            things.Add(ShowThings.Floodlight(), At(x, z), heading);
        foreach (var (x, z, color) in ((float, float, int)[])[(-28f, -84f, 0), (48f, -84f, 3), (86f, -52f, 0)])
            things.Add(ShowThings.Marquee(ShowThings.FlagColors[color]), At(x, z));

        // Flags show from afar where the ground ends: round the top of the cut, and at the lip of the big jump.
        for (int i = 0; i < 7; i++) Flag(HomesteadGround.CutCentre + GroundPath.Direction(i * 19f - 27f) * 26.6f, i, 5f);
        foreach (int side in (int[])[-1, 1]) Flag(new(side * 6.6f, HomesteadGround.GapBegin - 0.9f), side + 1, 5f);
        foreach (float z in (float[])[72f, 74.5f]) Flag(new(9f, z), 1, 5f);
        for (int i = 0; i < 6; i++) Flag(new(-77.2f, i * 22f - 54f), i, 7f);

        void Flag(Vector2 place, int color, float height) =>
            things.Add(ShowThings.Flag(ShowThings.FlagColors[color % 4], height), At(place.X, place.Y), random.Next(-45f, -20f));
    }

    // Over the big jump, where its towers are in nobody's way.
    private void Gantry()
    {
        const float Span = 16.4f, Height = 10.6f, Z = -12f;
        things.Add(ShowThings.Gantry(Span, Height), new Vector3(0f, -0.2f, Z), -90f);
        foreach (int side in (int[])[-1, 1])
        {
            things.Add(FarmThings.Board(Signs, HomesteadPictures.Name, HomesteadPictures.Strips, 11f, 2.75f),
                new Vector3(0f, Height - 2.1f, Z + 0.2f + side * 0.25f), side * 90f);
            Solid(At(side * Span / 2f, Z + 0.2f) + new Vector3(0f, Height / 2f, 0f), new(1.2f, Height, 0.4f));
        }
    }

    // Between the big jump and the pond: applause comes only from those who stand near.
    private void Judges()
    {
        const float Deck = 4.2f;
        Vector3 foot = At(-20f, 22f);
        things.Add(ShowThings.JudgesTower(Deck), foot);
        Solid(foot + new Vector3(0f, 3.5f, 0f), new(2.9f, 7f, 2.9f));
        foreach (var (x, z) in ((float, float)[])[(0.8f, -0.7f), (0.7f, 0.5f), (-0.7f, -0.6f)])
            level.Spectator(People.Make(random, isSeated: false), foot + new Vector3(x, Deck, z), 180f);
    }

    // The neighbours' trades pay for the show, and get a board on the fence for it.
    private void Hoardings()
    {
        const float Width = 6f, Inside = Border - 0.3f;
        int count = 0;
        Row(new(-70f, -Inside), Vector2.UnitX, 8, 90f);
        Row(new(24f, -Inside), Vector2.UnitX, 8, 90f);
        Row(new(-Inside, -4f), Vector2.UnitY, 5, 180f);
        Row(new(Inside, -4f), Vector2.UnitY, 3, 0f);
        Row(new(-2f, Inside), Vector2.UnitX, 2, -90f);
        // Those on the cut are its end, since a truck that went over would wedge between the slope and the fence.
        for (float round = -17.5f; round < 80f; round += 19f)
        {
            Vector2 place = HomesteadGround.CutCentre + GroundPath.Direction(round) * 26.4f;
            Put(place, round - 90f);
            level.Block(new(place.X, 7f, place.Y), new(9.4f, 14f, 0.6f), round, LayerTable.IgnoreRaycast);
        }
        level.Block(new(9f, 7f, 73.5f), new(0.6f, 14f, 8f), layer: LayerTable.IgnoreRaycast);

        void Row(Vector2 first, Vector2 way, int boards, float heading)
        {
            for (int i = 0; i < boards; i++) Put(first + way * (i * (Width + 0.15f)), heading);
        }

        void Put(Vector2 place, float heading) =>
            things.Add(FarmThings.Sign(Signs, count++ * 3 % HomesteadPictures.Name, HomesteadPictures.Strips, Width, 1.5f, 0.15f),
                At(place.X, place.Y), heading);
    }
}
