/*
 * Answers questions about the heroes as a group: the difficulties open to them, the active hero's
 * loadout, the bonuses the account adds to stats, and the strength of its best gear. Loadout
 * lookups go through ActiveLoadout and fall back to null, -1 or an empty array when there is no
 * active hero. The gear score gathers the best collectables in a GearSelection, and the power
 * level reuses the ids it chose to build the progress of the highest hero. Tourney records are
 * plain reads from the root resource.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using TourneyType = Ostrevan.PvPTourneyData.TourneyType;

namespace Ostrevan;

// The heroes together: levels, difficulties, the active loadout.
public partial class Member
{
    public long MainHeroResourceId => Long(NameHash.MainHeroId);
    public int HighestHeroLevel => Int(NameHash.HighestHeroLevel);

    /// <summary>The step of the prologue that the player has come to.</summary>
    public int PrologueStepIndex => Int(NameHash.PrologueStepIndex);
    public int UnlockedDifficulty => Int(NameHash.UnlockedDifficulty);
    public int Difficulty => Int(NameHash.Difficulty);
    public int DifficultyMaxCompletedSkirmish => Int(NameHash.DifficultyMaxCompletedSkirmish);

    public bool CanQuickActionGear => true;
    public bool CanQuickActionSpells => true;
    public bool CanQuickActionMinions => true;

    /// <param name="forceCalculate">Looks at the heroes instead of the stored level.</param>
    public int GetHighestHeroLevel(bool forceCalculate) =>
        !forceCalculate && HighestHeroLevel != 0
            ? HighestHeroLevel
            : Heroes.Select(hero => hero.Level).DefaultIfEmpty().Max();

    /// <summary>
    /// Difficulties up to and including the base count are open to everybody, and
    /// UnlockedDifficulty extends that. With a base count of 3 and 5 unlocked, 5 passes and 6 does
    /// not.
    /// </summary>
    public bool IsDifficultyUnlocked(int difficulty) =>
        difficulty <= GameVariables.Inst.BaseDifficultyCount || difficulty <= UnlockedDifficulty;

    /// <summary>
    /// The comparison with the base count is strict here, unlike in IsDifficultyUnlocked. With a
    /// base count of 3, a hero below the top level may play 2 but not 3, even though 3 is unlocked
    /// for the account.
    /// </summary>
    public bool IsDifficultyUnlockedForHero(int difficulty, int heroLevel) =>
        (difficulty < GameVariables.Inst.BaseDifficultyCount || heroLevel >= GameVariables.Inst.MaxHeroLevel)
        && IsDifficultyUnlocked(difficulty);

    /// <summary>The wanted one, or the hardest before it that such a hero may play at.</summary>
    public int FindPlayableDifficulty(int wanted, int heroLevel)
    {
        while (wanted > 0 && !IsDifficultyUnlockedForHero(wanted, heroLevel)) wanted--;
        // The walk stops at 0 without testing it, and a negative wish comes back as it is. With a
        // base count of 3, 5 unlocked and a hero below the top level, a wish of 5 fails at 5, 4
        // and 3 and ends at 2.
        return wanted;
    }

    /// <summary>
    /// The upper bound is applied last and so wins over the default. With a default of 0, 7
    /// completed and 5 difficulties in all, the result is 4.
    /// </summary>
    public int GetSkirmishLootDifficulty() => Math.Min(
        Math.Max(GameVariables.Inst.DefaultDifficultyCompleted, DifficultyMaxCompletedSkirmish),
        GameVariables.Inst.MaxDifficulties - 1);

    /// <summary>
    /// Looked up anew on each read, so the loadout methods below follow a change of the active hero
    /// or its loadout.
    /// </summary>
    LoadoutResource? ActiveLoadout => GetActiveHero()?.ActiveLoadout;

    public SpellResource? GetActiveLoadoutSpell(int equipSlot) =>
        GetSpell(ActiveLoadout?.GetSpellAtEquipSlotIndex(equipSlot) ?? 0);

    /// <param name="equipSlot">The field of the slot, such as "Spell0" or "SpellUltimate".</param>
    public SpellResource? GetActiveLoadoutSpell(string equipSlot) =>
        GetSpell(ActiveLoadout?.GetEquippedCollectable(equipSlot) ?? 0);

    public long[] GetActiveLoadoutSpells(bool includeUltimateSpell) =>
        ActiveLoadout?.GetSpellLoadout(includeUltimateSpell) ?? [];

    public int GetActiveLoadoutSpellEquipSlot(long spellResourceId) =>
        ActiveLoadout?.GetSpellEquipSlotIndex(spellResourceId) ?? -1;

    /// <summary>
    /// Count marks the end of the slots and is not one itself, so it is turned away before it
    /// reaches the loadout. This lets a caller pass on the result of GetActiveLoadoutEquipSlot
    /// unchecked.
    /// </summary>
    public ItemResource? GetActiveLoadoutGear(EquipSlotType equipSlot) =>
        equipSlot == EquipSlotType.Count ? null : GetItem(ActiveLoadout?.GetEquippedItemResourceId(equipSlot) ?? 0);

    /// <returns><see cref="EquipSlotType.Count"/> when the item is not equipped.</returns>
    public EquipSlotType GetActiveLoadoutEquipSlot(long resourceId)
    {
        var slot = EquipSlotType.Weapon;
        // Slots are tried in enum order from Weapon on, and the first match wins. Without an
        // active loadout the left side is null, which differs from any id, so the walk runs
        // through to Count.
        while (slot < EquipSlotType.Count && ActiveLoadout?.GetEquippedItemResourceId(slot) != resourceId)
            slot++;
        return slot;
    }

    public MinionResource? GetActiveLoadoutMinion(int equipSlot) =>
        GetMinion(ActiveLoadout?.GetEquippedMinionResourceId(equipSlot) ?? 0);

    public int GetActiveLoadoutMinionEquipSlot(long minionResourceId) =>
        ActiveLoadout?.GetMinionEquipSlotIndex(minionResourceId) ?? -1;

    /// <summary>Whether an item fits the slot that the given loadout does not hold yet.</summary>
    public bool HasItemForEquipSlot(EquipSlotType equipSlot, LoadoutResource? currentLoadout) =>
        equipSlot != EquipSlotType.Count && Items.Exists(item =>
            item.GetBaseData<ItemData>() is { } data
            && data.Type.AvailableEquipSlots().Contains(equipSlot)
            && string.IsNullOrEmpty(currentLoadout?.GetItemEquipSlot(item.ResourceId, data.Type)));

    // The citadel's buildings, one slot for each role. A slot bears the name of the building's resource type.

    public ISeneschalBuilding? Seneschal;
    public IGearCrafterBuilding? Armorer;
    public IGuardBuilding? Guard;
    public IHarvesterBuilding? Farmer;
    public IHarvesterBuilding? Miner;
    public IDragonBuilding? Dragon;
    public IBardBuilding? Bard;
    public IGearCrafterBuilding? Artisan;
    public IGearCrafterBuilding? Mage;
    public IGearCrafterBuilding? Weaponsmith;
    public IResourceCrafterBuilding? Locksmith;
    public IGearCrafterBuilding? Stablemaster;
    public IResourceCrafterBuilding? Runesmith;
    public IMerchantBuilding? Merchant;
    public IDoubleChanceBuilding? Hunter;
    public ICitadelBuilding? Citadel;
    public IFaeBuilding? Fae;

    public int CitadelLevel => Citadel?.Level ?? 0;
    public int HighestCitadelLevel => Int(NameHash.HighestCitadelLevel);
    public long CitadelResetDate => Long(NameHash.CitadelResetDate);

    /// <summary>
    /// True for any resource under this hash, whereas TryGetFollower also demands that it is a
    /// BuildingResource.
    /// </summary>
    public bool HasFollower(int followerHash) => RootResource.GetResource(followerHash) != null;

    public bool TryGetFollower(int followerHash, [NotNullWhen(true)] out BuildingResource? building) =>
        (building = RootResource.GetResource(followerHash) as BuildingResource) != null;

    public bool TryGetFollower(long resourceId, [NotNullWhen(true)] out BuildingResource? building) =>
        TryGetResource(resourceId, out building);

    /// <summary>The slot of the follower type with this hash.</summary>
    public static FieldInfo GetVariableFieldInfoByHash(int hash)
    {
        var name = ResourceCache.HashType[hash];
        // GetField sees only public fields and matches the exact case of the name, so a slot made
        // private or turned into a property ends in this exception.
        return typeof(Member).GetField(name)
            ?? throw new InvalidOperationException($"Could not find field ({name}) on Member");
    }

    // What the account adds to the stats of its heroes.

    public BonusStatsResource? GoalsBonusStats =>
        RootResource.GetResource(NameHash.GoalsBonusStats) as BonusStatsResource;

    /// <summary>
    /// The null-conditional chain covers CurrentStats too, so without an active hero the caller
    /// gets fresh stats instead of null.
    /// </summary>
    public CharacterStats GetActiveHeroStats(bool ignoreSpells) => GetActiveHero()
        ?.GetCharacterDataProgress(this, isPvP: false, ignoreSpells, disableItemAbilities: false, addSpellSetBonuses: true)
        .CurrentStats ?? new CharacterStats();

    public TotalCharacterAttributes GetActiveHeroAttributes()
    {
        // Without an active hero the level is 0, but then no slot yields gear either, and the sum
        // is made over an empty array. OfType drops the empty slots.
        var heroLevel = GetActiveHero()?.Level ?? 0;
        return TotalCharacterAttributes.Add([.. Enumerable.Range(0, (int)EquipSlotType.Count)
            .Select(slot => GetActiveLoadoutGear((EquipSlotType)slot)).OfType<ItemResource>()
            .Select(item => item.BuildAttributes(item.GetLevelFor(heroLevel)))]);
    }

    /// <summary>The stats with every bonus of the account. All bonuses are shares of the given stats.</summary>
    public CharacterStats ApplyAccountStatModifiers(CharacterStats characterStats, bool pvpStats)
    {
        // The list starts with the given stats, and each source appends its own share of them,
        // never of the running sum. Bonuses therefore add up and do not compound: 10% and 20% on
        // 100 make 130, not 132. Passing a partial sum as the second argument would break this.
        List<CharacterStats> stats = [characterStats];
        // The Bard's bonus counts only in stats meant for fights against other players.
        if (pvpStats)
            Bard?.GetBonusStats(stats, characterStats);
        Merchant?.GetBonusStats(stats, characterStats);
        Citadel?.GetCitadelBonusStats(stats, characterStats);
        GoalsBonusStats?.GetBonusStats(stats, characterStats);
        GetKingdomBonusStats(stats, characterStats);
        return CharacterStats.Add([.. stats])!;
    }

    /// <summary>Adds what the player's titles in the kingdom give.</summary>
    public void GetKingdomBonusStats(List<CharacterStats> list, CharacterStats stats)
    {
        // The namespace is spelled out because KingdomFlags alone would mean this class's int
        // property here, not the enum. A player with several titles gets the bonus of each.
        AddTitleBonus(Ostrevan.KingdomFlags.MasterOfCoin, Variables.KingdomTitleMasterOfCoinStatBonus);
        AddTitleBonus(Ostrevan.KingdomFlags.MasterOfArms, Variables.KingdomTitleMasterOfArmsStatBonus);
        AddTitleBonus(Ostrevan.KingdomFlags.MasterOfCrests, Variables.KingdomTitleMasterOfCrestsStatBonus);

        void AddTitleBonus(KingdomFlags title, CharacterStats? bonus)
        {
            if (IsKingdomFlagSet(title))
                list.AddBonus(stats, bonus, 1);
        }
    }

    // Numbers that rate the whole account by its best collectables, equipped or not.

    public int GetMemberGearScore(
        bool includeMinions, int itemElementFilter, int spellElementFilter, string? weaponRestriction) =>
        GetMemberGearScore(
            includeMinions, itemElementFilter, spellElementFilter, weaponRestriction, out _, out _, out _);

    /// <param name="itemElementFilter">An element index, -1 for any. Neutral items and minions always pass.</param>
    /// <param name="spellElementFilter">An element index, -1 for any. Neutral spells pass only then.</param>
    /// <param name="weaponRestriction">A weapon type, a weapon group or a keyword for several types.</param>
    public int GetMemberGearScore(
        bool includeMinions, int itemElementFilter, int spellElementFilter, string? weaponRestriction,
        out Dictionary<EquipSlotType, long> itemResourceIds, out long[] spellResourceIds, out long[]? minionResourceIds)
    {
        // Ranks with the stored highest level, not with one worked out from the heroes, and the
        // same value enters the final score.
        var selection = new GearSelection(HighestHeroLevel);
        var isWeaponAllowed = GetWeaponRule(weaponRestriction);
        foreach (var item in Items.Where(item => Passes(itemElementFilter, item.Element)))
        {
            var data = item.GetBaseData<ItemData>()!;
            // Comparing with false lets a missing rule pass, since null is not false. The type
            // test comes first, so only weapons are cast to WeaponData and other gear skips the
            // rule.
            if (data.Type != GearType.Weapon || isWeaponAllowed?.Invoke(((WeaponData)data).WeaponType) != false)
                selection.AddItem(item, data.Type);
        }

        foreach (var spell in NormalSpells)
            if (spellElementFilter == -1 || spell.ElementIndex == spellElementFilter)
                selection.AddSpell(spell);
        if (includeMinions)
            foreach (var minion in Minions.Where(minion => Passes(itemElementFilter, minion.ElementIndex)))
                selection.AddMinion(minion);

        itemResourceIds = selection.ItemIds;
        spellResourceIds = selection.SpellIds;
        // Null says that minions were not asked for, which GetMemberPowerLevel hands on to the
        // hero's progress.
        minionResourceIds = includeMinions ? selection.MinionIds : null;
        // Rounded up after the hero's share is added: a total of 812.2, a weighting of 0.5 and
        // level 30 make 827.2 and return 828.
        return (int)MathF.Ceiling(selection.TotalScore + Variables.GearScoreHeroLevelWeighting * HighestHeroLevel);

        static bool Passes(int filter, int element) => filter == -1 || element == -1 || element == filter;
    }

    /// <returns>None when every weapon counts.</returns>
    static Func<WeaponType, bool>? GetWeaponRule(string? restriction)
    {
        if (string.IsNullOrEmpty(restriction))
            return null;
        // The readings are tried from narrow to wide, and the first that fits wins, so a word that
        // names both a type and a group means the single type. Parsing is case-sensitive. A word
        // that fits none of the three yields no rule, and then every weapon counts.
        if (Enum.TryParse<WeaponType>(restriction, out var onlyType))
            return type => type == onlyType;
        if (Enum.TryParse<WeaponGroupType>(restriction, out var onlyGroup))
            return type => type.AsWeaponGroupType() == onlyGroup;
        return Variables.WeaponGroupKeyWordToWeaponType.TryGetValue(restriction, out var types) ? types.Contains : null;
    }

    /// <summary>The power of the highest hero in the account's best gear.</summary>
    public int GetMemberPowerLevel(bool isPvp, int itemElementFilter, int spellElementFilter, string? weaponRestriction)
    {
        // MaxBy gives null for an empty list, and an account without heroes rates 0. Among heroes
        // of equal level the first is taken.
        if (Heroes.MaxBy(hero => hero.Level) is not { } hero)
            return 0;

        // The versus flag is passed as includeMinions, so minions count only in the versus rating
        // and their ids are null otherwise.
        GetMemberGearScore(
            isPvp, itemElementFilter, spellElementFilter, weaponRestriction,
            out var itemIds, out var spellIds, out var minionIds);
        // Indexed by slot number; a slot for which no item was chosen stays null.
        var items = new ItemDataProgress?[(int)EquipSlotType.Count];
        foreach (var (slot, id) in itemIds)
            items[(int)slot] = GetItem(id)?.GetProgress(hero.Level, disableItemAbilities: false);
        // An id of 0 ends the list: 11, 12, 0, 0 yields two spells. The query is lazy, so a
        // missing spell throws only when the spread below runs it. A missing item, by contrast,
        // just leaves its slot null.
        var spells = spellIds.TakeWhile(id => id != 0).Select(id => GetSpell(id)?.GetProgress(hero.Level)
            ?? throw new InvalidOperationException($"No spell for spell id {id}"));
        var minions = minionIds?.TakeWhile(id => id != 0).Select(id => GetMinion(id)?.GetProgress(hero.Level)
            ?? throw new InvalidOperationException($"No Minion for minion id {id}"));

        var progress = hero.GetCharacterDataProgress(
            this, items, [.. spells], null, minions?.ToArray(), isPvp, disableItemAbilities: false, addSpellSetBonuses: true);
        // The two ratings come from different calculations, so their numbers should not be
        // compared with each other.
        return isPvp
            ? BattleGameUtility.CalculatePowerLevelForVersus(progress, calculateStats: false)
            : BattleGameUtility.CalculatePowerLevel(progress, calculateStats: false, null);
    }

    // The record against other players.

    public int VersusBattleCount => Int(NameHash.VersusBattleCount);
    public int VersusVictories => Int(NameHash.VersusBattleVictories);
    public int VersusBestRank => Int(NameHash.VersusBestRank);
    public int VersusOpenTourneyCount => Int(NameHash.VersusOpenTourneyCount);
    public int VersusRestrictedTourneyCount => Int(NameHash.VersusRestrictedTourneyCount);
    public int VersusEliteTourneyCount => Int(NameHash.VersusEliteTourneyCount);
    public int VersusOpenTourneyTrophies => Int(NameHash.VersusOpenTourneyTrophies);
    public int VersusRestrictedTourneyTrophies => Int(NameHash.VersusRestrictedTourneyTrophies);
    public int VersusEliteTourneyTrophies => Int(NameHash.VersusEliteTourneyTrophies);

    /// <summary>
    /// Null both when nothing is stored under this name and when the resource is of another type;
    /// callers must check.
    /// </summary>
    public TourneyStatsResource? TourneyStatsOpen =>
        RootResource.GetResource(NameHash.TourneyStatsOpen) as TourneyStatsResource;

    public TourneyStatsResource? TourneyStatsRestricted =>
        RootResource.GetResource(NameHash.TourneyStatsRestricted) as TourneyStatsResource;

    public TourneyStatsResource? TourneyStatsElite =>
        RootResource.GetResource(NameHash.TourneyStatsElite) as TourneyStatsResource;

    public TourneyStatsResource? GetTourneyStats(TourneyType tourneyType) => tourneyType switch
    {
        TourneyType.Open => TourneyStatsOpen,
        TourneyType.Restricted => TourneyStatsRestricted,
        TourneyType.Elite => TourneyStatsElite,
        _ => null,
    };

    /// <summary>
    /// Trophies come from their own counters in the root, not from the stats resources, so they can
    /// be read even where GetTourneyStats returns null.
    /// </summary>
    public int GetTourneyTrophies(TourneyType tourneyType) => tourneyType switch
    {
        TourneyType.Open => VersusOpenTourneyTrophies,
        TourneyType.Restricted => VersusRestrictedTourneyTrophies,
        TourneyType.Elite => VersusEliteTourneyTrophies,
        _ => 0,
    };
}
