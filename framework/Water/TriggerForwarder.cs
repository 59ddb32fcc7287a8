using EngineLayer;

namespace JUXFramework;

/// <summary>Tells a component on another object what enters and leaves the trigger on this one.</summary>
public class TriggerForwarder : Component
{
    public interface IListener
    {
        void OnTriggerEnter(Collider other);
        void OnTriggerExit(Collider other);
    }

    public IListener? listener;

    protected override void OnTriggerBegin(Collider other) => listener?.OnTriggerEnter(other);

    protected override void OnTriggerEnd(Collider other) => listener?.OnTriggerExit(other);
}
