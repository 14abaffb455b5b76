using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The light, numbers and words that fly over a battle. Lists go by the colour of gems: the five elements, skulls, and all
/// of them; elements by their own number.</summary>
public sealed class BattleEffects
{
    /// <summary>What an enemy is up to is told in a whole sentence.</summary>
    const float StatusWidth = 10;

    static readonly Magic gold = new(Palette.Brass, Palette.Cream, "star");
    static readonly Magic blood = new(Palette.Fire, Palette.Bad, "shard");

    public static readonly Magic[] Colors = [.. Magic.Elements, Magic.Bone, gold];

    // What flies.
    public Template[] PlayerManaTrailEffectPrefabs { get; } = [.. Colors.Select(magic => FlyingEffects.Trail(magic, 20))];
    public Template[] PlayerElementalDamageTrailEffectPrefabs { get; } =
        [.. Magic.Elements.Select(magic => FlyingEffects.Trail(magic, 34))];
    public Template PlayerAttackTrailPrefab { get; } = FlyingEffects.Trail(blood, 30);
    public Template ApGainedTrailEffectPrefab { get; } = FlyingEffects.Trail(gold, 22, picture: 52);
    public Template ChestStarsTrailEffectPrefab { get; } = FlyingEffects.Trail(Magic.Light, 18, picture: 40);

    // What flares up where it arrives, or where something begins.
    public Template[] PlayerManaGainedPulseEffectPrefabs { get; } = [.. Colors.Select(magic => FlyingEffects.Flare(magic, 150))];
    public Template[] GemExplodeEffectPrefabs { get; } = [.. Colors.Select(magic => FlyingEffects.Flare(magic, 260, signs: 16))];
    public Template ShuffleBoardEffectPrefab { get; } = FlyingEffects.Flare(gold, 620, signs: 30);
    public Template EnemyManaGainedBigPrefab { get; } = FlyingEffects.Flare(Magic.Dark, 190);
    public Template EnemyManaGainedSmallPrefab { get; } = FlyingEffects.Flare(Magic.Dark, 110, signs: 3);
    public Template EnemySpellCastEffectPrefab { get; } = FlyingEffects.Flare(blood, 240, signs: 12);
    public Template EnemyGemSwapHighlightPrefab { get; } = FlyingEffects.Target(blood, 130);
    public Template EnemySpellSwapEffectPrefab { get; } = FlyingEffects.Flare(Magic.Bone, 160);
    public Template EnemyPassiveActivatedPrefab { get; } = FlyingEffects.Flare(Magic.Dark, 140);
    public Template ChestStarsChestUpgradeEffectPrefab { get; } = FlyingEffects.Flare(Magic.Light, 200, signs: 12);

    /// <summary>These stay until they are taken away.</summary>
    public Template[] ManaStagingEffectPrefabs { get; } = [.. Colors.SkipLast(1).Select(FlyingEffects.Marker)];

    // Numbers.
    public Template DamageDisplayPrefab { get; } = FlyingTexts.Number("Damage", 54, Palette.Cream, bonus: Palette.Light);
    public Template CriticalDamageDisplayPrefab { get; } = FlyingTexts.HardNumber("CriticalDamage", 76, Palette.Light);
    public Template IneffectiveDamageDisplayPrefab { get; } = FlyingTexts.Number("BlockedDamage", 44, Palette.Quiet);
    public Template ElementalDamageDisplayPrefab { get; } = FlyingTexts.Number("ElementalDamage", 56, Color.White);
    public Template EffectiveElementalDamageDisplayPrefab { get; } = FlyingTexts.Number("EffectiveDamage", 76, Color.White);
    public Template IneffectiveElementalDamageDisplayPrefab { get; } = FlyingTexts.Number("WeakDamage", 42, Color.White);
    public Template HealingDisplayPrefab { get; } = FlyingTexts.Number("Healing", 54, Palette.Good, bonus: Magic.Poison.Bright);
    public Template HealArmorDisplayPrefab { get; } = FlyingTexts.Number("ArmorGained", 50, Palette.Bone);
    public Template HealResistanceDisplayPrefab { get; } = FlyingTexts.Number("ResistanceGained", 50, Magic.Ice.Bright);
    public Template[] ManaGainedDisplayPrefabs { get; } = [.. Colors.Select(magic => FlyingTexts.Number("ManaGained", 38, magic.Bright))];

    // Words.
    public Template ComboTextEffectPrefab { get; } = FlyingTexts.Word("Combo", 48, Palette.Light);
    public Template HeroicEffortPrefab { get; } = FlyingTexts.Word("HeroicEffort", 60, Palette.Light);
    public Template TextEffectDebuffPrefab { get; } = FlyingTexts.Word("Debuff", 36, Palette.Bad, StatusWidth);
    public Template TextEffectBuffPrefab { get; } = FlyingTexts.Word("Buff", 36, Palette.Good, StatusWidth);
    public Template TextEffectBoardEffectPrefab { get; } = FlyingTexts.Word("BoardEffect", 48, Palette.Cream);
    public Template MatchCalloutEffectPrefab { get; } = FlyingTexts.MatchCallout();
    public Template StunCalloutEffectPrefab { get; } = FlyingTexts.Sweep("[STUN_CALLOUT]", Magic.Light);
    public Template CleanseCalloutEffectPrefab { get; } = FlyingTexts.Sweep("[CLEANSE_CALLOUT]", Magic.Ice);

    /// <summary>Those that come and go all the time, apart from <see cref="PooledTexts"/>.</summary>
    public Template[] PooledEffects =>
    [
        .. PlayerManaTrailEffectPrefabs, .. PlayerManaGainedPulseEffectPrefabs, .. ManaStagingEffectPrefabs,
        .. PlayerElementalDamageTrailEffectPrefabs,
        PlayerAttackTrailPrefab, .. GemExplodeEffectPrefabs, ShuffleBoardEffectPrefab, EnemyManaGainedBigPrefab, EnemyManaGainedSmallPrefab,
        EnemySpellCastEffectPrefab, EnemySpellSwapEffectPrefab, EnemyPassiveActivatedPrefab, ApGainedTrailEffectPrefab,
        ChestStarsTrailEffectPrefab, ChestStarsChestUpgradeEffectPrefab, EnemyGemSwapHighlightPrefab,
    ];

    public Template[] All => [.. PooledEffects, .. PooledTexts];

    public Template[] PooledTexts =>
    [
        DamageDisplayPrefab, CriticalDamageDisplayPrefab, IneffectiveDamageDisplayPrefab, ElementalDamageDisplayPrefab,
        EffectiveElementalDamageDisplayPrefab, IneffectiveElementalDamageDisplayPrefab, ComboTextEffectPrefab, HeroicEffortPrefab,
        TextEffectDebuffPrefab, TextEffectBuffPrefab, TextEffectBoardEffectPrefab,
    ];
}
