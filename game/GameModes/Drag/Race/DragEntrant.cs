namespace FOZ.Phases;

/// <summary>One of the two who race each other.</summary>
/// <param name="Lane">0 or 1: which of the venue's split lights belong to this truck.</param>
public sealed record DragEntrant(CompetitorData Competitor, VehicleTruck Truck, DragLevelSpawn Start, int Lane);
