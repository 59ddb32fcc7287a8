namespace FOZ;

/// <summary>A part of the engine or the running gear.</summary>
public class EngineEntity : PartEntity;
