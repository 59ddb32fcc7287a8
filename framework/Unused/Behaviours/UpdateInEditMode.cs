using EngineLayer;

/// <summary>Marks an object that an editor keeps moving. In the game the mark takes itself off.</summary>
public class UpdateInEditMode : Component
{
    protected override void OnEnabled() => Destroy(this);
}
