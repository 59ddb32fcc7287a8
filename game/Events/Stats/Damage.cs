namespace FOZ.Stats;

/// <summary>Pieces that have broken off the body, counted at each hit.</summary>
public sealed class Damage(Tricks.IVehicleTarget target, Stat.IEnvironment environment, Stat.IInputController controller)
    : CountingStat(target, environment, controller)
{
    // A hit is news for one physics step only, and a slow frame has several.
    public override bool IsActive() => Target.GetDidCollide() || Target.GetShatteredPieceCount() > GetValue();

    protected override float Sample() => Target.GetShatteredPieceCount() - GetValue();
}
