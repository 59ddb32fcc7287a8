namespace JUXFramework;

public enum NavigationDirection
{
    Horizontal = 0,
    Vertical = 1,
    Both = 2,
}
