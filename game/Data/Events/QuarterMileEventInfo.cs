namespace FOZ;

/// <summary>A quarter mile against the clock.</summary>
public class QuarterMileEventInfo : DragEventBaseInfo;
