namespace JUXFramework.Lights;

/// <summary>One light of a start. Its class says which colour it has.</summary>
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
