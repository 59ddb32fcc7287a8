namespace JUXFramework;

/// <summary>Leaves everything as it is set.</summary>
public class CameraNone(string name) : Cameras.Behaviour(name);
