namespace FOZ.SelfTest;

/// <summary>
/// Something to look at or try out, which the program opens when it is started with the full name of the class:
/// <c>--mode FOZ.SelfTest.WidgetPage</c>. It needs a constructor without arguments.
/// </summary>
public interface IDeveloperMode
{
    /// <summary>Builds its scene in the running engine.</summary>
    void Open();
}
