/*
 * Represents a tray door panel, with Info narrowed to TrayDoorInfo.
 */
namespace FOZ;

public class TrayDoorData : PanelData
{
    public TrayDoorData() { }

    public TrayDoorData(TrayDoorInfo info)
        : base(info) { }

    public new TrayDoorInfo Info => (TrayDoorInfo)base.Info;
}
