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
        bool addSpellSetBonuses) => throw new NotImplementedException();

    public CharacterDataProgress GetCharacterDataProgress(
        Member owner, ItemDataProgress?[] equippedItems, SpellDataProgress[] spellProgresses, int[]? spellSlots,
        MinionDataProgress?[]? equippedMinions, bool isPvP, bool disableItemAbilities, bool addSpellSetBonuses) =>
        throw new NotImplementedException();

    /// <summary>The hero as an opponent that the computer plays.</summary>
    public CharacterDataProgress GetCharacterDataProgressAsVersusOpponent(Member owner) =>
        GetCharacterDataProgressAsVersusOpponent(owner, out _);

    public CharacterDataProgress GetCharacterDataProgressAsVersusOpponent(
        Member owner, out OpponentMinionData?[] minions) => throw new NotImplementedException();
}
