using System;

namespace JUXFramework.IoC;

/// <summary>Something is wrong with the bindings of a <see cref="Context"/>.</summary>
public class IoCException : Exception
{
    public IoCException(string message)
        : base(message) { }

    public IoCException(string message, Exception innerException)
        : base(message, innerException) { }
}

public class IoCExceptionTypeNothingBound(Type type)
    : IoCException(
        $"IoC has no definitions which means nothing has yet been bound and cannot find {type.FullName}, check you are binding before accessing IoC."
    );

public class IoCExceptionTypeNotBound(Type type) : IoCException($"Unable to find type binding for {type.FullName}.");

public class IoCExceptionEligibleConstructorNotFound(Type type)
    : IoCException(
        $"Unable to find an eligible constructor for type {type.FullName}, all parameters of one constructor must be bound."
    );

public class IoCExceptionNotSupported(string message) : IoCException(message);

public class IoCBindingActivationException(string message, Exception innerException)
    : IoCException(message, innerException);
