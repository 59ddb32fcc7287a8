/*
 * Names six directions and none, numbered to index the pictures of DirectionalImageButton.
 */
namespace JUXFramework;

public enum Direction
{
    None = 0,
    Left = 1,
    Right = 2,
    Top = 3,
    Bottom = 4,
    Front = 5,
    Back = 6,
}
