namespace Ostrevan.Server.Rooms;

/// <summary>A hero who joins a player: with a weapon and spells, ready for the first chapter of the story.</summary>
sealed class NewHero(GameServer server, Member member)
{
    const int FirstLevel = 1;

    readonly List<ResourceChange> pieces = [];

    /// <summary>What the player has already is shared: loadouts only refer to it.</summary>
    public IEnumerable<ResourceChange> Create(string name, CharacterData character, int skin)
    {
        var weapon = Have("Item", character.DefaultWeaponId, member.Items.FindBestCopy(character.DefaultWeaponId, FirstLevel),
            new ChangeIntSet("Element", (int)ElementType.None));
        var spells = (character.Progress_SpellIds ?? []).Where(spell => spell.Key <= FirstLevel).OrderBy(spell => spell.Key)
            .Select(spell => HaveSpell(spell.Value)).ToArray();
        var ultimate = (character.Progress_UltimateSpellIds ?? []).OrderBy(spell => spell.Key)
            .Select(spell => HaveSpell(spell.Value)).LastOrDefault();
        var heroId = NextId();
        var loadoutId = NextId();
        ResourceChange[] look = skin < 0 ? [] : [new ChangeIntSet("SkinId", skin)];
        // Until then the player has no name of their own.
        ResourceChange[] first = member.Heroes.Count == 0
            ? [new ChangeLongSet("MainHeroId", heroId), new ChangeStringSet("MemberName", name)] : [];
        return
        [
            .. pieces, .. member.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Active", 0))),
            new ChangeObjectAdd("Hero",
            [
                new ChangeStringSet("Name", name), new ChangeIntSet("CharacterId", character.Id), .. look,
                new ChangeIntSet("Level", FirstLevel), new ChangeLongSet("Experience", 0), new ChangeIntSet("Active", 1),
                new ChangeLongSet("ActiveLoadoutId", loadoutId), new ChangeObjectAdd("Loadout",
                [
                    new ChangeIntSet("SlotIndex", 0), new ChangeLongSet("Date", member.GetDate()),
                    new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Weapon), weapon),
                    .. spells.Select((spell, slot) => new ChangeLongSet(LoadoutResource.SpellEquipSlotResourceType(slot), spell)),
                    new ChangeLongSet(LoadoutResource.UltimateSpellResourceTypeBase, ultimate),
                ]) { ResourceId = loadoutId },
                new ChangeObjectAdd("QuestProgress",
                    [new ChangeIntSet("QuestId", StoryQuestDataManager.FirstChapterId), new ChangeIntSet("ProgressFlags", -1)]),
            ]) { ResourceId = heroId },
            .. first,
        ];
    }

    long HaveSpell(int spellId) => Have("Spell", spellId, member.AllSpells.FindBestCopy(spellId, FirstLevel));

    long Have(string kind, int sort, WrappedResource? owned, params ResourceChange[] more)
    {
        if (owned != null) return owned.ResourceId;
        var id = NextId();
        pieces.Add(new ChangeObjectAdd(kind,
            [new ChangeIntSet(kind + "Id", sort), new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
                new ChangeIntSet("Flags", CollectableUtility.FlagTypes.Brought), .. more]) { ResourceId = id });
        return id;
    }

    long NextId() => server.Accounts.IdsOf(member).Next();
}
