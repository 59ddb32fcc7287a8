using System;

namespace JUXFramework;

/// <summary>Marks configuration that must be at hand before anything else, for the tools that package it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PreloadedConfigAttribute : Attribute;
