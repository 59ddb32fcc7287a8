namespace EngineLayer;

/// <summary>
/// A value of the mixer on its way to what the game last asked for. If the game changes it in every frame, each change
/// takes as long as the last frame did, so that they join into one smooth line instead of steps.
/// </summary>
internal struct Glide
{
    private const int UsualBlocks = 7,
        FewestBlocks = 4,
        MostBlocks = 14; // of 2.7 ms

    private float target;
    private int blocksLeft,
        blocksSinceWish;

    /// <summary>The value at the beginning of the current block.</summary>
    public float From { get; private set; }

    /// <summary>The value at the end of the current block.</summary>
    public float To { get; private set; }

    public Glide(float value) => From = To = target = value;

    public void Advance(float wish)
    {
        From = To;
        blocksSinceWish++;
        if (wish != target)
        {
            target = wish;
            blocksLeft = blocksSinceWish > MostBlocks ? UsualBlocks : System.Math.Max(blocksSinceWish, FewestBlocks);
            blocksSinceWish = 0;
        }
        if (blocksLeft == 0)
            return;
        To = blocksLeft == 1 ? target : To + (target - To) / blocksLeft;
        blocksLeft--;
    }
}
