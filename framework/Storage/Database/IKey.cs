/*
 * Lets an object give its key as one text.
 */
namespace JUXFramework;

public interface IKey
{
    string GetKey();
}
