namespace EngineLayer;

/// <summary>
/// A value of the mixer on its way to what the game last wished for. The way takes a little longer than a frame, so that
/// changes in every frame join into one smooth line instead of steps.
/// </summary>
internal struct Glide
{
    private const int Blocks = 7; // 19 ms

    private float target;
    private int blocksLeft;

    /// <summary>At the beginning of the present block.</summary>
    public float From { get; private set; }

    /// <summary>At its end.</summary>
    public float To { get; private set; }

    public Glide(float value) => From = To = target = value;

    public void Advance(float wish)
    {
        From = To;
        if (wish != target) (target, blocksLeft) = (wish, Blocks);
        if (blocksLeft == 0) return;
        To = blocksLeft == 1 ? target : To + (target - To) / blocksLeft;
        blocksLeft--;
    }
}
