using System;

namespace JUXFramework;

/// <summary>A request to <see cref="Timescale"/>. Disposing it withdraws the request.</summary>
public interface ITimescaleSource : IDisposable;
