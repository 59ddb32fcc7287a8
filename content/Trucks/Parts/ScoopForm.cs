using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>How a scoop looks: one wide barrel with three flaps, or two round ones.</summary>
/// <param name="Height">The height of the barrels' middle above the carburettors.</param>
/// <param name="Spread">
/// How far the barrels stand from the middle, or how far the halves of a single one are pulled apart.
/// </param>
/// <param name="Bezel">The finish of the rim round the mouth.</param>
public sealed record ScoopForm(
    float Radius,
    float Height,
    float Spread,
    Finish Finish,
    Finish Bezel,
    bool IsTwin = false
);
