using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public int BaseSpellDamageMultiplier { get; private set; } = 2;
    public int ScalingSpellLevelMultiplier { get; private set; } = 2;
    public int BaseSpellHealDivider { get; private set; } = 1;
    public int BaseSpellHealArmorDivider { get; private set; } = 1;
    public int BaseSpellHealResistanceDivider { get; private set; } = 1;
    public int BaseSpellPowerDivider { get; private set; } = 10;
    public float ElementalDamagePowerDivider { get; private set; } = 5;
    public int BasePlayerManaValue { get; private set; } = 10;
    public int BaseEnemyManaValue { get; private set; } = 2;
    public float[] DuplicateSpellColourManaCostMultiplier { get; private set; } = [1, 1.25f, 1.5f, 2];
    public int SpellCastActionCost { get; private set; }
    public byte MaxEquippedSpells { get; private set; } = 5;

    public Dictionary<string, float> SpellSetMasteryBonuses { get; private set; } = new()
    {
        ["SpellSet2"] = 25,
        ["SpellSet3"] = 50,
        ["SpellSet4"] = 100,
    };

    /// <summary>For each spell set and spell slot, the mana bonus and the mana-damage bonus.</summary>
    public Dictionary<string, float[][]> SpellSetManaAndManaDamageBonuses { get; private set; } = new()
    {
        ["SpellSet2"] = [[75, 100], [25, 0]],
        ["SpellSet3"] = [[150, 200], [100, 100], [50, 0]],
        ["SpellSet4"] = [[225, 400], [175, 300], [125, 200], [75, 0]],
    };

    public float[] PowerMatchDamageSizeBaseMultiplier { get; private set; } = [0.33f, 0.66f, 1];
    public float[] PowerMatchDamageSizeBonusMultiplier { get; private set; } = [0, 0.1f];
    public bool BattleDealManaChipDamage { get; private set; }
    public bool EnemyRequiresSkullsToAttack { get; private set; }
    public float[] ElementalMatchDamageSizeBaseMultiplier { get; private set; } = [0.33f, 0.66f, 1];
    public float[] ElementalMatchDamageSizeBonusMultiplier { get; private set; } = [0, 0.1f];
    public int[] BigGemLevelMultipliers { get; private set; } = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];

    /// <summary>The value of a gem whose level lies past the table.</summary>
    [JsonIgnore]
    public int MaxBigGemLevelMultiplier { get; private set; }

    public int BigGemLevelForGoldBonus { get; private set; } = 5;
    public int BigGemGoldBonus { get; private set; } = 1;
    public byte MaxGemDamageMultiplier { get; private set; } = 9;
    public bool StunEnemyOnCompleteRow { get; private set; } = true;
    public bool CleanseOnCompleteColumn { get; private set; } = true;
    public int MaxAudioCascades = 4;
    public int[] SpeedRequiredPerAP { get; private set; } = [1, 50, 100, 150, 225, 325, 450, 600];

    public long BattleGameOverDeathTimeMs { get; private set; } = 5500;
    public long BattleGameRespawnTimePerDeathMs { get; private set; } = 5000;
    public float ReviveHealthValue { get; private set; } = 0.25f;
    public Dictionary<string, float> SinglePlayerReviveCost { get; private set; } = new() { ["Gem"] = 50 };
    public int MaxRevivesSinglePlayer { get; private set; } = 1;
    public float BaseSingleDestroyedGemMultiplier { get; private set; } = 0.25f;
    public bool EnableStartOfTurnEffectsWhenStunned { get; private set; }

    public bool BattlePlayerCharacterApplyElementAffinity { get; private set; }
    public string[] EpicBattleEnemyTags { get; private set; } = ["Dragon", "Epic"];
    public string[] NonEnemyTypeTags { get; private set; } = ["MiniBoss", "Boss", "Hero", "Epic"];
    public int LevelOffsetForEliteEnemy { get; private set; } = 1;
    public int LevelOffsetForChampionEnemy { get; private set; } = 4;

    public bool AllowBattleSpeedUp { get; private set; } = true;
    public bool AllowAutoPlay { get; private set; } = true;
    public bool ServerAuthoritativeCoop { get; set; }

    public Dictionary<PlatformType, GameplayType> DefaultPlatformGameplayTypes { get; private set; } =
        Enum.GetValues<PlatformType>().ToDictionary(platform => platform, _ => GameplayType.ActionPoints);

    public AdventureVariables Adventure { get; private set; } = new();
    public BattleAIVariables BattleAI { get; private set; } = new();

    public void GetSpellSetManaAndDamageBonuses(string spellSet, int slot, out float manaBonus, out float damageBonus)
    {
        manaBonus = damageBonus = 0;
        if (!SpellSetManaAndManaDamageBonuses.TryGetValue(spellSet, out var slots)) return;
        if (slot < 0 || slot >= slots.Length) return;

        (manaBonus, damageBonus) = (slots[slot][0], slots[slot][1]);
    }
}
