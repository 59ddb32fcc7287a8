using System.Numerics;

namespace FOZ.Content.Levels;

/// <summary>How the farm is driven, and from where it is watched.</summary>
public sealed class HomesteadShow(LevelMaker level, Ground yard)
{
    public void Add()
    {
        level.Lay(Freestyle(), yard, opening: View("Start", -12f, 2.4f, -74f, 0f, 2.1f, -61f));
        level.Plan.Gate = View("Gate", -15f, 4.2f, -49f, 14f, 3f, -12f);
        Television();
        FlyBy();
    }

    /// <summary>Once over everything: the east side with its jumps, then behind the start to the wet west.</summary>
    private static LineLayout Freestyle() => new LineLayout(LineKind.Freestyle)
        .To(HomesteadGround.Spawn.X, HomesteadGround.Spawn.Y, 90f).To(0f, -42f, 90f)
        .To(0f, -20f, 90f).TakeOff().To(0f, HomesteadGround.GapBegin, 90f).To(0f, 24f, 70f, 7f).To(0.5f, 44f, 50f, 7f).Land()
        .To(7f, 59f, 44f).To(21f, 66f, 46f, 3f).To(34f, 60f, 44f, 3f).To(38f, 42f, 36f) // along the wall
        .To(37.5f, 16f, 32f).To(38f, -4f, 32f).TakeOff().To(38f, -44f, 30f).Land() // ridges and scrap cars
        .To(27f, -58f, 32f).To(10f, -66f, 34f).To(-10f, -65f, 34f).To(-25f, -55f, 34f)
        .To(-34f, -43f, 36f).To(-37f, -24f, 40f).To(-43.5f, -6f, 36f).To(-45f, 16f, 36f).To(-41f, 32f, 30f) // mud and pond
        .To(-33f, 42f, 36f, 4.5f).TakeOff().To(-15f, 57f, 34f, 4.5f).Land().To(-9f, 62f, 24f).Finish().To(-2f, 67f, 10f); // dung heap

    // The nearest one films, with a wide lens: each stands close to what it is there for, with the sun behind it or beside it.
    private void Television() => level.Plan.Television =
    [
        View("TV lane", -9f, 1.6f, -36f, 0f, 2f, -46f),
        View("TV take-off", -11f, 6f, 17f, 0f, 7f, 11f),
        View("TV landing", -10f, 3f, 42f, 0f, 1.5f, 33f),
        View("TV wall", 19f, 2f, 54f, 26f, 1.5f, 65f),
        View("TV ridges", 27f, 1.6f, 10f, 37.5f, 2f, 20f),
        View("TV cars", 27f, 2.6f, -28f, 38f, 3f, -23f),
        View("TV corner", 15f, 1.6f, -55f, 24f, 2f, -60f),
        View("TV mud", -45f, 2f, -36f, -36f, 1.5f, -30f),
        View("TV pond", -54f, 2.4f, 7f, -45f, 2f, 13f),
        View("TV heap", -34f, 3.6f, 53f, -24f, 1.5f, 49.5f),
    ];

    // Low across the pond, past the neighbours, under the gantry and up the big jump, over the whole yard, and down to the truck.
    private void FlyBy() => level.Plan.FlyBy =
    [
        new(View("Fly-by 1", -38f, 1.8f, 6f, -62f, 4f, 30f), View("Fly-by 1 end", -46f, 2.2f, 10f, -65f, 6f, 42f), seconds: 3f, lens: 42f),
        new(View("Fly-by 2", 47f, 2.4f, -42f, 62f, 3.6f, -26f), View("Fly-by 2 end", 49f, 3f, -30f, 64f, 4.5f, -2f), seconds: 3f, lens: 42f),
        new(View("Fly-by 3", -2.5f, 1.2f, -44f, 0f, 5f, -12f), View("Fly-by 3 end", 1.5f, 6.6f, -3f, 6f, 0f, 50f), seconds: 3.5f, lens: 50f),
        new(View("Fly-by 4", -30f, 9f, 30f, 10f, 1f, 14f), View("Fly-by 4 end", -30f, 14f, 6f, 12f, 0f, -14f), seconds: 3.5f, lens: 46f),
        new(View("Fly-by 5", -9f, 3.4f, -44f, 0f, 2.4f, -63f), View("Fly-by 5 end", -8.5f, 1f, -56.5f, 0f, 2f, -60.6f), seconds: 3f, lens: 38f),
    ];

    /// <summary>Both heights count from the ground.</summary>
    private LevelPlan.View View(string name, float x, float height, float z, float aimX, float aimHeight, float aimZ) =>
        new(name, yard.OnGround(x, z) + Vector3.UnitY * height, yard.OnGround(aimX, aimZ) + Vector3.UnitY * aimHeight);
}
