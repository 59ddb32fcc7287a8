using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Goes along a route for ever, its nose ahead, and begins it anew at its end: a train, a ship, a jet.
/// </summary>
public sealed class Travelling : Component
{
    /// <summary>The points on the way. A route that ends where it began is a loop.</summary>
    public Vector3[] Route = [];

    public float MetresPerSecond;

    /// <summary>Metres since the first point.</summary>
    public float Along;

    private float[] marks = []; // metres at which each point is reached
    private Quaternion[] headings = [];
    private int leg;

    protected override void OnStarted()
    {
        marks = new float[Route.Length];
        headings = new Quaternion[Route.Length];
        for (int i = 1; i < Route.Length; i++)
            marks[i] = marks[i - 1] + Vector3.Distance(Route[i - 1], Route[i]);
        bool isRound = Vectors.Same(Route[0], Route[^1]);
        for (int i = 0; i < Route.Length; i++)
        {
            // At a point it looks half way between the two legs that meet there.
            Vector3 before =
                    Route[
                        i > 0 ? i - 1
                        : isRound ? ^2
                        : 0
                    ],
                after =
                    Route[
                        i < Route.Length - 1 ? i + 1
                        : isRound ? 1
                        : i
                    ];
            headings[i] = Rotations.Look(after - before);
        }
        Place();
    }

    protected override void OnFrame()
    {
        Along += MetresPerSecond * Clock.Delta;
        Place();
    }

    private void Place()
    {
        if (Along >= marks[^1])
            (Along, leg) = (Numbers.Repeat(Along, marks[^1]), 0);
        while (leg < marks.Length - 2 && Along > marks[leg + 1])
            leg++;
        float share = Numbers.InverseLerp(marks[leg], marks[leg + 1], Along);
        Placement.SetPose(
            Vector3.Lerp(Route[leg], Route[leg + 1], share),
            Rotations.Slerp(headings[leg], headings[leg + 1], share)
        );
    }
}
