/// <summary>Squeezes floats of a known range into one or two bytes. Codes are truncated, not rounded.</summary>
public static class Encode
{
    public static ushort FloatToUShort(float value, float min, float max) =>
        (ushort)Code(value, min, max, ushort.MaxValue);

    public static byte FloatToByte(float value, float min, float max) => (byte)Code(value, min, max, byte.MaxValue);

    public static float UShortToFloat(ushort value, float min, float max) => value / 65535f * (max - min) + min;

    public static float ByteToFloat(byte value, float min, float max) => value / 255f * (max - min) + min;

    /// <summary>Always 0 to 1; the range is not used.</summary>
    public static float ByteToFloatNormalized(byte value, float min, float max) => value / 255f;

    private static int Code(float value, float min, float max, int highest)
    {
        float code = (Clamp(value, min, max) - min) / (max - min) * highest;
        return float.IsNaN(code) ? 0 : (int)code; // an empty range divides 0 by 0
    }

    private static float Clamp(float value, float min, float max) =>
        value > max ? max
        : value < min ? min
        : value;
}
