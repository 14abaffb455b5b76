namespace Ostrevan;

// The hero as a character in battle: the loadout, and what the account adds to it.
public partial class HeroResource
{
    public CharacterDataProgress GetCharacterDataProgress(
        Member owner, bool isPvP, bool ignoreSpells, bool disableItemAbilities, bool addSpellSetBonuses) =>
        GetCharacterDataProgress(owner, ActiveLoadout, isPvP, ignoreSpells, disableItemAbilities, addSpellSetBonuses);

    /// <param name="ignoreSpells">Changes nothing: the spells are always part of the character.</param>
    public CharacterDataProgress GetCharacterDataProgress(
        Member owner, LoadoutResource? loadout, bool isPvP, bool ignoreSpells, bool disableItemAbilities,
        bool addSpellSetBonuses)
    {
        if (loadout == null)
            throw new InvalidOperationException("Loadout not passed into GetCharacterDataProgress");

        var level = Level;
        var spellIds = Array.FindAll(loadout.GetSpellLoadout(true), id => id > 0);
        var spells = Array.ConvertAll(spellIds, id => owner.GetSpell(id)?.GetProgress(level)
            ?? throw new InvalidOperationException($"No spell for spell id {id}"));
        var items = Array.ConvertAll(loadout.GetItems(owner), item => item?.GetProgress(level, disableItemAbilities));
        var minions = isPvP
            ? Array.ConvertAll(loadout.GetMinions(owner), minion => minion?.GetProgress(level))
            : null;
        return GetCharacterDataProgress(
            owner, items, spells, Array.ConvertAll(spellIds, loadout.GetSpellEquipSlotIndex), minions, isPvP,
            disableItemAbilities, addSpellSetBonuses);
    }

    /// <param name="equippedItems">By <see cref="EquipSlotType"/>.</param>
    /// <param name="spellSlots">The loadout slot of each spell.</param>
    public CharacterDataProgress GetCharacterDataProgress(
        Member owner, ItemDataProgress?[] equippedItems, SpellDataProgress[] spellProgresses, int[]? spellSlots,
        MinionDataProgress?[]? equippedMinions, bool isPvP, bool disableItemAbilities, bool addSpellSetBonuses)
    {
        if (spellProgresses.Length > LoadoutResource.SpellCount)
            throw new ArgumentException($"Invalid Spells array! Length is {spellProgresses.Length}");
        if (equippedItems.Length != (int)EquipSlotType.Count)
            throw new ArgumentException($"Invalid Items array! Length is {equippedItems.Length}");
        if (isPvP && equippedMinions?.Length > ResourceCache.MaxEquippedMinions)
            throw new ArgumentException($"Invalid Minions array! Length is {equippedMinions.Length}");

        var data = DataManager<CharacterData>.Get(CharacterId)
            ?? throw new KeyNotFoundException($"Hero {ResourceId} has no character {CharacterId}.");
        var character = new CharacterDataProgress(data, Level, GetGearScore(), ignoreSpells: true)
        {
            SkinId = SkinId,
            Spells = spellProgresses,
            SpellSlots = spellSlots,
            Items = equippedItems,
            GearSetBonuses = disableItemAbilities ? [] : null,
        };
        character.CalculateStats(addSpellSetBonuses);

        var stats = owner.ApplyAccountStatModifiers(character.CurrentStats!, isPvP);
        if (isPvP)
            stats = AddMinionBonus(stats, equippedMinions ?? []);
        character.CurrentStats = stats;
        character.ElementAffinity = GetStrongestElement(stats.Masteries!);
        return character;
    }

    static CharacterStats AddMinionBonus(CharacterStats stats, MinionDataProgress?[] minions)
    {
        var percentage = 0f;
        foreach (var minion in minions)
            percentage += minion?.PvPStatBonus ?? 0;
        if (percentage <= 0)
            return stats;

        // The given block can be the one that the character keeps as its progression.
        stats = new CharacterStats(stats);
        stats.Power += MathUtility.Round(percentage / 100 * stats.Power);
        stats.Vitality += MathUtility.Round(percentage / 100 * stats.Vitality);
        return stats;
    }

    /// <summary>The first of the highest masteries.</summary>
    static ElementType GetStrongestElement(int[] masteries) =>
        (ElementType)Enumerable.Range(0, masteries.Length).MaxBy(element => Math.Max(0, masteries[element]));

    /// <summary>The hero as an opponent that the computer plays.</summary>
    public CharacterDataProgress GetCharacterDataProgressAsVersusOpponent(Member owner) =>
        GetCharacterDataProgressAsVersusOpponent(owner, out _);

    /// <summary>An opponent casts the spells of its minions in place of its own.</summary>
    public CharacterDataProgress GetCharacterDataProgressAsVersusOpponent(
        Member owner, out OpponentMinionData?[] minions)
    {
        var rules = GameVariables.Inst.PvP;
        var opponent = GetCharacterDataProgress(owner, true, false, rules.DisableOpponentItemAbilities, false);
        var equipped = ActiveLoadout!.GetMinions(owner);
        minions = Array.ConvertAll(equipped, minion => minion == null ? null : new OpponentMinionData(minion));
        opponent.Spells = [.. equipped.OfType<MinionResource>().Select(GetMinionSpell)];
        opponent.AIScriptFileBase = rules.VersusAIScript;
        return opponent;
    }

    SpellDataProgress GetMinionSpell(MinionResource minion)
    {
        var spellId = minion.GetBaseData<MinionData>()?.SpellId ?? 0;
        return SpellData.IsInIdRange(spellId)
            ? new SpellDataProgress(spellId, minion.GetLevelFor(Level), minion.CurrentRarity, 0, 0, 0, 0)
            : throw new InvalidOperationException($"No spell for minion id {minion.MinionId}");
    }
}
