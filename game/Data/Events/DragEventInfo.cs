namespace FOZ;

/// <summary>A drag race against opponents.</summary>
public class DragEventInfo : DragEventBaseInfo;
