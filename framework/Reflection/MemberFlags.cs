using System;

namespace JUXFramework;

/// <summary>Which members <see cref="ReflectionExtensions.GetMembers"/> returns.</summary>
[Flags]
public enum MemberFlags
{
    None = 0,

    /// <summary>Only properties with a public getter.</summary>
    HasGet = 1,

    /// <summary>Only properties with a public setter.</summary>
    HasSet = 2,
    HasGetSet = HasGet | HasSet,
    ExcludeReadonly = 4,

    /// <summary>Without the hidden fields of automatic properties.</summary>
    ExcludeBackingFields = 8,
    AutoImplementedOnly = 16,
    ExcludeFields = 32,
    ExcludeProperties = 64,
    ExcludeMethods = 128,
    ExcludeConstructors = 256,
    IncludePrivateFieldsInParent = 512,
}
