using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

/// <summary>
/// A vehicle's entities by their type of part. New ones are listed at once, so that they can be placed and coloured
/// unseen; the old ones wait in a queue and stay on screen until the vehicle swaps them all in one go.
/// </summary>
public class EntityCollection : IEnumerable<KeyValuePair<Type, List<PartEntity>>>
{
    private readonly OrderedDictionary<Type, List<PartEntity>> entities = [];
    private readonly List<EntityModification> removalQueue = [],
        additionQueue = [];

    /// <summary>
    /// The entities of a part type, in a list that stays the same for as long as the collection lives.
    /// </summary>
    public List<PartEntity> this[Type partType] => TypeCheck(partType);

    public PartEntity? First(Type type) => this[type] is [var first, ..] ? first : null;

    public T? First<T>(Type type)
        where T : PartEntity => First(type) as T;

    public IEnumerable<PartEntity> GetAllEntities() => entities.Values.SelectMany(list => list);

    public IEnumerable<T> Get<T>() => GetAllEntities().OfType<T>();

    public void AddModification(Type partType, PartEntity entity) => AddModifications(partType, [entity]);

    /// <summary>Replaces all entities of a part type.</summary>
    public void AddModifications(Type partType, PartEntity[] newEntities)
    {
        List<PartEntity> live = this[partType];
        CreateOrAppendModification(removalQueue, partType, live);
        CreateOrAppendModification(additionQueue, partType, newEntities);
        live.Clear();
        live.AddRange(newEntities);
    }

    public IEnumerable<EntityModification> GetRemovedParts() => removalQueue.AsReadOnly();

    public IEnumerable<EntityModification> GetModifications() => additionQueue.AsReadOnly();

    /// <summary>Forgets the queued changes, once they are shown.</summary>
    public void FreezeModifications()
    {
        removalQueue.Clear();
        additionQueue.Clear();
    }

    public void Destroy()
    {
        foreach (PartEntity entity in GetAllEntities().Concat(removalQueue.SelectMany(removal => removal.entities)))
            entity.SafeDestroy();
    }

    public IEnumerator<KeyValuePair<Type, List<PartEntity>>> GetEnumerator() => entities.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private List<PartEntity> TypeCheck(Type partType)
    {
        if (entities.TryGetValue(partType, out List<PartEntity>? known))
            return known;
        if (!partType.IsPartType())
            throw new ArgumentException(
                "Attempted to reference a part type that was not a valid part type: " + partType.FullName
            );
        return entities[partType] = [];
    }

    private static void CreateOrAppendModification(
        List<EntityModification> queue,
        Type partType,
        IEnumerable<PartEntity> changed
    )
    {
        if (queue.Find(modification => modification.partType == partType) is { } queued)
            queued.entities.AddRange(changed);
        else
            queue.Add(new EntityModification(partType, changed));
    }
}
