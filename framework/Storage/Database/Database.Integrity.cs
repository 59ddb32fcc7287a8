/*
 * Checks foreign keys by reflection and only reports: nothing is changed or thrown for a key
 * without a match. CheckIntegrity finds the index interfaces in the game's own modules and passes
 * each property with a ForeignKeyAttribute to CheckKey, which looks up its values among those of
 * the property that the attribute names.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

public sealed partial class Database
{
    /// <summary>
    /// Logs every row whose foreign key matches nothing. Loads all tables, so only for development builds.
    /// </summary>
    public void CheckIntegrity()
    {
        // Only a complaint: the check still runs in other builds.
        if (!Debug.isDebugBuild)
            EngineLog.Error("You should only use database.CheckIntegrity within a development build!");
        var indexTypes = TypeRegistry
            .OwnModules.SelectMany(module => module.GetTypes())
            .Where(type => type.IsInterface && type != typeof(IIndex) && typeof(IIndex).IsAssignableFrom(type));
        foreach (Type type in indexTypes)
        {
            InternalTable table = GetTable(type);
            foreach (PropertyInfo property in type.GetProperties())
                if (property.GetCustomAttribute<ForeignKeyAttribute>() is { } foreignKey)
                    CheckKey(table, property, foreignKey);
        }
    }

    private void CheckKey(InternalTable table, PropertyInfo property, ForeignKeyAttribute foreignKey)
    {
        InternalTable foreignTable = GetTable(foreignKey.IndexType);
        string type = table.IndexType.FullName!,
            foreignType = foreignKey.IndexType.FullName!;
        // A wrong property name in the attribute is reported once, and the rows are not compared.
        if (foreignKey.IndexType.GetProperty(foreignKey.PropertyName) is not { } foreignProperty)
        {
            EngineLog.Exception(
                new DatabaseException(
                    $"ForeignKey property can not be found Type={type}, ForeignType={foreignType}, ForeignProperty={foreignKey.PropertyName}"
                )
            );
            return;
        }
        // Values are compared as boxed objects, so the types must agree too: an int 5 does not
        // match a long 5. A null key passes only if some foreign row has null there.
        HashSet<object?> foreignKeys = foreignTable.Rows.Select(foreignProperty.GetValue).ToHashSet();
        foreach (object? key in table.Rows.Reverse().Select(property.GetValue))
        {
            if (!foreignKeys.Contains(key))
                EngineLog.Exception(
                    new DatabaseException(
                        $"ForeignKey does not exist for Type={type}, ForeignType={foreignType}, "
                            + $"ForeignProperty={foreignKey.PropertyName}, ExpectedKeyValue={key}"
                    )
                );
        }
    }
}
