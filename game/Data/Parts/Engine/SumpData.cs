/*
 * Represents a sump, with Info narrowed to SumpInfo; it names no wear.
 */
namespace FOZ;

public class SumpData : EngineData
{
    public SumpData() { }

    public SumpData(SumpInfo info)
        : base(info) { }

    public new SumpInfo Info => (SumpInfo)base.Info;
}
