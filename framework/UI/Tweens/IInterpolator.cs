namespace AsyncTweens;

public interface IInterpolator<T>
{
    /// <param name="t">0 at the start, 1 at the end. The result may lie beyond both values.</param>
    T Interpolate(T startValue, T endValue, float t);
}
