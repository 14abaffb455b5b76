/*
 * Maps the hash of a change class to a function that builds an empty instance, ready for its
 * members to be filled in. BuildRegistry makes a new dictionary on each call and fills it through
 * two local functions: Add registers a class under its own hash, and AddAs registers one class but
 * builds another. A kind that is not listed here has no entry, so a new kind that is to be
 * received needs a line of its own.
 */
namespace Ostrevan;

/// <summary>The change kinds that travel in binary form.</summary>
static class ChangeKinds
{
    /// <summary>The creation function of every kind, by the hash of its class name.</summary>
    public static Dictionary<int, ResourceChange.CreateCallback> BuildRegistry()
    {
        // Entries go in with Dictionary.Add, which throws on a key that is already present.
        // Listing a class twice, or two classes whose hashes collide, therefore fails while the
        // registry is built and does not silently replace an entry. The order of the lines has no
        // effect on lookups.
        var registry = new Dictionary<int, ResourceChange.CreateCallback>();

        Add<ChangeNavigate>();
        Add<ChangeNavigateActiveHero>();
        Add<ChangeNavigateMemberFourWeeklyData>();
        Add<ChangeNavigateMemberWeeklyData>();
        Add<ChangeNavigateMemberWeeklyRemoteData>();
        Add<ChangeNavigateKingdomWeeklyData>();
        Add<ChangeNavigateKingdomMemberSeasonData>();
        Add<ChangeNavigateBattlePass>();
        Add<ChangeNavigateSeasonProgress>();
        Add<ChangeNavigateTourneyStats>();
        Add<ChangeNavigateTourneyProgress>();

        Add<ChangeObjectAdd>();
        Add<ChangeObjectRemove>();

        Add<ChangeIntSet>();
        Add<ChangeIntSetIfGreater>();
        Add<ChangeIntAdd>();
        Add<ChangeIntRemove>();
        Add<ChangeIntRemoveFlux>();
        Add<ChangeIntFlagAdd>();
        Add<ChangeIntFlagRemove>();
        Add<ChangeBitArrayFlagAdd>();
        Add<ChangeBitArrayFlagRemove>();

        Add<ChangeEmpty>();
        Add<ChangeGroup>();

        // The element type is part of the class, so each pairing of operation and element type
        // needs its own entry. The generic bases are abstract and cannot meet the new()
        // constraint.
        Add<ChangeIntArrayCreate>();
        Add<ChangeIntArrayAdd>();
        Add<ChangeIntArrayAppend>();
        Add<ChangeIntArrayAppendIfUnique>();
        Add<ChangeIntArrayRemove>();
        Add<ChangeIntArraySet>();
        Add<ChangeIntArraySetLength>();
        Add<ChangeLongArrayCreate>();
        Add<ChangeLongArrayAdd>();
        Add<ChangeLongArrayRemove>();
        Add<ChangeLongArraySet>();
        Add<ChangeLongArraySetArray>();
        Add<ChangeLongArraySetLength>();
        Add<ChangeStringArrayCreate>();
        Add<ChangeStringArrayAppend>();
        Add<ChangeStringArrayAppendIfUnique>();
        Add<ChangeStringArrayRemoveValue>();
        Add<ChangeStringArraySet>();
        Add<ChangeStringArraySetLength>();

        Add<ChangeLongSet>();
        Add<ChangeLongAdd>();
        Add<ChangeLongRemove>();
        Add<ChangeStringSet>();

        // Checks derive from ResourceChange too, so they share this one registry and its key space
        // with the changes.
        Add<CheckNot>();
        Add<CheckCollectableOwned>();
        Add<CheckObjectExists>();
        Add<CheckIntEq>();
        Add<CheckIntGt>();
        Add<CheckIntGte>();
        Add<CheckIntLt>();
        Add<CheckIntLte>();
        Add<CheckIntFlagContains>();
        Add<CheckLongEq>();
        Add<CheckLongGt>();
        Add<CheckLongGte>();
        Add<CheckLongLt>();
        Add<CheckLongLte>();
        Add<CheckBitArrayFlagSet>();
        Add<CheckBitArrayFlagNotSet>();
        Add<CheckStringArrayContains>();
        Add<CheckHasModifier>();

        Add<ChangeApplySelected>();
        Add<ChangeTimerSetDuration>();
        Add<CheckTimerComplete>();
        Add<ChangeExperienceAdd>();
        Add<ChangeNpcStandingModify>();

        Add<ChangeWeightedRandom>();
        // For example, the hash of ChangeWeightedRandomByChestLevel yields a ChangeApplySelected,
        // while ChangeWeightedRandom above is rebuilt as itself.
        AddAs<ChangeWeightedRandomByChestLevel, ChangeApplySelected>();
        AddAs<ChangeByGreaterThanOrEqualToChestLevel, ChangeApplySelected>();
        Add<ChangeItemObjectAddWithChoice>();

        // These eight hashes all yield a plain ChangeObjectAdd, so the class of the built object
        // no longer tells which of them was sent.
        AddAs<ChangeObjectAddCollectable, ChangeObjectAdd>();
        AddAs<ChangeCollectableObjectAdd, ChangeObjectAdd>();
        AddAs<ChangeItemObjectAdd, ChangeObjectAdd>();
        AddAs<ChangeHeroSpellObjectAdd, ChangeObjectAdd>();
        AddAs<ChangeSpellObjectAddDynamic, ChangeObjectAdd>();
        AddAs<ChangeSpellObjectAdd, ChangeObjectAdd>();
        AddAs<ChangeMinionObjectAddDynamic, ChangeObjectAdd>();
        AddAs<ChangeMinionObjectAdd, ChangeObjectAdd>();

        Add<ChangeIntAddEnergy>();
        Add<ChangeIntAddFollowerCrystal>();
        // The four random variants become a ChangeIntAdd, whereas the neighbours registered with
        // Add keep their own class.
        AddAs<ChangeIntAddRandom, ChangeIntAdd>();
        AddAs<ChangeIntAddRandomAndDouble, ChangeIntAdd>();
        AddAs<ChangeIntAddRandomWithAmountByChestLevel, ChangeIntAdd>();
        AddAs<ChangeIntAddRandomWithQualityByChestLevel, ChangeIntAdd>();
        Add<ChangeIntAddSeasonCurrency>();
        Add<ChangeIntAddCrestsToKingdom>();

        AddAs<ChangeObjectRemoveCollectable, ChangeObjectRemove>();
        Add<ChangeObjectRemovePlatformBlockedByMember>();
        Add<ChangeTimerObjectAdd>();
        Add<ChangeIntAddRandomFromPool>();
        Add<ChangeIntAddWithChoice>();
        Add<ChangeWithChoice>();
        Add<ChangeSkinGroupAdd>();
        Add<ChangeSkinGroupAddWithChoice>();
        Add<ChangeModifierAdd>();
        Add<ChangeModifierAddIfUnique>();

        return registry;

        // The new() constraint is why every class listed with Add needs a public parameterless
        // constructor. AddAs asks that only of the class it builds, and the callback makes a
        // separate instance each time it is called.
        void Add<T>() where T : ResourceChange, new() => AddAs<T, T>();

        // The sender has drawn or settled the change already: what arrives is the plain kind, with the same members.
        void AddAs<TSent, TBuilt>() where TSent : ResourceChange where TBuilt : ResourceChange, new() =>
            registry.Add(Crypto.DumbHash(typeof(TSent)), () => new TBuilt());
    }
}
