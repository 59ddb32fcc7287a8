/*
 * Represents an intercooler hose, with Info narrowed to IntercoolerHoseInfo; it names no wear.
 */
namespace FOZ;

public class IntercoolerHoseData : EngineData
{
    public IntercoolerHoseData() { }

    public IntercoolerHoseData(IntercoolerHoseInfo info)
        : base(info) { }

    public new IntercoolerHoseInfo Info => (IntercoolerHoseInfo)base.Info;
}
