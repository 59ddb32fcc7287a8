namespace JUXFramework;

/// <summary>
/// A component beside a button whose look is more than tinted pictures. It shows that pressing the button has no
/// effect.
/// </summary>
public interface IDimmable
{
    void Dim(bool isDimmed);
}
