/*
 * A bare marker without data, allowed on every kind of declaration.
 */
using System;

[AttributeUsage(AttributeTargets.All)]
public sealed class LoadFromInternalDataAttribute : Attribute;
