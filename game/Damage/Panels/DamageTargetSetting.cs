using System;
using System.Numerics;

namespace FOZ;

/// <summary>How a kind of panel takes hits. Radii are in metres; every preset is a new object.</summary>
public class DamageTargetSetting
{
    public string? name;
    public float deformRadius = 1f;

    /// <summary>The most force that a single hit counts with.</summary>
    public float maxSingleForce = 0.5f;

    /// <summary>Whether hits leave scratches.</summary>
    public bool useDecal;
    public float decalRadius = 0.4f;

    /// <summary>Whether what was hit wobbles.</summary>
    public bool useFlex;
    public float flexRadius = 0.4f;

    public bool usePieces = true;
    public float damageRadius = 0.6f;

    /// <summary>Whether the panel drops off whole, after so many hits of such force.</summary>
    public bool isFallAway;
    public float fallAwayMinForce = 0.2f;
    public int fallAwayHits = 5;

    public float collideMultiplier = 1f;

    /// <summary>How fast a dent takes shape, per second.</summary>
    public float vertAnimateSpeed = 1.5f,
        normalAnimateSpeed = 5f;

    public float deformMultiplier = 0.8f;

    /// <summary>How far one hit may push a vertex up.</summary>
    public float verticalDeformRestriction = 0.08f;

    /// <summary>The anchor is measured from the middle of a piece, in halves of its size.</summary>
    public Vector3 hingeAnchor,
        hingeAxis;

    public static DamageTargetSetting BodySettings =>
        new()
        {
            useFlex = true,
            useDecal = true,
            damageRadius = 0.75f,
            deformRadius = 0.625f,
            decalRadius = 0.9f,
            flexRadius = 0.75f,
            collideMultiplier = 0.5f,
        };

    public static DamageTargetSetting SidePanelSettings => BodySettings;

    public static DamageTargetSetting BumperSettings
    {
        get
        {
            var settings = BodySettings;
            settings.isFallAway = true;
            settings.fallAwayMinForce = 0.25f;
            settings.fallAwayHits = 9;
            return settings;
        }
    }

    public static DamageTargetSetting GetBodySettings(Vector3 hingeAnchor, Vector3 hingeAxis) =>
        BodySettings.Hinged(hingeAnchor, hingeAxis);

    public static DamageTargetSetting GetSidePanelSettings(Vector3 hingeAnchor, Vector3 hingeAxis) =>
        SidePanelSettings.Hinged(hingeAnchor, hingeAxis);

    public static DamageTargetSetting GetBumperSettings(Vector3 hingeAnchor, Vector3 hingeAxis) =>
        BumperSettings.Hinged(hingeAnchor, hingeAxis);

    public static DamageTargetSetting GetCanopySettings(Vector3 hingeAnchor, Vector3 hingeAxis)
    {
        var settings = GetBodySettings(hingeAnchor, hingeAxis);
        settings.verticalDeformRestriction = 0.6f;
        return settings;
    }

    /// <exception cref="ArgumentException">The part is none of the nine panels.</exception>
    public static DamageTargetSetting For(PartData part) =>
        part switch
        {
            CabinData or RearData or FrontArchData => GetSidePanelSettings(Vector3.UnitZ, Vector3.UnitY),
            CanopyData => GetCanopySettings(-Vector3.UnitZ, Vector3.UnitX),
            HoodData => GetBodySettings(-Vector3.UnitZ, Vector3.UnitX),
            FrontBumperData or RearBumperData => GetBumperSettings(-Vector3.UnitY, Vector3.UnitX),
            GrillData => GetBodySettings(-Vector3.UnitY, Vector3.UnitX),
            TrayDoorData => GetBodySettings(Vector3.UnitX, Vector3.UnitY),
            _ => throw new ArgumentException(
                $"Attempting to get DamageTarget settings for part of type {part.GetType().Name} failed"
            ),
        };

    public DamageTargetSetting Duplicate() => (DamageTargetSetting)MemberwiseClone();

    private DamageTargetSetting Hinged(Vector3 anchor, Vector3 axis)
    {
        (hingeAnchor, hingeAxis) = (anchor, axis);
        return this;
    }
}
