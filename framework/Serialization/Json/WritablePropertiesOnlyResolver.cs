/*
 * Narrows Json.NET contracts to settable members: the base CreateProperties calls CreateProperty
 * for each member, which settles Writable, and the filter then drops the rest for reading and
 * writing alike.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace JUXFramework.Serialization;

/// <summary>Leaves out members without a setter; a private one is enough to stay in.</summary>
public class WritablePropertiesOnlyResolver : DefaultContractResolver
{
    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization) =>
        base.CreateProperties(type, memberSerialization).Where(property => property.Writable).ToList();

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        JsonProperty property = base.CreateProperty(member, memberSerialization);
        // By default Json.NET counts a property with a non-public setter as not writable.
        if (!property.Writable && member is PropertyInfo info)
            property.Writable = info.GetSetMethod(nonPublic: true) is not null;
        return property;
    }
}
