/*
 * Ties a data record to its upgrade category; Info casts, so a record of another kind throws an
 * InvalidCastException.
 */
namespace FOZ;

public class UpgradeCategoryData : DataInfo
{
    public UpgradeCategoryData() { }

    public UpgradeCategoryData(UpgradeCategoryInfo info)
        : base(info) { }

    public new UpgradeCategoryInfo Info => (UpgradeCategoryInfo)base.Info!;
}
