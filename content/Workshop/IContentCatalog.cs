namespace FOZ.Content;

/// <summary>
/// Makes templates and scenes known to the engine. Every class of this kind that can be made without arguments is asked when
/// the program starts, before the first scene.
/// </summary>
public interface IContentCatalog
{
    void Register();
}
