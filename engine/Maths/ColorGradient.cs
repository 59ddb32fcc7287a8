namespace EngineLayer;

/// <summary>Colours that blend into each other from 0 to 1, constant before the first and after the last.</summary>
/// <param name="keys">The colours, in order of their places.</param>
public sealed class ColorGradient(params (float At, Color Color)[] keys)
{
    public Color Evaluate(float at)
    {
        if (!(at > keys[0].At))
            return keys[0].Color;
        for (int i = 1; i < keys.Length; i++)
            if (at <= keys[i].At)
                return Color.Lerp(
                    keys[i - 1].Color,
                    keys[i].Color,
                    (at - keys[i - 1].At) / (keys[i].At - keys[i - 1].At)
                );
        return keys[^1].Color;
    }
}
