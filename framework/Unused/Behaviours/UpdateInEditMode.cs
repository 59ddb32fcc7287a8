using EngineLayer;

/// <summary>Marks an object that an editor keeps moving. In the game, the mark removes itself.</summary>
public class UpdateInEditMode : Component
{
    protected override void OnEnabled() => Destroy(this);
}
