namespace Ostrevan.Client;

/// <summary>What gems show when something happens to them. Lists go by colour, where nothing else is said.</summary>
public sealed class BoardEffects
{
    /// <summary>By the type of the gem.</summary>
    public required Template[] GemDestructionEffectPrefabs { get; init; }
    public required Template[] GemLockedEffectPrefabs { get; init; }

    /// <summary>The trail of a gem that slides into a big one.</summary>
    public required Template[] GemCollapseEffectPrefabs { get; init; }
    public required Template[] BigGemCreationEffectPrefabs { get; init; }
    public required Template[] BigGemMatchEffectPrefabs { get; init; }
    public required Template[] GemCreationEffectPrefabs { get; init; }
    public required Template[] GemExplodeEffects { get; init; }
    public required Template BoardShuffleEffect { get; init; }
    public required Template BigGemGoldMatchEffectPrefab { get; init; }
    public required Template BigGemGoldIdleEffectPrefab { get; init; }
    public Template? DestroyRowEffect { get; init; }
    public Template? DestroyColumnEffect { get; init; }

    /// <summary>Those that come and go all the time.</summary>
    public Template[] Pooled =>
    [
        .. GemDestructionEffectPrefabs, .. GemLockedEffectPrefabs, .. GemCollapseEffectPrefabs, .. BigGemCreationEffectPrefabs,
        .. BigGemMatchEffectPrefabs, BigGemGoldMatchEffectPrefab, BigGemGoldIdleEffectPrefab, .. GemCreationEffectPrefabs,
        .. GemExplodeEffects, BoardShuffleEffect,
    ];
}
