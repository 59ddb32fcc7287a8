using JUXFramework;

namespace FOZ;

/// <summary>The mud patches of a level lie below it.</summary>
public class MudGroup : Entity;
