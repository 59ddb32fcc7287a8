namespace JUXFramework;

/// <summary>Opens at the first touch of the ground and stays open until it is reset.</summary>
public class GroundLock
{
    private bool hasGrounded;

    public void Reset() => hasGrounded = false;

    public bool Update(bool grounded) => hasGrounded |= grounded;
}
