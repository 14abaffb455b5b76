namespace Ostrevan.Server.Passes;

/// <summary>Pays for the levels of a quest pass that are reached, each reward once.</summary>
sealed class PassRewards(BattlePassResource pass, Recipes recipes)
{
    readonly record struct Reward(int Level, bool IsPremium, bool IsDoubled)
    {
        public string CollectedFlags => $"CollectedFlags{(IsPremium ? "Premium" : "")}{(IsDoubled ? "Doubled" : "")}";
    }

    public static string NameOf(int level, bool isPremium) => $"questpass_{(isPremium ? "premium" : "free")}_{level + 1:00}";

    /// <exception cref="RefusedException">Nothing is due.</exception>
    public IEnumerable<ResourceChange> CollectAll() => Collect(FindDue());

    /// <inheritdoc cref="CollectAll"/>
    public IEnumerable<ResourceChange> Collect(int level, bool isPremium) =>
        Collect(FindDue().Where(reward => reward.Level == level && reward.IsPremium == isPremium));

    /// <summary>What was earned and not taken.</summary>
    public List<ResourceChange> FindOwed() => Sum(FindDue());

    IEnumerable<ResourceChange> Collect(IEnumerable<Reward> wanted)
    {
        if (wanted.ToArray() is not { Length: > 0 } due) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return [.. Sum(due), Note(due)];
    }

    /// <summary>What is owed has been paid.</summary>
    public ResourceChange NoteOwed() => Note(FindDue());

    ChangeNavigate Note(IEnumerable<Reward> due) =>
        new(pass.ResourceId, [.. due.Select(reward => new ChangeBitArrayFlagAdd(reward.CollectedFlags, reward.Level))]);

    List<ResourceChange> Sum(IEnumerable<Reward> due)
    {
        List<ResourceChange> sum = [];
        foreach (var reward in due) ResourceUtility.AddOrConsolidateRange(sum, recipes.ChangesOf(NameOf(reward.Level, reward.IsPremium)));
        return sum;
    }

    IEnumerable<Reward> FindDue() =>
        from level in Enumerable.Range(0, pass.GetCurrentLevel())
        from isPremium in Upwards(pass.BattlePassType >= BattlePassType.Premium)
        from isDoubled in Upwards(pass.GivesTwice)
        where !pass.AreRewardsCollected(level, isPremium, isDoubled)
        select new Reward(level, isPremium, isDoubled);

    static bool[] Upwards(bool hasMore) => hasMore ? [false, true] : [false];
}
