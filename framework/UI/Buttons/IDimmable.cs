namespace JUXFramework;

/// <summary>Beside a button whose look is more than tints of its pictures: shows that pressing it would lead nowhere.</summary>
public interface IDimmable
{
    void Dim(bool isDimmed);
}
