namespace JUXFramework;

/// <summary>The type under which levels for the desktop may hold their water.</summary>
public class WaterDesktop : Water;
