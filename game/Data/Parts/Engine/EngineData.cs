/*
 * Gives engine parts a common base with Info narrowed to EngineInfo.
 */
namespace FOZ;

public abstract class EngineData : PartData
{
    protected EngineData() { }

    protected EngineData(EngineInfo info)
        : base(info) { }

    public new EngineInfo Info => (EngineInfo)base.Info;
}
