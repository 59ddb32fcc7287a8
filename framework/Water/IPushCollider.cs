namespace JUXFramework;

/// <summary>What tells a listener that it has come into water.</summary>
public interface IPushCollider;
