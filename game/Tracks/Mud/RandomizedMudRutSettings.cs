using System;

namespace FOZ;

/// <summary>Ruts with the noise by which they wander.</summary>
[Serializable]
public class RandomizedMudRutSettings : MudRutSettings
{
    public float StretchLength = 350f,
        PerlinPersistence = 0.5f;
    public int PerlinOctaves = 1;
}
