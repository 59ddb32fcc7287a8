using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>A grid that can be stored with its owner. The cells lie in one array, row after row.</summary>
[Serializable]
public abstract class Array2D<T>
{
    [Stored]
    private int _width,
        _height;

    [Stored]
    private T[] values;

    protected Array2D(int width, int height) => (_width, _height, values) = (width, height, new T[width * height]);

    public int width => _width;
    public int height => _height;

    public T this[int x, int y]
    {
        get => values[x + y * _width];
        set => values[x + y * _width] = value;
    }

    /// <summary>Fills the grid column by column.</summary>
    public void Populate(Func<int, int, T> OnPopulate)
    {
        for (int x = 0; x < _width; x++)
        for (int y = 0; y < _height; y++)
            this[x, y] = OnPopulate(x, y);
    }
}
