using System;

namespace JUXFramework;

/// <summary>A request got no answer.</summary>
public class NetworkErrorException(long responseCode, Exception? cause = null) : Exception(null, cause)
{
    public readonly long ResponseCode = responseCode;
}
