namespace Ostrevan;

/// <summary>One hero of the account.</summary>
public class HeroResource : WrappedResource
{
    public HeroResource() => DefeatedEnemyFlags.SetParent(this);

    public string Name => GetString(NameHash.Name);
    public int CharacterId => GetInt(NameHash.CharacterId);
    public int SkinId => GetInt(NameHash.SkinId, -1);
    public int Level => GetInt(NameHash.Level);
    public long Experience => GetLong(NameHash.Experience);
    public bool Active => GetInt(NameHash.Active) == 1;
    public long ActiveLoadoutId => GetLong(NameHash.ActiveLoadoutId);
    public int SkirmishDifficulty => GetInt(NameHash.SkirmishDifficulty);
    public int SkirmishMaxDifficulty => GetInt(NameHash.SkirmishMaxDifficulty, 2);

    /// <summary>Picks the skirmish on offer, by its remainder.</summary>
    public int SkirmishRand => GetInt(NameHash.SkirmishRand);

    public int FavouriteBattleMode => GetInt(NameHash.FavouriteBattleMode);

    /// <summary>By character id of the enemy, counted from the first one.</summary>
    public BitArrayWrapper DefeatedEnemyFlags { get; } = new(ResourceCache.EnemiesDefeatedFieldName, 5);

    public List<LoadoutResource> Loadouts { get; } = [];

    /// <summary>Sorted by chapter.</summary>
    public List<QuestProgressResource> QuestProgress { get; } = [];

    public List<NpcStandingResource> NpcStandings { get; } = [];
    public List<SingleBattleResource> SingleBattles { get; } = [];
    public List<DungeonResource> Dungeons { get; } = [];

    /// <summary>The quest progress that belongs to no follower.</summary>
    public QuestProgressResource? StoryQuestProgress { get; set; }

    public HuntProgressResource? ActiveHuntProgress { get; set; }

    public LoadoutResource? ActiveLoadout => GetLoadout(ActiveLoadoutId);

    /// <summary>-1 without an active loadout.</summary>
    public int ActiveLoadoutIndex => ActiveLoadout?.LoadoutSlotIndex ?? -1;

    public LoadoutResource? GetLoadout(long resourceId)
    {
        foreach (var loadout in Loadouts)
            if (loadout.ResourceId == resourceId) return loadout;
        return null;
    }

    public LoadoutResource? GetLoadoutBySlotIndex(int slotIndex) =>
        Loadouts.Find(loadout => loadout.LoadoutSlotIndex == slotIndex);

    /// <summary>The one that is worn.</summary>
    public ItemResource? GetWeapon() => Member!.GetItem(ActiveLoadout?.GetEquippedItemResourceId(EquipSlotType.Weapon) ?? 0);

    public SingleBattleResource? GetSingleBattle(int battleIndex) =>
        SingleBattles.Find(battle => battle.BattleIndex == battleIndex);

    /// <summary>The story or the player's best hero is further on. Such a hero learns in all battles as in those of the story.</summary>
    public bool IsBehind => Level < Math.Max(Member!.HighestHeroLevel, StoryQuestProgress?.FindNextBattleLevel() ?? 0);

    public bool IsMainHero() => Member!.MainHeroResourceId == ResourceId;

    /// <summary>Slots beyond the table are open to everybody.</summary>
    public bool IsSpellEquipSlotUnlocked(int spellEquipIndex) =>
        Level >= GameVariables.Inst.SpellSlotUnlockLevel.ElementAtOrDefault(spellEquipIndex);

    /// <summary>Some spells belong to a profession.</summary>
    public bool CanCast(SpellData spell) =>
        spell.IsUsableByProfession(DataManager<CharacterData>.Get(CharacterId)?.Profession ?? ProfessionType.None);

    public int GetNpcStanding(string name) =>
        NpcStandings.Find(standing => standing.Name == name)?.Value ?? GameVariables.Inst.FollowerInitialStanding;

    public override string GetMinimalDescription() => Name;

    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        if (ActiveLoadoutId > 0 && ActiveLoadout == null)
            throw new InvalidOperationException(
                $"active loadout does not exist?!?!?!?! {ResourceId} {ActiveLoadoutId}");
    }

    public override void OnAdd(WrappedResource? parentResource) => Member!.Heroes.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Heroes.Remove(this);

    // The hero as a character in battle: the loadout, and what the account adds to it.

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
            stats = AddDuelBonus(stats, equippedMinions ?? []);
        character.CurrentStats = stats;
        character.ElementAffinity = GetStrongestElement(stats.Masteries!);
        return character;
    }

    /// <summary>In duels minions make their hero stronger.</summary>
    public static CharacterStats AddDuelBonus(CharacterStats stats, MinionDataProgress?[] minions)
    {
        var percentage = minions.Sum(minion => minion?.PvPStatBonus ?? 0);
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
        var opponent = GetCharacterDataProgress(
            owner, isPvP: true, ignoreSpells: false, rules.DisableOpponentItemAbilities, addSpellSetBonuses: false);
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

    // Recipes that equip something in the active loadout.

    public ResourceChange GetEquipItemToActiveLoadoutChange(long itemResourceId, EquipSlotType equipSlot) =>
        SetInActiveLoadout(LoadoutResource.EquipSlotTypeToResourceType(equipSlot), itemResourceId);

    public ResourceChange GetEquipSpellToActiveLoadoutChange(long spellResourceId, int spellEquipSlot) =>
        SetInActiveLoadout(LoadoutResource.SpellEquipSlotResourceType(spellEquipSlot), spellResourceId);

    ChangeNavigate SetInActiveLoadout(string slot, long collectableResourceId) => new(
        ResourceId, new ChangeNavigate(ActiveLoadoutId, new ChangeLongSet(slot, collectableResourceId)));

    // The number that rates a hero's gear and spells. Minions do not count.

    public int GetGearScore() => AddGearScores(GetGearAndSpells().Select(piece => piece.GetGearScore(Level)));

    /// <summary>By how much it would move if a piece counted otherwise. It is rounded as a whole.</summary>
    /// <param name="piece">One that is not worn counts besides all that are.</param>
    public int GetGearScoreGain(long piece, float before, float score)
    {
        var worn = GetGearAndSpells().ToArray();
        // Added in another order, fractions would come to a little more or less.
        var scores = worn.Select(other => other.ResourceId == piece ? score : other.GetGearScore(Level));
        if (!Array.Exists(worn, other => other.ResourceId == piece)) scores = scores.Append(score - before);
        return AddGearScores(scores) - GetGearScore();
    }

    IEnumerable<ICollectable> GetGearAndSpells() => ActiveLoadout?.GetGearAndSpells(Member!) ?? [];

    int AddGearScores(IEnumerable<float> scores) => (int)MathF.Ceiling(
        scores.Aggregate(0f, static (sum, score) => sum + score) + GameVariables.Inst.GearScoreHeroLevelWeighting * Level);

    public static float GetCollectableGearScore(int level, int rarity, int heroLevel, float modifier) =>
        GameVariables.Inst.GetCollectableGearScore(level, rarity, heroLevel, modifier);

    public static float GetItemGearScore(int level, int rarity, int heroLevel, GearGroupType gearGroup) =>
        GameVariables.Inst.GetItemGearScore(level, rarity, heroLevel, gearGroup);

    public static float GetSpellGearScore(int level, int rarity, int heroLevel, bool isUltimate) =>
        GameVariables.Inst.GetSpellGearScore(level, rarity, heroLevel, isUltimate);

    // The hero's story, side quests, dungeons and difficulties.

    public QuestProgressResource? GetQuestProgress(long resourceId) =>
        QuestProgress.Find(quest => quest.ResourceId == resourceId);

    public QuestProgressResource? GetQuestProgressByQuestId(int questId) =>
        QuestProgress.Find(quest => quest.QuestId == questId);

    public QuestProgressResource? GetNextSideQuest(string followerRole) =>
        QuestProgress.Find(quest => quest.FollowerId == followerRole && QuestData.IsInQuestIdRange(quest.QuestId));

    public DungeonResource? GetDungeonByChapterId(int chapterId) =>
        Dungeons.Find(dungeon => dungeon.ChapterId == chapterId);

    public bool IsQuestComplete(int questId)
    {
        if (StoryQuestProgress is not { } story)
            return false;

        var chapter = DataManager<ChapterQuestData>.Get(QuestData.BASE_STORY_QUEST_ID);
        while (chapter != null && chapter.Id != questId)
        {
            var isCurrent = chapter.Id == story.QuestId;
            var isBegun = !isCurrent || story.ProgressFlags != QuestData.InvalidProgress;
            if (isBegun && chapter.SideQuestChapters?.Contains(questId) == true)
                return GetQuestProgressByQuestId(questId) == null;
            chapter = isCurrent ? null : DataManager<ChapterQuestData>.Get(chapter.NextChapterId);
        }
        return chapter != null && (questId != story.QuestId || GetNextStoryQuestId(story) != questId);
    }

    static int GetNextStoryQuestId(QuestProgressResource story)
    {
        story.GetNextProgress(out var questId, out _);
        return questId;
    }

    public int GetHighestCompletedChapterIndex()
    {
        if (StoryQuestProgress is not { } story || DataManager<ChapterQuestData>.Get(story.QuestId) is not { } chapter)
            return -1;
        return story.IsChapterComplete(chapter) ? chapter.ChapterIndex : chapter.ChapterIndex - 1;
    }

    public bool HasUnlockedDungeon(int dungeonBattleId) =>
        HasUnlockedDungeonByChapterIndex(StoryQuestDataManager.GetChapterIndexFromDungeonBattleId(dungeonBattleId));

    public bool HasUnlockedDungeonByChapterIndex(int dungeonChapterIndex)
    {
        if (StoryQuestProgress is not { } story)
            return false;
        var next = GetNextStoryQuestId(story);
        return next == QuestData.NO_QUEST_ID
            || dungeonChapterIndex < StoryQuestDataManager.GetChapterIndexFromQuestId(next);
    }

    public int GetHighestUnlockedDungeonDifficulty(int chapterId)
    {
        if (!QuestData.IsInQuestIdRange(chapterId))
        {
            Debug.LogErrorFormat("{0} is an invalid chapter ID", chapterId);
            return -1;
        }
        if (DataManager<ChapterQuestData>.Get(chapterId) is not { } chapter
            || !HasUnlockedDungeonByChapterIndex(chapter.ChapterIndex))
            return -1;
        return GetHighestUnlockedDifficulty(
            GetDungeonByChapterId(chapterId)?.UnlockedDifficulty ?? GameVariables.Inst.BaseDifficultyCount);
    }

    /// <param name="modeDifficultyUnlocked">The highest difficulty reached in one mode. It counts at the highest level.
    /// </param>
    public int GetHighestUnlockedDifficulty(int modeDifficultyUnlocked) => Level < GameVariables.Inst.MaxHeroLevel
        ? GameVariables.Inst.BaseDifficultyCount - 1
        : Math.Min(modeDifficultyUnlocked, GameVariables.Inst.MaxDifficulties - 1);

    public int GetHighestUnlockedSkirmishDifficulty() => GetHighestUnlockedDifficulty(SkirmishMaxDifficulty);

    public bool IsFollowerSideQuestActive(string followerRole, int chapterIndex) =>
        GetNextSideQuestChapter(followerRole)?.ChapterIndex == chapterIndex;

    /// <returns>The largest number when no follower has a side quest.</returns>
    public int GetActiveSideQuestChapterIndex() =>
        ResourceCache.FollowerRoleHashes.Min(
            role => GetNextSideQuestChapter(ResourceCache.HashType[role])?.ChapterIndex ?? int.MaxValue);

    ChapterQuestData? GetNextSideQuestChapter(string followerRole) =>
        GetNextSideQuest(followerRole) is { } quest ? DataManager<ChapterQuestData>.Get(quest.QuestId) : null;
}
