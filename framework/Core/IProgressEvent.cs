namespace JUXFramework;

/// <summary>
/// One step of a long piece of work, such as a load. It either advances itself or is made of smaller steps.
/// </summary>
public interface IProgressEvent
{
    /// <summary>From 0 to 1. Can only be set on a step without smaller ones.</summary>
    float Progress { get; set; }

    IProgressEvent RegisterEvent(string name, ProgressWeight weight);
}
