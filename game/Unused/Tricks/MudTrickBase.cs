namespace FOZ;

/// <summary>Active while most wheels are in mud. A wheel that skips out for a few ticks still counts.</summary>
public abstract class MudTrickBase(Tricks.IVehicleTarget target) : Trick(target, true)
{
    protected int minWheelsInMud = 3,
        outOfMudSkipTolerance = 16;

    private readonly int[] skippedUpdates = new int[4]; // below 0 while the wheel still counts

    public override bool IsActive()
    {
        int inMud = 0;
        for (int wheel = 0; wheel < skippedUpdates.Length; wheel++)
            if (WheelInMud(wheel))
                inMud++;
        return inMud >= minWheelsInMud;
    }

    protected bool WheelInMud(int index)
    {
        if (Target.GetWheelInMud(index))
            skippedUpdates[index] = -outOfMudSkipTolerance;
        else if (skippedUpdates[index] >= 0)
            return false;
        else
            skippedUpdates[index]++;
        return true;
    }
}
