namespace JUXFramework.Lights;

/// <summary>One light of a starting sequence. Its class determines its colour.</summary>
/// <param name="timeDelay">Seconds until the next one comes on.</param>
public class LightSequence(float timeDelay)
{
    public float timeDelay = timeDelay;
    public bool active;
}

public class StagingLights(float timeDelay) : LightSequence(timeDelay);

public class AmberLights(float timeDelay) : LightSequence(timeDelay);

public class GreenLights(float timeDelay) : LightSequence(timeDelay);

public class RedLights(float timeDelay) : LightSequence(timeDelay);
