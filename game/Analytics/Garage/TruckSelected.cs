/*
 * Relies on the base for its figures, so select the truck first.
 */
namespace FOZ.Analytics.Events;

public sealed class TruckSelected(Profile profile) : TruckAnalytic("truck_selected", profile);
