using System.Globalization;

namespace Ostrevan;

[BlobPack]
public class SpellData : IGameData
{
    public const int BASE_SPELL_ID = 200000;
    public const int MAX_BASE_SPELL_ID = 299999;
    public const string SPELL_ANIMATION_TRIGGER = "Spell";
    public const string SPELLBUFF_ANIMATION_TRIGGER = "SpellBuff";
    public const string DEFAULT_ANIMATION_TRIGGER = "Spell";

    [BlobPack] public int Id;

    /// <summary>The mana that charges the spell; <see cref="ManaSourceType.Combo"/> marks an ultimate spell.</summary>
    [BlobPack] public ManaSourceType ManaSource;

    /// <summary>The mana for each charge, in order.</summary>
    [BlobPack] public int[]? ManaCost;
    [BlobPack] public int BasePower;
    [BlobPack] public string? LuaFileBaseAddress;
    [BlobPack] public string? AnimationTrigger = DEFAULT_ANIMATION_TRIGGER;
    [BlobPack] public string? HelpTextCode;
    [BlobPack] public ProgressStatInt[]? LevelValueRanges;
    [BlobPack] public ProgressStatInt[]? RarityValueRanges;
    [BlobPack] public long ReleaseDate;

    /// <summary>The only profession that may use the spell, or none for all.</summary>
    [BlobPack] public ProfessionType Profession = ProfessionType.None;
    public float BaseDamageMultiplier = 1;
    public float ScalingDamageMultiplier;

    /// <summary>The share of that damage which the script usually adds when an enemy casts the spell, by what it finds in the fight.
    /// </summary>
    public float UsualGrowth;
    public float BaseBuffMultiplier = 1;
    public float ScalingBuffMultiplier;
    public ElementType Element;
    public DamageType DamageType = DamageType.Elemental;
    public bool Upgradeable = true;
    public bool LimitedAvailability;
    public bool Craftable = true;
    public int RelicType = 1;

    /// <summary>The stat block that gives the spell stats, 0 for none.</summary>
    public int StatBlockId;
    public Dictionary<string, float>? StatBlockModifiers;

    public string Name => LocalizationCodesUtility.SpellName(Id);
    public string Description => LocalizationCodesUtility.SpellDescription(Id, 0);
    public bool IsUltimateSpell => ManaSource == ManaSourceType.Combo;
    public bool DealsDamage => BaseDamageMultiplier > 0;

    /// <summary>Whether what it does grows with its caster. Others name in their texts how much they give.</summary>
    public bool HasFormula => DealsDamage || BaseBuffMultiplier > 0;

    /// <summary>Heals or guards, or else helps its caster alone.</summary>
    public bool IsForCaster => AnimationTrigger == SPELLBUFF_ANIMATION_TRIGGER;

    public static bool IsInIdRange(int id) => id >= BASE_SPELL_ID && id < MAX_BASE_SPELL_ID;

    public int GetId() => Id;

    public bool IsUsableByProfession(ProfessionType heroProfession) =>
        Profession == heroProfession || Profession == ProfessionType.None;

    public bool IsReleased(long date) => ReleaseDate > 0 && date >= ReleaseDate;

    public int[]? EvaluateLevelValues(int level) =>
        ProgressStatInt.EvaluateAll(LevelValueRanges, (float)level / GameVariables.Inst.MaxLevelForScalingStats);

    public int[]? EvaluateRarityValues(int rarity) =>
        ProgressStatInt.EvaluateAll(RarityValueRanges, rarity / (float)RarityType.Mythic);

    /// <summary>The costs for a spell of whose colour the loadout holds that many others.</summary>
    public int[] GetLoadoutManaCost(int duplicateSpellCount)
    {
        var multipliers = GameVariables.Inst.DuplicateSpellColourManaCostMultiplier;
        var multiplier = multipliers is { Length: > 0 }
            ? multipliers[Math.Clamp(duplicateSpellCount, 0, multipliers.Length - 1)]
            : 0;
        return Array.ConvertAll(ManaCost ?? [], cost => MathUtility.Round(multiplier * cost));
    }

    public string GetManaCostString(int[]? manaCosts) =>
        string.Join('/', (manaCosts ?? ManaCost ?? []).Select(cost => cost.ToString(CultureInfo.InvariantCulture)));

    [SpellDescriptionFunction("SPELL_CHARGE_COUNT", false)]
    public int GetSpellChargeCount() => ManaCost?.Length ?? 0;

    /// <summary>The type of gem that an ultimate spell creates, -1 for none.</summary>
    public int GetUltimateGemType()
    {
        if (HelpTextCode?.Contains("GEM", StringComparison.Ordinal) != true)
            return -1;
        var number = HelpTextCode.Replace("[GEM_", "").Replace("_DESC]", "");
        return int.TryParse(number, CultureInfo.InvariantCulture, out var gemType)
            ? gemType
            : throw new FormatException($"Could not get gem type int from {HelpTextCode}");
    }
}
