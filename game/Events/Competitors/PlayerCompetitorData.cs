namespace FOZ;

/// <param name="id">A byte, so that no opponent can have the same.</param>
public class PlayerCompetitorData(Truck truck, string name, byte id) : CompetitorData(truck, name, id)
{
    public PlayerCompetitorData(Truck truck, byte id)
        : this(truck, truck.TruckName, id) { }
}
