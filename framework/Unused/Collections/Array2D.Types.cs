using System;
using EngineLayer;

namespace JUXFramework;

// One class for each kind of cell, since stored fields need a plain type.

[Serializable]
public class IntArray2D(int width, int height) : Array2D<int>(width, height);

[Serializable]
public class LongArray2D(int width, int height) : Array2D<long>(width, height);

[Serializable]
public class FloatArray2D(int width, int height) : Array2D<float>(width, height);

[Serializable]
public class DoubleArray2D(int width, int height) : Array2D<double>(width, height);

[Serializable]
public class DecimalArray2D(int width, int height) : Array2D<decimal>(width, height);

[Serializable]
public class ByteArray2D(int width, int height) : Array2D<byte>(width, height);

[Serializable]
public class StringArray2D(int width, int height) : Array2D<string>(width, height);

[Serializable]
public class ColorArray2D(int width, int height) : Array2D<Color>(width, height);

// Despite their names, these three hold colours too, as the stored grids do.
[Serializable]
public class Vector2Array2D(int width, int height) : Array2D<Color>(width, height);

[Serializable]
public class Vector3Array2D(int width, int height) : Array2D<Color>(width, height);

[Serializable]
public class Vector4Array2D(int width, int height) : Array2D<Color>(width, height);
