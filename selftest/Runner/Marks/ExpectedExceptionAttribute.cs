using System;

namespace JUXFramework.Testing;

/// <summary>The test passes only by throwing or logging an exception of exactly this type.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ExpectedExceptionAttribute(Type exceptionType) : Attribute
{
    public readonly Type exceptionType = exceptionType;
}
