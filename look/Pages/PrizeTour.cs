using JUXFramework;

namespace FOZ.Look;

/// <summary>A prize of each kind from a crate.</summary>
internal static class PrizeTour
{
    private const int Long = int.MaxValue / 2; // so many crates without one kind of prize that nothing else can come

    public static Tour Whole { get; } = new("prize", Players.MakeLate, Win);

    private static void Win(Visitor visitor)
    {
        Open("part", cash: 0, decals: 0, parts: Long, "choose MysteryBox; choose openButton");
        Open("decal", cash: 0, decals: Long, parts: 0, "choose nextCrateButton");
        Open("cash", cash: Long, decals: 0, parts: 0, "choose nextCrateButton");

        void Open(string kind, int cash, int decals, int parts, string steps)
        {
            visitor.Do(() =>
            {
                Profile player = Visitor.Player;
                (player.BoxCashCounter, player.BoxDecalCounter, player.BoxPartCounter) = (cash, decals, parts);
            });
            visitor.Play(steps);
            visitor.OpenCrate();
            visitor.Show(kind, "wait 2");
        }
    }
}
