namespace JUXFramework;

/// <summary>A camera that leaves everything as it is set.</summary>
public class CameraNone(string name) : Cameras.Behaviour(name);
