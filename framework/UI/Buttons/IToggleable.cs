namespace JUXFramework;

/// <summary>A control that stays chosen after its click.</summary>
public interface IToggleable
{
    bool interactable { get; set; }
    bool Selected { get; }

    void DeSelect();
}
