namespace FOZ.Content.Trucks;

/// <summary>
/// The ways in which exhausts are bent; <see cref="ExhaustModels"/> tells what they look like. Those of a turbocharger
/// begin with Turbo.
/// </summary>
public enum ExhaustForm
{
    Straight,
    Zoomies,
    WideZoomies,
    Stacks,
    SidePipes,
    TurboDown,
    TurboHorn,
    TurboChimney,
}
