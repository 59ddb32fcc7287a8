/*
 * Places buildings, crowds, fences and plants on the farm and in the land around it. Add calls one
 * method per group; these put props into shared batches or hand blocks and people straight to the
 * level, and at the end Add draws the batches. The methods share one seeded random, so their
 * order, and how often each draws from it, decides how everything after them turns out. They also
 * share the yard: Solid darkens it, and Undergrowth later reads that shade.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>What stands on the farm and around it.</summary>
public sealed partial class HomesteadScenery(LevelMaker level, Ground yard, Ground fields)
{
    public const string Signs = Homestead.Path + "/Signs";
    /// <summary>
    /// Distance of the fence from the middle on all four sides. The yard reaches to 80, so a strip
    /// of 3.5 is left outside the fence.
    /// </summary>
    private const float Border = 76.5f;
    private const float FarPeople = 0.2f; // metres of detail that weak machines lose of a crowd

    private static readonly Color oakGreen = Color.Hex(0x5F7636), poplarGreen = Color.Hex(0x6B7E3C), hedgeGreen = Color.Hex(0x5C7036);

    /// <summary>
    /// The fixed seed gives the same farm on every run. One more draw anywhere shifts all the draws
    /// behind it.
    /// </summary>
    private readonly SeededRandom random = new(8);
    /// <summary>
    /// Batches are kept apart because they are drawn in different ways: small and stones, for
    /// instance, go to the vegetation layer and cast no shadows.
    /// </summary>
    private readonly Scenery things = new(50f), oaks = new(100f), poplars = new(100f), far = new(220f, oneOf: 3);
    private readonly Scenery crowd = new(60f), grass = new(10f), small = new(40f, oneOf: 2), stones = new(80f, oneOf: 2);

    public void Add()
    {
        Buildings();
        ScrapCars();
        BigAirGap();
        Bales();
        Neighbours();
        Fences();
        Dressing();
        Trees();
        Wheat();
        // Has to follow the methods that call Solid, since it sows no grass where the yard is
        // shaded by half or more; earlier, tufts would come up through the barn.
        Undergrowth();
        Pond();
        // The batches are handed over only when every group has added its share.
        level.Draw(things, "Things");
        level.Draw(crowd, "Crowd");
        level.Trees(oaks, poplars, far);
        level.Grass(grass);
        level.Draw(small, "Undergrowth", LayerTable.Vegetation, castsShadows: false);
        level.Draw(stones, "Stones", LayerTable.Vegetation, castsShadows: false);
    }

    /// <summary>
    /// Inside the yard the fields' ground is a pit 5 deep, so the yard must be asked first, or
    /// things would sink out of sight.
    /// </summary>
    private Vector3 At(float x, float z) => yard.Covers(new(x, z)) ? yard.OnGround(x, z) : fields.OnGround(x, z);

    /// <summary>Makes something solid that stands on the ground, which gets less light there.</summary>
    private void Solid(Vector3 position, Vector3 size, float heading = 0f, int layer = LayerTable.Default)
    {
        // The position is the middle of the block, so callers lift it by half its height: the
        // barn's block is 10 high and is raised by 5.
        level.Block(position, size, heading, layer);
        yard.Shade(new(position.X, position.Z), new(size.X, size.Z), heading);
    }

    private void Buildings()
    {
        things.Add(FarmBuildings.Barn(), At(67f, 30f));
        Solid(At(67f, 30f) + new Vector3(0f, 5f, 0f), new(13f, 10f, 24f));
        foreach (var (x, z, height) in ((float, float, float)[])[(68f, 48f, 15f), (73.4f, 51.5f, 12f)])
        {
            things.Add(FarmBuildings.Silo(height), At(x, z));
            Solid(At(x, z) + new Vector3(0f, 5f, 0f), new(4.6f, 10f, 4.6f));
        }
        things.Add(FarmBuildings.House(), At(-64f, 63f), 218f);
        Solid(At(-64f, 63f) + new Vector3(0f, 4f, 0f), new(10f, 8f, 10f), 218f);

        // The height of the ground is taken once, so that tower, block and wheel agree on it.
        Vector3 pump = At(-66f, 33f);
        things.Add(FarmBuildings.WindTower(11f), pump, 15f);
        Solid(pump + new Vector3(0f, 5f, 0f), new(3f, 10f, 3f));
        // The wheel is a piece of its own because it spins. Its offset from the foot is turned by
        // the same 15 degrees as the tower; all three angles must change together, or the wheel
        // leaves its hub.
        var piece = level.Draw(FarmBuildings.WindWheel().Joined, "Wind wheel", LevelMaterials.Iron);
        (piece.Position, piece.Rotation, piece.Spin) = (pump + Rotations.Euler(0f, 15f, 0f).Rotate(new(0f, 11f, -0.65f)), Rotations.Euler(0f, 15f, 0f), 40f);
        things.Add(FarmThings.Trough(), At(-62f, 29f), 30f);

        things.Add(FarmThings.Tractor().Thinned(0.16f), At(56.5f, 12f), 215f);
        Solid(At(56.5f, 12f) + new Vector3(0f, 0.9f, 0f), new(2.2f, 1.8f, 4f), 215f, LayerTable.Destructable);
        things.Add(FarmThings.HayWagon(3), At(57f, 46f), 20f);
        Solid(At(57f, 46f) + new Vector3(0f, 1.3f, 0f), new(2.4f, 2.6f, 7f), 20f);
        // Boards keep the 4 to 1 shape of a strip in the picture, here 11 by 2.75 and below 5 by
        // 1.25, so the letters are not stretched.
        things.Add(FarmThings.Sign(Signs, HomesteadPictures.Name, HomesteadPictures.Strips, 11f, 2.75f, 3.6f), At(0f, -75f), 90f);
        things.Add(FarmThings.Sign(Signs, 1, HomesteadPictures.Strips, 5f, 1.25f, 1f), At(-54f, -32f), 180f);
        // Three leaning stacks of three: i / 3 is the stack and i % 3 the layer. Tyre 5 lies on
        // top of the second stack, at x = 55.8, z = -1.3 and 0.8 up.
        for (int i = 0; i < 9; i++)
            things.Add(FarmThings.OldTyre().Thinned(0.3f), At(55f + i % 3 * 0.4f, -3f + i / 3 * 1.7f) + new Vector3(0f, i % 3 * 0.4f, 0f), i * 50f);
        // The pole gets the same 34 that spaces the row below; change both together.
        var pole = FarmThings.PowerPole(34f);
        for (int i = -3; i < 4; i++) things.Add(pole, At(i * 34f, -88f), 90f);
    }

    // Side by side, so that a truck rolls over bonnets and boots.
    private void ScrapCars()
    {
        Color[] paints = [Color.Hex(0x7E9A8C), Color.Hex(0xB5A169), Color.Hex(0x8C3B2A), Color.Hex(0xC9C2B0), Color.Hex(0x4C6A86), Color.Hex(0xA66B3C), Color.Hex(0x6B6F63)];
        for (int i = 0; i < paints.Length; i++)
        {
            // i - 3 centres the row on Cars only as long as there are seven paints: the middles
            // run from z = -30.24 to -17.76.
            Vector3 place = At(HomesteadGround.Cars.X + random.Next(-0.2f, 0.2f), HomesteadGround.Cars.Y + (i - 3) * 2.08f);
            place.Y -= 0.2f; // on flat tyres
            // Neighbours face opposite ways, give or take 3 degrees, so bonnets and boots
            // alternate.
            float heading = (i % 2 == 0 ? 90f : -90f) + random.Next(-3f, 3f);
            things.Add(FamilyCar.Scrapped(paints[i], i + 1).Thinned(0.13f), place, heading);
            // Two blocks follow the shape of a car: the body up to 0.92, and on it a shorter,
            // narrower cabin up to 1.25. Both are measured from the lowered place, so they sink
            // with the car.
            Solid(place + new Vector3(0f, 0.46f, 0f), new(1.74f, 0.92f, 4.5f), heading, LayerTable.Destructable);
            Solid(place + new Vector3(0f, 1f, 0f), new(1.4f, 0.5f, 1.7f), heading, LayerTable.Destructable);
        }
    }

    private void BigAirGap()
    {
        // Comes to 11.95, a little nearer to the take-off than the middle of the gap. Wagon and
        // tractor both use it, so they stay in line.
        float middle = (HomesteadGround.GapBegin + HomesteadGround.GapEnd) / 2f - 0.8f;
        things.Add(FarmThings.HayWagon(5), At(-1f, middle), 90f);
        // The wagon is 7 long and stands across the jump, so its block covers x from -4.5 to 2.5.
        Solid(At(-1f, middle) + new Vector3(0f, 1.3f, 0f), new(2.4f, 2.6f, 7f), 90f, LayerTable.Destructable);
        Prop white = FarmThings.EdgeMarker(Color.Hex(0xE9E4D8)).Thinned(0.25f), red = FarmThings.EdgeMarker(Color.Hex(0xB8341F)).Thinned(0.25f);
        for (int i = 0; i < 10; i++)
            foreach (int side in (int[])[-1, 1])
            {
                // Ten markers a side go back from the lip, z = 6.2 to -11.8; the landing gets six
                // a side, farther out, from z = 20.5 to 30.5. Even ones are white, odd ones red.
                things.Add(i % 2 == 0 ? white : red, At(side * 6.2f, HomesteadGround.GapBegin - 0.8f - i * 2f) + new Vector3(0f, 0.1f, 0f));
                if (i < 6) things.Add(i % 2 == 0 ? white : red, At(side * 7.8f, HomesteadGround.GapEnd + 2f + i * 2f) + new Vector3(0f, 0.1f, 0f));
            }
        things.Add(FarmThings.Tractor().Thinned(0.16f), At(-7.6f, middle), -90f);
        Solid(At(-7.6f, middle) + new Vector3(0f, 0.9f, 0f), new(2.2f, 1.8f, 4f), 90f, LayerTable.Destructable);
    }

    private void Bales()
    {
        (float X, float Z)[] places =
        [
            (-9.5f, -17f), (-10f, -8f), (9.5f, -17f), (10f, -8f), (-11.5f, 24f), (-11f, 33f), (11.5f, 24f), (12f, 33f), (45.5f, 22f), (46f, 12f), (29f, 18f),
            (-25f, -22f), (-24f, 2f), (-22f, 6f), (-25.5f, 9f), (18f, -30f), (21f, -33f), (-14f, 44f),
        ];
        // Select is lazy: the headings are drawn from random while the places are being read, not
        // on this line.
        level.Loose("Round bale", FarmThings.RoundBale(), 260f, places.Select(place => (At(place.X, place.Z) + new Vector3(0f, 0.8f, 0f), random.Next(0f, 180f))));
        // i / 5 is the layer and i % 5 the place in it, which makes layers of 5, 5 and 2, each
        // shifted by half a bale. Bale 6 lies 2.04 up, at -1.25 along the wall.
        for (int i = 0; i < 12; i++) // along the barn's wall, three high
            things.Add(FarmThings.RoundBale(), At(59.2f, 38f) + new Vector3(0f, 0.74f + i / 5 * 1.3f, (i % 5 + i / 5 * 0.5f) * 1.5f - 3.5f), 90f + random.Next(-4f, 4f));
    }

    private void Neighbours()
    {
        Stand(At(61.5f, -24f), 0f, 26f);
        Stand(At(-19f, 72.5f), -90f, 20f);
        // These rows stand outside the fence. Nine cars at 4.6 reach from about z = -52 to -15,
        // and Wheat keeps that strip free.
        CarsAndFamilies(new(-82f, -52f), new(0f, 1f), 9, 180f);
        CarsAndFamilies(new(30f, 81.5f), new(-1f, 0f), 7, -90f);
        CarsAndFamilies(new(81.5f, -78f), new(0f, 1f), 4, 0f);
        foreach (var (x, z, heading) in ((float, float, float)[])
            [(57.5f, -42f, 0f), (58f, -43.2f, 20f), (58.3f, -40.6f, -10f), (-57f, 55f, 200f), (-58.4f, 54f, 190f), (78f, 10f, 0f),
            (-12f, -77.8f, -90f), (-10.8f, -77.6f, -80f), (-9.5f, -77.9f, -95f), (11f, -77.7f, -90f), (12.6f, -77.8f, -100f), (15f, -77.6f, -90f)])
            level.Spectator(People.Make(random, isSeated: false), At(x, z), heading);
    }

    private void Stand(Vector3 place, float heading, float length)
    {
        // Seats and block are given in the stand's own axes; this turns them before the place is
        // added, so the stand can face any way.
        Quaternion turn = FarmBuildings.Turned(heading);
        things.Add(FarmBuildings.Stand(length), place, heading);
        Solid(place + turn.Rotate(new Vector3(1.5f, 3f, 0f)), new(6.8f, 6f, length), heading);
        // Each row is filled from one end in uneven steps. A gap in the crowd skips the person but
        // still takes its step, and so a number from random.
        for (int row = 0; row < FarmBuildings.StandRows; row++)
            for (float z = -length / 2f + 0.6f; z < length / 2f - 0.4f; z += random.Next(0.55f, 0.8f))
            {
                // Families sit together and leave gaps.
                if (GradientNoise.Sample(z * 0.45f, row * 1.7f) > 0.28f) continue;
                bool stands = random.Chance(0.12f);
                // Who stands is moved 0.45 forwards, which is -x for the stand, and 0.45 down,
                // from the seat to the boards before it.
                Vector3 seat = FarmBuildings.StandSeat(row, z) - (stands ? new Vector3(0.45f, 0.45f, 0f) : Vector3.Zero);
                crowd.Add(People.Make(random, !stands).Thinned(FarPeople), place + turn.Rotate(seat), heading);
            }
    }

    /// <summary>Who found no seat has parked along the fence, and looks on from the bonnet or the roof.</summary>
    /// <param name="heading">In which people there look at the yard.</param>
    private void CarsAndFamilies(Vector2 first, Vector2 way, int count, float heading)
    {
        // The index below is drawn with random.Next(5), so the count there must match this list.
        Color[] paints = [Color.Hex(0x5B7C93), Color.Hex(0xC4BBA4), Color.Hex(0x9C3B2B), Color.Hex(0x6E7F57), Color.Hex(0xC28B3C)];
        // People look along their own -x. At the western fence the heading is 180, which turns
        // that into +x, towards the yard.
        var towards = Rotations.Euler(0f, heading, 0f).Rotate(-Vector3.UnitX);
        for (int i = 0; i < count; i++)
        {
            Vector2 spot = first + way * (i * 4.6f + random.Next(-0.5f, 0.5f));
            Vector3 place = At(spot.X, spot.Y);
            things.Add(FamilyCar.Parked(paints[random.Next(5)]).Thinned(0.3f), place, heading - 90f + random.Next(-8f, 8f));
            var along = new Vector3(way.X, 0f, way.Y);
            // Counting down sets the places on the bonnet: persons 3, 2 and 1 sit at 0.6, 0 and
            // -0.6 along the fence.
            for (int person = random.Next(1, 4); person > 0; person--)
                crowd.Add(People.Make(random, isSeated: true).Thinned(FarPeople),
                    place + towards * random.Next(1.25f, 1.5f) + along * (person * 0.6f - 1.2f) + new Vector3(0f, 0.97f, 0f), heading);
            // Those on foot stand farther forward and at least 0.9 along, so they are not right in
            // front of those who sit.
            for (int person = random.Next(1, 4); person > 0; person--)
                crowd.Add(People.Make(random, isSeated: false).Thinned(FarPeople),
                    place + towards * random.Next(2.9f, 3.6f) + along * (random.Next(0.9f, 2.6f)), heading);
        }
    }

    private void Fences()
    {
        var pieces = Enumerable.Range(0, 9).Select(FarmThings.Fence).ToArray();
        // A piece covers the 3 from along to along + 3, so 51 of them close a side of 153 exactly.
        // Border * 2 must stay a multiple of 3.
        for (float along = -Border; along < Border; along += 3f)
        {
            Place(-Border, along, 0f);
            Place(Border, along, 0f);
            Place(along, Border, 90f);
            // Measured from the middle of a piece: those beginning at -4.5, -1.5 and 1.5 are left
            // out, which opens 9 for the lane.
            if (MathF.Abs(along + 1.5f) > 5f) Place(along, -Border, 90f); // the lane goes through the gate
        }
        foreach (int side in (int[])[-1, 1])
        {
            // Walls without a model stop what the fence does not. Their inner faces lie at 76.8,
            // just behind it, and they run across the gate too.
            level.Block(new(side * (Border + 1.3f), 6f, 0f), new(2f, 16f, Border * 2f + 4f), layer: LayerTable.IgnoreRaycast);
            level.Block(new(0f, 6f, side * (Border + 1.3f)), new(Border * 2f + 4f, 16f, 2f), layer: LayerTable.IgnoreRaycast);
        }

        void Place(float x, float z, float heading) => things.Add(pieces[random.Next(pieces.Length)], At(x, z), heading);
    }

    private void Trees()
    {
        var broad = Enumerable.Range(0, 4).Select(i => Plants.Tree(20 + i, 10f + i * 0.8f, 800, oakGreen)).ToArray();
        foreach (var (x, z) in ((float, float)[])[(-52f, 72f), (-73f, 50f), (74f, 66f), (61f, 70f), (-84f, 22f), (84f, -22f), (86f, 14f), (83f, 42f),
            (-20f, 84f), (2f, 87f), (26f, 85f), (48f, 84f), (-42f, 86f)])
            oaks.Add(broad[random.Next(4)], At(x, z), random.Next(0f, 360f), random.Next(0.85f, 1.2f));
        foreach (var (x, z) in ((float, float)[])[(-70f, -8f), (-68f, -58f), (70f, -58f)])
        {
            things.Add(broad[random.Next(4)], At(x, z), random.Next(0f, 360f), 1.1f); // trucks run into these, so they are never left out
            // Just the trunk is solid; a truck can pass under the branches.
            Solid(At(x, z) + new Vector3(0f, 3f, 0f), new(0.9f, 6f, 0.9f));
        }

        var slim = Enumerable.Range(0, 3).Select(i => Plants.Tree(40 + i, 15f, 340, poplarGreen, 0.35f)).ToArray();
        // A row of 23, from z = -96 to 102, outside the yard.
        for (float z = -96f; z < 110f; z += 9f)
            poplars.Add(slim[random.Next(3)], At(-112f + random.Next(-1f, 1f), z), random.Next(0f, 360f), random.Next(0.8f, 1.15f));

        // Hedgerows and copses towards the horizon.
        Color[] woods = [Color.Hex(0x4C6532), Color.Hex(0x5F6E34), Color.Hex(0x3F5A34)];
        var distant = Enumerable.Range(0, 6).Select(i => Plants.DistantTree(60 + i, i == 5 ? 13f : 8f + i, i == 5 ? 4.5f : 9f, woods[i % 3])).ToArray();
        foreach (var place in Scatter.Over(new Rect(-430f, -430f, 860f, 860f), 9f, random, HedgeShare))
            far.Add(distant[random.Next(6)], At(place.X, place.Y), random.Next(0f, 360f), random.Next(0.6f, 1.25f));

        // Gives the chance of a tree at a place: none nearer than 135 or beyond 420, dense in
        // woods and hedges, and 1 in 250 on open fields. IsHedge also serves the picture of the
        // fields, so trees stand where hedges are painted.
        static float HedgeShare(Vector2 place)
        {
            if (place.Length() is < 135f or > 420f) return 0f;
            float wood = GradientNoise.Layered(place.X * 0.009f, place.Y * 0.009f + 4f, 2);
            return wood > 0.2f ? 0.85f : HomesteadFields.IsHedge(place) ? 0.9f : 0.004f;
        }
    }

    /// <summary>
    /// The wheat thins out westwards: the share is full at x = -79 and reaches 0 shortly before
    /// -96. The strip that is left bare is where Neighbours parks its cars.
    /// </summary>
    private void Wheat()
    {
        var clumps = Enumerable.Range(0, 5).Select(i => Plants.Wheat(i, 11, 0.5f)).ToArray();
        // West of the fence and beyond the northern trees; the rows nearest to the yard hide that the rest is only ground.
        foreach (var place in Scatter.Over(new Rect(-96f, -80f, 17f, 160f), 0.8f, random, place => place is { X: > -87f, Y: > -57f and < -10f } ? 0f : Numbers.Clamp01(1.2f - (-79f - place.X) / 14f)))
            small.Add(clumps[random.Next(5)], At(place.X, place.Y), random.Next(-25f, 25f), random.Next(0.9f, 1.15f));
    }

    private void Undergrowth()
    {
        Color root = Color.Hex(0x4C5829), tip = Color.Hex(0x849447), dryTip = Color.Hex(0xB9A468);
        var tufts = Enumerable.Range(0, 8).Select(i => Plants.Tuft(i, 20, 0.22f + i % 4 * 0.07f, 0.55f, root, i % 4 == 1 ? dryTip : tip, 0.024f)).ToArray();
        // Without noise, nothing grows where Grass is 0.3 or less, as 0.3 * 1.5 - 0.45 is 0. The
        // noise shifts that limit, which breaks up the edges of the tracks.
        foreach (var place in Scatter.Over(new Rect(-80f, -80f, 160f, 160f), 1.3f, random, place =>
            yard.At(place) is { Shade: < 0.5f } spot ? Numbers.Smooth(spot.Grass * 1.5f - 0.45f + GradientNoise.Layered(place.X * 0.25f, place.Y * 0.25f, 2)) * 0.85f : 0f))
            grass.Add(tufts[random.Next(8)], At(place.X, place.Y), random.Next(0f, 360f), random.Next(0.75f, 1.4f));

        // Clods and stones lie where wheels and diggers threw them.
        var kinds = Enumerable.Range(0, 6).Select(Stone).ToArray();
        foreach (var place in Scatter.Over(new Rect(-74f, -74f, 148f, 148f), 1.3f, random, place =>
        {
            var spot = yard.At(place);
            // Both factors must be high, so stones gather on loose, bare earth. Their size comes
            // from a cubed random number, which favours small ones: 0.5 gives 0.46, 1 would give
            // 1.25.
            return spot.Loose * (1f - spot.Grass) * (0.12f + 0.6f * Numbers.Smooth(GradientNoise.Layered(place.X * 0.16f, place.Y * 0.16f + 20f, 2) * 2f));
        }))
            stones.Add(kinds[random.Next(6)], At(place.X, place.Y), random.Next(0f, 360f), MathF.Pow(random.NextFloat(), 3f) * 0.9f + 0.35f);

        // Bushes grow only beyond 78, outside the fence, and stay 9 clear of x = 0, so the lane is
        // not overgrown.
        var bushes = Enumerable.Range(0, 4).Select(i => Plants.Bush(i, 1.1f, hedgeGreen)).ToArray();
        foreach (var place in Scatter.Over(new Rect(-81f, -81f, 162f, 162f), 3.2f, random, place => MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) > 78f && MathF.Abs(place.X) > 9f ? 0.45f : 0f))
            things.Add(bushes[random.Next(4)], At(place.X, place.Y), random.Next(0f, 360f), random.Next(0.5f, 1.2f));
        // Two rows of 13: number 14 is the second in the back row.
        for (int i = 0; i < 26; i++) small.Add(Plants.Sunflower(i, -78f), At(-56f + i % 13 * 0.75f + random.Next(-0.2f, 0.2f), 70f + i / 13 * 0.9f), 0f);
    }

    private void Pond()
    {
        // The pond's Y is a z on the map; the height comes from PondLevel, which jetty, ducks and
        // reeds use as well.
        level.Pond(yard, new Vector3(HomesteadGround.Pond.X, HomesteadGround.PondLevel, HomesteadGround.Pond.Y), HomesteadGround.PondRadius);
        // The ground's height is replaced by that of the water, or the jetty would follow the
        // sloping bank.
        things.Add(FarmThings.Jetty(), At(-60f, 22f) with { Y = HomesteadGround.PondLevel }, 125f);
        for (int i = 0; i < 5; i++)
            things.Add(FarmThings.Duck(), new Vector3(-55f + i * 0.9f + i % 2 * 0.5f, HomesteadGround.PondLevel, 12f + i * 0.7f - i % 2), 40f + i * 17f, i == 0 ? 1.25f : 0.9f);
        var reeds = Enumerable.Range(0, 4).Select(i => Plants.Tuft(70 + i, 12, 1.35f, 0.3f, Color.Hex(0x4E5527), Color.Hex(0x8C8A48), 0.03f)).ToArray();
        foreach (var place in Scatter.Over(new Rect(-70f, -6f, 46f, 40f), 0.8f, random, place =>
        {
            // Positive under water. Reeds take the band from 0.1 above the surface to 0.4 below
            // it, but leave 7 on either side of x = -45 open, where the track goes through. The
            // limit of 24 keeps them out of other hollows.
            float depth = HomesteadGround.PondLevel - yard.At(place).Height;
            bool isFord = MathF.Abs(place.X + 45f) < 7f;
            return depth is > -0.1f and < 0.4f && !isFord && GradientNoise.Layered(place.X * 0.2f, place.Y * 0.2f, 2) > -0.1f && (place - HomesteadGround.Pond).Length() < 24f ? 0.8f : 0f;
        }))
            small.Add(reeds[random.Next(4)], At(place.X, place.Y), random.Next(0f, 360f), random.Next(0.7f, 1.15f));
    }

    private static Prop Stone(int seed)
    {
        // The seed shifts the noise that dents the ball, so each stone has its own shape; even and
        // odd seeds differ in colour. It is flattened and then raised by 0.04, so part of it stays
        // in the ground.
        var kit = new Models.ModelKit(2);
        return new Prop().Add(kit.Ball(0.13f, new Models.Finish("Any"), 6).Warp(p => p * (1f + 0.5f * GradientNoise.Sample(p.X * 9f + seed * 3.3f, p.Z * 9f + p.Y * 7f))).Scale(1.2f, 0.75f, 1f).Move(0f, 0.04f, 0f),
            LevelMaterials.Stone, seed % 2 == 0 ? Color.Hex(0xE3BE9A) : Color.Hex(0xC9A98A), 0.6f);
    }
}
