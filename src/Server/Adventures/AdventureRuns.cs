namespace Ostrevan.Server.Adventures;

/// <summary>Begins and ends the runs through an adventure.</summary>
sealed class AdventureRuns(PlayedAdventure adventure, Recipes recipes)
{
    Member Member => adventure.Member;
    AdventureEventData Data => adventure.Data;

    /// <param name="slot">The place of the difficulty among those of the event.</param>
    /// <param name="overwrites">Gives up a run that has not come to its end.</param>
    public ResourceChange[] Begin(int slot, bool overwrites)
    {
        var hero = Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");
        var difficulty = FindDifficulty(slot);
        adventure.RequireOpen();
        if (!adventure.Map.HeroCanAccess(hero)) throw new RefusedException("[ERROR]");
        if (adventure.Run is not { } run)
            return [.. Leave(), AdventureEventProgressResource.Create(
                adventure.Map, Data.Id, hero.ResourceId, difficulty, Data.StartEventEnergy, Data.MaxEventEnergy, Data.EndDate, active: true,
                rewardCollected: false, unlimitedEnergy: !Data.IsEnergyBasedEvent, permanentModifiers: null)];
        if (run.Completed ? !run.RewardCollected || !Data.Repeatable : !overwrites) throw new RefusedException("[ERROR]");
        return [.. Leave(), .. BeginAnew(run, hero, difficulty), new ChangeNavigate(run.ResourceId, new ChangeIntSet("Active", 1))];
    }

    /// <summary>What energy is left stays.</summary>
    ResourceChange[] BeginAnew(AdventureEventProgressResource run, HeroResource hero, int difficulty) =>
    [
        run.ResetProgress(Data, adventure.Map, startingNode: -1, retainEnergy: true),
        .. AdventureTrade.CountEnergy(Data, run, isNewDay: false), new ChangeNavigate(run.ResourceId,
        [
            new ChangeIntSet("Difficulty", difficulty), new ChangeLongSet("ActiveHeroId", hero.ResourceId),
            new ChangeIntSet("RewardCollected", 0), new ChangeIntSet("ChapterHighestUnlocked", 0),
            .. adventure.Map.PersistentHealth ? [Heal] : Array.Empty<ResourceChange>(),
        ]),
    ];

    /// <summary>Another hero goes on. But nobody lies down for somebody else, nor gets up by that: then the road begins anew.</summary>
    public ResourceChange[] HandOver(AdventureEventProgressResource run, HeroResource next) =>
        run.IsHeroDown ? BeginAnew(run, next, run.Difficulty)
            : [new ChangeNavigate(run.ResourceId, new ChangeLongSet("ActiveHeroId", next.ResourceId))];

    /// <summary>Merchants deal with one run at a time.</summary>
    public IEnumerable<ResourceChange> Leave() =>
        from other in Member.AdventureEvents
        where other.Active && other != adventure.Run
        select new ChangeNavigate(other.ResourceId, new ChangeIntSet("Active", 0));

    /// <summary>It can only become easier. What is left of an older run at that difficulty would be taken for this one.</summary>
    public ResourceChange[] Ease(int slot)
    {
        var run = adventure.RequireRun();
        var difficulty = FindDifficulty(slot);
        if (run.Completed || difficulty >= run.Difficulty) throw new RefusedException("[ERROR]");
        return
        [
            .. Member.GetAllAdventureEventProgressResources(Data.Id).Where(other => other != run && other.Difficulty == difficulty)
                .Select(other => new ChangeObjectRemove(other)),
            new ChangeNavigate(run.ResourceId, new ChangeIntSet("Difficulty", difficulty)),
        ];
    }

    public ResourceChange[] Revive()
    {
        var run = adventure.RequireRun();
        if (run.RemainingLife != 0) throw new RefusedException("[ERROR]");
        return [.. Till.Charge(Member, [GameVariables.Inst.Adventure.GemReviveCostResourceChange]),
            new ChangeNavigate(run.ResourceId, Heal)];
    }

    /// <param name="difficulty">As the run has it.</param>
    public ResourceChange[] CollectRewards(int difficulty)
    {
        var run = adventure.RequireRun();
        if (difficulty != run.Difficulty || !IsOwed(run)) throw new RefusedException("[ERROR]");
        return [.. FindRewards(Data, run, recipes), NotePaid(run)];
    }

    public static bool IsOwed(AdventureEventProgressResource run) => run.Completed && !run.RewardCollected;

    public static ResourceChange[] FindRewards(AdventureEventData data, AdventureEventProgressResource run, Recipes recipes) =>
        run.LeaveOutCollectedGems(
            recipes.ChangesOf(data.RewardsPerDifficulty?.ElementAtOrDefault(data.GetDifficultyArrayIndexFromDifficulty(run.Difficulty))),
            run.Difficulty);

    /// <summary>Whoever is paid has come to the end, and finds nothing more.</summary>
    public static ChangeNavigate NotePaid(AdventureEventProgressResource run) => new(
        run.ResourceId, new ChangeIntSet("Completed", 1), new ChangeIntSet("RewardCollected", 1),
        new ChangeBitArrayFlagAdd("CollectedFlags", run.Difficulty));

    static ChangeIntSet Heal => new("RemainingLife", Ostrevan.Adventure.AdventureData.PERSISTANT_LIFE_UNSET);

    int FindDifficulty(int slot) =>
        Data.DifficultyNameIndex.TryGet(slot, out var difficulty) ? difficulty : throw new RefusedException("[ERROR]");
}
