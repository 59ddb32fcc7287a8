namespace JUXFramework.Noise;

/// <summary>Smooth noise along a line, over a plane or through space.</summary>
public interface INoise
{
    float GetNoise(float x);
    float GetNoise(float x, float y);
    float GetNoise(float x, float y, float z);
}
