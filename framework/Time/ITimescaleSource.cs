using System;

namespace JUXFramework;

/// <summary>A request to <see cref="Timescale"/>. Disposing it takes the request back.</summary>
public interface ITimescaleSource : IDisposable;
