namespace Ostrevan.Server.Battles;

/// <summary>Heroes as players have them at a level: a weapon as good as it can be, the usual gear, and spells that strike.</summary>
public static class SampleHeroes
{
    const int SpellCount = 4;

    /// <summary>So that no two heroes have the same luck.</summary>
    const int LevelsApart = 1000;

    /// <summary>Few players have all of their gear at the hero's own level.</summary>
    public static CharacterDataProgress Create(int characterId, int level) =>
        Create(characterId, level, GearScoreDataManager.GetDataByLevel(level).GearScoreMax);

    /// <param name="gearScore">Nearly reached, as far as the level allows.</param>
    public static CharacterDataProgress Create(int characterId, int level, int gearScore)
    {
        // Better gear never counts for less.
        var gearLevel = 1;
        var tooHigh = level;
        while (tooHigh - gearLevel > 1)
        {
            var middle = (gearLevel + tooHigh) / 2;
            if (Create(characterId, level, middle, betterPieces: 0).GearScore <= gearScore) gearLevel = middle;
            else tooHigh = middle;
        }
        var hero = Create(characterId, level, gearLevel, betterPieces: 0);
        for (var betterPieces = 1; gearLevel < level && betterPieces < (int)EquipSlotType.Count; betterPieces++)
        {
            var better = Create(characterId, level, gearLevel, betterPieces);
            if (better.GearScore > gearScore) return hero;
            hero = better;
        }
        return hero;
    }

    /// <summary>With a weapon as good as another hero's, and otherwise in the same pieces.</summary>
    public static CharacterDataProgress CreateLike(HeroResource other, int characterId)
    {
        var record = FindRecord(characterId);
        var finds = FoundGear.CreateLuck(characterId * LevelsApart + other.Level);
        var items = Array.ConvertAll(other.ActiveLoadout!.GetItems(other.Member!), piece => piece == null ? null : CreateItem(
            piece.GetBaseData<ItemData>()!.Type == GearType.Weapon ? record.DefaultWeaponId : piece.ItemId,
            piece.GetProgress(other.Level, disableItemAbilities: true).Level, (RarityType)piece.CurrentRarity, finds));
        // Whoever has none can still put one on before the fight.
        items[(int)EquipSlotType.Weapon] ??= CreateItem(record.DefaultWeaponId, other.Level, finds);
        return new CharacterDataProgress(record, other.Level, other.GetGearScore(), ignoreSpells: true) { Items = items };
    }

    /// <param name="betterPieces">So many have one level more.</param>
    static CharacterDataProgress Create(int characterId, int level, int gearLevel, int betterPieces)
    {
        var record = FindRecord(characterId);
        var items = new ItemDataProgress?[(int)EquipSlotType.Count];
        var finds = FoundGear.CreateLuck(characterId * LevelsApart + level);
        items[(int)EquipSlotType.Weapon] = CreateItem(record.DefaultWeaponId, level, finds);
        for (var slot = EquipSlotType.Weapon + 1; slot < EquipSlotType.Count && IsOwned(slot, level); slot++)
            if (Array.Find(DataManager<ItemData>.Inst!.AllData!, item => item.Type == slot.AsGearType()) is { } kind)
                items[(int)slot] = CreateItem(kind.Id, (int)slot <= betterPieces ? gearLevel + 1 : gearLevel, finds);
        var spells = CreateSpells(record, level, gearLevel);
        var hero = new CharacterDataProgress(record, level, GetGearScore(level, items, spells), ignoreSpells: true)
        {
            Items = items,
            Spells = spells,
        };
        hero.CalculateStats(addSpellSetBonuses: true);
        return hero;
    }

    static CharacterData FindRecord(int characterId) => DataManager<CharacterData>.Get(characterId)
        ?? throw new KeyNotFoundException($"There is no hero {characterId}.");

    /// <summary>A hero finds about one more piece with each level.</summary>
    static bool IsOwned(EquipSlotType slot, int level) => (int)slot <= level;

    static ItemDataProgress CreateItem(int itemId, int level, RNGoddess finds) =>
        CreateItem(itemId, level, (RarityType)GameVariables.Inst.GetRarityForLevel(level), finds);

    /// <summary>Good gear has an element, and few find it in their own.</summary>
    static ItemDataProgress CreateItem(int itemId, int level, RarityType rarity, RNGoddess finds)
    {
        var element = rarity < GameVariables.Inst.ItemElementUnlockRarity ? (int)ElementType.None : finds.Range(0, (int)ElementType.Count);
        return FoundGear.Create(itemId, level, (ElementType)element, rarity, finds);
    }

    static int GetGearScore(int level, ItemDataProgress?[] items, SpellDataProgress[] spells)
    {
        var variables = GameVariables.Inst;
        var score = level * variables.GearScoreHeroLevelWeighting;
        foreach (var item in items)
            if (item != null)
                score += variables.GetItemGearScore(item, level, item.BaseItemData!.Type.AsGearGroupType());
        foreach (var spell in spells) score += variables.GetSpellGearScore(spell, level, isUltimate: false);
        return MathUtility.Round(score);
    }

    static SpellDataProgress[] CreateSpells(CharacterData record, int level, int spellLevel)
    {
        var rarity = GameVariables.Inst.GetRarityForLevel(spellLevel);
        int Preference(SpellData spell) =>
            spell.Element == record.ElementAffinity ? 0 : spell.Element == record.SecondaryElementAffinity ? 1 : 2;
        return
        [
            .. DataManager<SpellData>.Inst!.AllData!
                .Where(spell => spell.Craftable)
                .GroupBy(spell => spell.ManaSource).Select(color => color.FirstOrDefault(BestLoadout.IsAttack) ?? color.First())
                .OrderBy(Preference).Take(Math.Min(SpellCount, 1 + level / 2))
                .Select(spell => new SpellDataProgress(spell.Id, spellLevel, rarity, 0, 0, 0, 0).InHandsOf(level)),
        ];
    }
}
