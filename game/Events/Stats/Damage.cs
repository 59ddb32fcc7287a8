namespace FOZ.Stats;

/// <summary>Pieces that have broken off the body, counted at each hit.</summary>
public sealed class Damage(Tricks.IVehicleTarget target, Stat.IEnvironment environment, Stat.IInputController controller)
    : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Target.GetDidCollide();

    protected override float Sample() => Target.GetShatteredPieceCount() - GetValue();
}
