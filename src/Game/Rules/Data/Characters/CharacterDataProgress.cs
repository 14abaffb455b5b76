namespace Ostrevan;

/// <summary>A character in one battle or on one hero sheet: its record with a level, equipment, spells and stats.
/// The server sends battle characters in this packed form.</summary>
[BlobPack]
public partial class CharacterDataProgress : CharacterData
{
    [BlobPack] public SpellDataProgress[]? Spells;

    /// <summary>For heroes, the loadout slot of each entry of <see cref="Spells"/>.</summary>
    [BlobPack] public int[]? SpellSlots;

    /// <summary>The equipped items by <see cref="EquipSlotType"/>.</summary>
    [BlobPack] public ItemDataProgress?[]? Items = new ItemDataProgress?[(int)EquipSlotType.Count];

    /// <summary>Computed once; an empty array switches the set bonuses off.</summary>
    [BlobPack] public GearSetBonusLuaObject[]? GearSetBonuses;
    [BlobPack] public int Level;
    [BlobPack] public int GearScore;
    [BlobPack] public int XP;
    [BlobPack] public int SkinId = -1;

    /// <summary>The id in battle of the character that this belongs to.</summary>
    [BlobPack] public long OwnerId = -1;
    [BlobPack] public CharacterStats? ProgressionStats;
    [BlobPack] public CharacterStats? ItemBonusStats;
    [BlobPack] public CharacterStats? SpellBonusStats;
    [BlobPack] public CharacterStats? CurrentStats;

    public CharacterDataProgress()
    {
    }

    /// <summary>Shares the arrays and maps of the record.</summary>
    public CharacterDataProgress(CharacterData characterData) : base(characterData)
    {
    }

    /// <summary>A character at a level. <see cref="CalculateStats"/> comes next.</summary>
    public CharacterDataProgress(CharacterData characterData, int level, int gearScore, bool ignoreSpells)
        : this(characterData)
    {
        Level = level;
        GearScore = gearScore;
        var statBlock = DataManager<CharacterStatBlock>.Get(characterData.StatBlockId)
            ?? throw new KeyNotFoundException(
                $"Character {characterData.Id} has no stat block {characterData.StatBlockId}.");
        ProgressionStats = statBlock.CreateCharacterStats(level, characterData);
        if (!ignoreSpells)
            Spells = GetSpellsOfLevel(characterData);
    }

    /// <summary>The ultimate spells first, each group by the level from which the character has them.</summary>
    SpellDataProgress[] GetSpellsOfLevel(CharacterData characterData)
    {
        var rarity = GameVariables.Inst.GetRarityForLevel(Level);
        var spells = characterData.Progress_SpellIds
            ?? throw new InvalidOperationException($"Character {characterData.Id} has no spells.");
        return
        [
            .. from spell in (characterData.Progress_UltimateSpellIds ?? []).OrderBy(entry => entry.Key)
                .Concat(spells.OrderBy(entry => entry.Key))
            where spell.Key <= Level
            select new SpellDataProgress(spell.Value, Level, rarity, 0, 0, 0, 0),
        ];
    }

    public void CalculateStats(bool addSpellSetBonuses)
    {
        CalculateTotalItemStatBonus();
        CalculateTotalSpellStatBonus();
        CalculateGearSetBonuses(addSpellSetBonuses);
        CurrentStats = CharacterStats.Add(ProgressionStats, ItemBonusStats, SpellBonusStats);
    }

    public void CalculateTotalItemStatBonus() =>
        ItemBonusStats = Items == null
            ? new CharacterStats()
            : CharacterStats.Add(Array.ConvertAll(Items, item => item?.ItemStats));

    public void CalculateTotalSpellStatBonus() =>
        SpellBonusStats = Spells == null
            ? new CharacterStats()
            : CharacterStats.Add(Array.ConvertAll(Spells, spell => spell?.Stats));

    /// <summary>Set bonuses add no stats here: they act in battle, through their scripts.</summary>
    public void CalculateGearSetBonuses(bool addSpellSetBonuses)
    {
        if (GearSetBonuses != null)
            return;
        if (Items is not { Length: > 0 })
        {
            GearSetBonuses = [];
            return;
        }
        var bonuses = new List<GearSetBonusLuaObject>();
        foreach (var (gearSet, tiers) in GearSetBonusData.GetGearSetBonuses(Items, out _))
            bonuses.AddRange(tiers.Select(tier => new GearSetBonusLuaObject(gearSet, tier)));
        if (addSpellSetBonuses && Spells != null)
            bonuses.AddRange(
                GearSetBonusData.GetSpellSetBonuses(Spells, -1)
                    .Select(tier => new GearSetBonusLuaObject(GameVariables.Inst.SpellSetEffectName, tier)));
        GearSetBonuses = [.. bonuses];
    }
}
