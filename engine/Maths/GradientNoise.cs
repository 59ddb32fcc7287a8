using System;

namespace EngineLayer;

/// <summary>Two-dimensional gradient noise with a fixed table: the same everywhere and for ever.</summary>
public static class GradientNoise
{
    private static readonly byte[] Order = MakeOrder();

    /// <summary>About -1..1, and 0 on whole numbers. It repeats every 256.</summary>
    public static float Sample(float x, float y)
    {
        int column = (int)MathF.Floor(x),
            row = (int)MathF.Floor(y);
        float u = x - column,
            v = y - row;
        float fadeU = Fade(u),
            fadeV = Fade(v);
        float low = Numbers.LerpFree(Slope(column, row, u, v), Slope(column + 1, row, u - 1f, v), fadeU);
        float high = Numbers.LerpFree(
            Slope(column, row + 1, u, v - 1f),
            Slope(column + 1, row + 1, u - 1f, v - 1f),
            fadeU
        );
        return Numbers.LerpFree(low, high, fadeV);
    }

    /// <summary>Several layers, each twice as fine and <paramref name="gain"/> times as strong as the one before.</summary>
    public static float Layered(float x, float y, int layers, float gain = 0.5f)
    {
        float sum = 0f,
            strength = 1f,
            total = 0f;
        for (int layer = 0; layer < layers; layer++)
        {
            sum += Sample(x, y) * strength;
            total += strength;
            strength *= gain;
            (x, y) = (x * 2f + 17.17f, y * 2f + 31.31f); // shifted, so that the zeros of the layers don't meet
        }
        return sum / total;
    }

    private static float Fade(float t) => t * t * t * (t * (t * 6f - 15f) + 10f);

    private static float Slope(int column, int row, float u, float v) =>
        (Order[Order[column & 255] + row & 255] & 7) switch
        {
            0 => u + v,
            1 => u - v,
            2 => -u + v,
            3 => -u - v,
            4 => u * 1.41421356f,
            5 => -u * 1.41421356f,
            6 => v * 1.41421356f,
            _ => -v * 1.41421356f,
        };

    private static byte[] MakeOrder()
    {
        var order = new byte[256];
        for (int i = 0; i < order.Length; i++)
            order[i] = (byte)i;
        var random = new SeededRandom(0x5EED);
        for (int i = order.Length - 1; i > 0; i--)
        {
            int other = random.Next(0, i + 1);
            (order[i], order[other]) = (order[other], order[i]);
        }
        return order;
    }
}
