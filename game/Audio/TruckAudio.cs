using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The engine sound of a truck, which the truck pauses and destroys through this.</summary>
public class TruckAudio
{
    private readonly TruckEngine engine;

    /// <param name="templateName">The name of a template with a <see cref="TruckEngine"/>.</param>
    public TruckAudio(TruckEngine.ITruck truck, IAudio audio, string templateName)
    {
        engine = TemplateStore.Make(templateName, truck.Placement).GetComponent<TruckEngine>()!;
        engine.Initialise(truck, audio);
    }

    public void Pause() => engine.OnPause();

    public void Unpause() => engine.OnUnpause();

    public void Destroy()
    {
        if (engine == null)
            return; // it has gone with its truck
        engine.Deinitialise();
        EngineObject.Destroy(engine.SceneObject);
    }
}
