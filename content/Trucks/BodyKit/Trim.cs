using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>Makes something that is bolted onto a panel, where it stands on the truck.</summary>
public delegate Shape Trim(ModelKit kit, BodyPlan body);
