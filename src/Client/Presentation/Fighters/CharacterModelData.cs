using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What a model tells of itself: how large it is, how it moves, and how cameras and lamps show it at its best.</summary>
public sealed class CharacterModelData : VyrnBehaviour
{
    public AssetReferenceAnimatorController AnimatorControllerTemplate { get; set; } = "";
    public AssetReference HitEffectPrefab { get; set; } = "";
    public AssetReference DeathParticlesEffectsReference { get; set; } = "";
    /// <summary>Keyed to the events of its movements.</summary>
    public AssetReferenceAnimationEffectData AnimationEffects { get; set; } = "";
    public float WeaponScaleMultiplier { get; set; } = 1;

    public float CharacterHeight { get; set; } = 2;
    public float CharacterWidth { get; set; } = 2;
    public Vector3 PositionOffset { get; set; }
    /// <summary>Euler degrees.</summary>
    public Vector3 RotationOffset { get; set; }

    // As previews show it.
    public string HeroBustPreviewLookAtTag { get; set; } = ClientConstants.AnimTagEffectAttach;
    public string HeroFullPreviewLookAtTag { get; set; } = ClientConstants.TagMenuLookAt;
    public float CharacterPreviewHeightMultiplier { get; set; } = 2.5f;
    public Vector3 CharacterPreviewCameraPositionOffset { get; set; }
    public Vector3 CharacterPreviewCameraRotationOffset { get; set; } = new(0, 90, 0);

    // As it is seen while it casts; no size of its own stands for that of the character.
    public float SpellCastCharacterHeight { get; set; }
    public float SpellCastCharacterWidth { get; set; }
    public Vector3 SpellCastCameraPosition { get; set; }
    public Vector3 SpellCastCameraLookAtOffset { get; set; } = new(0, 0.25f, 0);
    public CharacterLocatorType SpellCastCharacterLookAtLocator { get; set; } = CharacterLocatorType.EffectAttach;
    public string? SpellCastCustomLocatorTagName { get; set; }

    // As it is seen when it falls.
    public float DefeatCharacterSizeOverride { get; set; }
    public Vector3 DefeatCameraPosOffset { get; set; }
    /// <summary>Where in the picture, from the upper left.</summary>
    public Vector2 DefeatCameraAimOffset { get; set; } = new(0.5f, 0.45f);

    /// <summary>In seconds; 0 for who enters whole.</summary>
    public float DissolveEntryDuration { get; set; }
    public bool DissolveOnDeath { get; set; } = true;
    /// <summary>The share of a movement after which the next turn may begin.</summary>
    public float NormalisedStateTimeBeforeTurn { get; set; } = 0.7f;

    public Color RimLightColour { get; set; } = new(0.5f, 0.5f, 0.5f);
    public float RimLightIntensity { get; set; } = 20;
    public Vector3 RimLightPosition { get; set; } = new(2.5f, 0.73f, -0.6f);
    public float KeyLightIntensity { get; set; } = 50;

    /// <summary>Sets the lamps of a stage that the model has for itself.</summary>
    public void LightUp(Light key, Light rim)
    {
        key.Intensity = KeyLightIntensity;
        LightUpEdge(rim);
    }

    public void LightUpEdge(Light rim) =>
        (rim.Color, rim.Intensity, rim.Transform.LocalPosition) = (RimLightColour, RimLightIntensity, RimLightPosition);
}
