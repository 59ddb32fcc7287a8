using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// How a wheel looks: a dish, plain or with holes, or spokes of half these widths whose tips are swept aside.
/// </summary>
/// <param name="Ring">What the bolted ring that clamps the tyre is made of; cheap wheels have none.</param>
public sealed record WheelForm(
    int Holes = 0,
    int Spokes = 0,
    float Root = 0f,
    float Tip = 0f,
    float Twist = 0f,
    Finish? Ring = null
);
