namespace JUXFramework;

public interface IDiagnostic
{
    /// <summary>Declares the object's own controls to the overlay, inside a panel that is open already.</summary>
    void OnDebugGUI();
}
