namespace FOZ.Stats;

/// <summary>Pieces that have broken off the body in this run.</summary>
public sealed class Damage(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    private int? piecesBefore; // a truck that was never repaired brings some along

    private int Broken => Target.GetShatteredPieceCount() - (piecesBefore ??= Target.GetShatteredPieceCount());

    // A hit is news for one physics step only, and a slow frame has several.
    public override bool IsActive() => Broken > GetValue() || Target.GetDidCollide();

    protected override float Sample() => Broken - GetValue();
}
