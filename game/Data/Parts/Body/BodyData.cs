/*
 * Base of the body part records, which narrows Info to BodyInfo by a cast.
 */
namespace FOZ;

public abstract class BodyData : PartData
{
    protected BodyData() { }

    protected BodyData(BodyInfo info)
        : base(info) { }

    public new BodyInfo Info => (BodyInfo)base.Info;
}
