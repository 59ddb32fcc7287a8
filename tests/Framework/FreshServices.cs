namespace FOZ.UnitTests.Engine;

/// <summary>The game's services, none of them made yet: those of an earlier test belong to an engine that has stopped.</summary>
internal sealed class FreshServices : Binder
{
    public static void Use() => new FreshServices().Setup();
}
