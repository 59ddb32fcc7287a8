namespace JUXFramework;

/// <summary>Something that tells a listener when it has entered water.</summary>
public interface IPushCollider;
