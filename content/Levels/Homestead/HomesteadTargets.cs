using System.Numerics;

namespace FOZ.Content.Levels;

/// <summary>What stands on the farm to be run over. All of it is off the racing line: whoever hits it has meant to, or has lost the way.</summary>
public static class HomesteadTargets
{
    public static void Add(LevelMaker level, Ground yard)
    {
        // Cones line the run-up, and the inside of the bends behind the scrap cars and before the mud.
        for (int i = 0; i < 5; i++)
            foreach (int side in (int[])[-1, 1]) level.Put(Breakables.Cone, yard, side * 5.5f, -52f + i * 7f, i * 17f);
        foreach (var (x, z) in ((float, float)[])[(32f, -44f), (29f, -48.5f), (25f, -52.5f), (20f, -55.5f), (-22f, -50.5f), (-25.5f, -46.5f), (-28f, -42f)])
            level.Put(Breakables.Cone, yard, x, z, x * 9f);

        // Two old caravans lie behind the kicker. Tickets are sold from the third, and from the stall whatever the farm has grown.
        level.Put(Breakables.Caravans[1], yard, 21f, 12.5f, 84f);
        level.Put(Breakables.Caravans[2], yard, 21f, 16f, -87f);
        level.Put(Breakables.Caravans[0], yard, 16f, -41f, 128f);
        level.Put(Breakables.Stall, yard, -12f, -37f, -125f);
        foreach (float z in (float[])[-50f, -52.2f]) level.Put(Breakables.Privy, yard, 52f, z, z * 3f + 150f);

        // The cattle's pen, by their wallow; it is open towards the mud.
        var pen = new Vector2(-18.5f, -27f);
        foreach (float heading in (float[])[0f, 90f, 180f])
            for (int i = -1; i <= 1; i++)
            {
                Vector2 place = pen + GroundPath.Direction(heading) * 5f + GroundPath.Direction(heading + 90f) * (i * 3.02f);
                level.Put(Breakables.Hurdle, yard, place.X, place.Y, heading + 90f + i * 2f);
            }
    }
}
