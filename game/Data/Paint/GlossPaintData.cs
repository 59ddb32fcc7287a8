using System.Numerics;
using EngineLayer;

namespace FOZ;

public class GlossPaintData : PaintData
{
    private const int InfoId = 1;

    public GlossPaintData()
        : base(FOZ.Info.ById<PaintInfo>(InfoId)) { }

    public GlossPaintData(Color colour, Vector2 wheelPosition)
        : base(FOZ.Info.ById<PaintInfo>(InfoId), colour, wheelPosition) { }

    /// <summary>The paint that new parts come in. Returns a new record each time.</summary>
    public static GlossPaintData PlainWhite => new();
}
