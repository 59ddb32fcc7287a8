namespace JUXFramework.Lights;

/// <summary>One long amber, then green.</summary>
public class FreestyleLights() : RaceLights(new AmberLights(1.6f), new GreenLights(0.3f));
