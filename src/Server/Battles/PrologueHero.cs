namespace Ostrevan.Server.Battles;

/// <summary>Whom new players play before they have a hero of their own: somebody who has seen it all.</summary>
static class PrologueHero
{
    static GameVariables.TutorialVariables Variables => GameVariables.Inst.Tutorial;

    public static CharacterDataProgress Create()
    {
        var record = DataManager<CharacterData>.Get(Variables.PrologueBattleHeroId)
            ?? throw new KeyNotFoundException($"There is no hero {Variables.PrologueBattleHeroId}.");
        var hero = new CharacterDataProgress(record, Variables.PrologueBattleHeroLevel,
            Variables.PrologueBattleHeroGearScore, ignoreSpells: true)
        {
            Items = [.. Variables.PrologueBattleItemLoadout.Select(id => id == 0 ? null : CreateItem(id, record.ElementAffinity))],
            Spells = [.. Variables.PrologueBattleSpellIds.Select(CreateSpell)],
            SpellSlots = Variables.PrologueBattleSpellSlots, SkinId = Variables.PrologueBattleHeroSkinId,
        };
        hero.CalculateStats(addSpellSetBonuses: true);
        return hero;
    }

    static ItemDataProgress CreateItem(int id, ElementType element) =>
        new(id, Variables.PrologueBattleLoadoutLevel, element, Variables.PrologueBattleLoadoutRarity,
            addDefaultUniqueAbility: true, attributes: null);

    static SpellDataProgress CreateSpell(int id) =>
        new(id, Variables.PrologueBattleLoadoutLevel, (int)Variables.PrologueBattleLoadoutRarity, 0, 0, 0, 0);
}
