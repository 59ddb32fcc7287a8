using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>How a gearbox looks.</summary>
/// <param name="Grade">Each has one more rib than the one before; from 2 on there is a cooler for the oil.</param>
/// <param name="Bell">The finish of the bell round the clutch.</param>
public sealed record GearboxForm(int Grade, Finish Bell, Finish Body);
