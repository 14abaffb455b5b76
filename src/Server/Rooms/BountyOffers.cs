namespace Ostrevan.Server.Rooms;

/// <summary>Draws the bounties that a player can choose from. No two are of one kind, nor of the kind of one that the player has, as
/// long as there are others.</summary>
static class BountyOffers
{
    const string Context = Member.TASK_CONTEXT_DAILY_BOUNTIES;

    /// <summary>All that a new day brings.</summary>
    public static IEnumerable<ResourceChange> BeginDay(Member member, RNGoddess random)
    {
        List<string> offered = [];
        ResourceChange[] offers =
        [
            new ChangeIntSet("Count", ResourceCache.MaxDailyBountyChoicesPerSlot),
            .. Enumerable.Range(0, ResourceCache.MaxDailyBountyChoicesPerSlot).Select(choice =>
            {
                offered.Add(Draw(member, offered, random));
                return new ChangeStringSet($"TaskId{choice}", offered[^1]);
            }),
        ];
        return
        [
            new ChangeIntSetIfGreater("BountyToken", GameVariables.Inst.DailyBountyTokens), new ChangeIntSet("DailyBountyPurchaseCount", 0),
            member.GetAvailableTasksInContext(Context) is { } group
                ? new ChangeNavigate(group.ResourceId, offers)
                : new ChangeObjectAdd("TaskIdGroup", [new ChangeStringSet("Context", Context), .. offers]),
        ];
    }

    /// <summary>Puts another bounty in the place of one that the player takes.</summary>
    public static ResourceChange Replace(Member member, TaskIdGroupResource offers, int choice, RNGoddess random)
    {
        string[] offered = [.. Enumerable.Range(0, offers.Count).Select(offers.GetTaskId)];
        return new ChangeNavigate(offers.ResourceId, new ChangeStringSet($"TaskId{choice}", Draw(member, offered, random)));
    }

    static string Draw(Member member, IReadOnlyCollection<string> offered, RNGoddess random)
    {
        var level = member.GetHighestHeroLevel(forceCalculate: true);
        var track = TaskDataManager.GetTasks(GameVariables.Inst.DailyBountyTaskTrackChances.GetRandomEntryData(random))!.Where(task =>
            IsWithinReach(task.Data, member, level)).ToArray();
        return track.GroupBy(task => FindLike(KindOf(task.Data.Id!), member, offered)).MinBy(tasks => tasks.Key)!
            .ToArray().GetRandomEntryData(random).Id!;
    }

    /// <summary>Where the player has the kind already, the worst first. Beginners know so few that what they were paid for has to come
    /// again before anything is there twice.</summary>
    static (bool IsOffered, bool IsRunning, bool IsPaid) FindLike(string kind, Member member, IEnumerable<string> offered)
    {
        var taken = member.ActiveGoals.GetValueOrDefault(Context)?.FindAll(task => KindOf(task.TaskId) == kind) ?? [];
        return (offered.Any(id => KindOf(id) == kind), taken.Exists(task => !task.Collected), taken.Exists(task => task.Collected));
    }

    /// <summary>Nobody is sent after those whom they have not met yet. Whatever asks for no level is there from the first battle on.
    /// </summary>
    static bool IsWithinReach(TaskData task, Member member, int level) =>
        task.Requirements?.TryGetValue(TaskData.REQUIREMENT_LEVEL, out var required) != true
            || required!.Int <= level && HasMet(member, task.Conditions?.GetValueOrDefault(TaskData.CONDITION_ENEMY_TYPE)?.String);

    /// <summary>A hero can come to any level without going on in the story.</summary>
    /// <param name="kind">None for whoever it is.</param>
    static bool HasMet(Member member, string? kind) => kind == null
        || DataManager<CharacterData>.Inst!.AllData!.Any(enemy => enemy.HasTypeTag(kind) && member.HasDefeatedEnemy(enemy.Id));

    /// <summary>The same in bronze, silver and gold.</summary>
    static string KindOf(string taskId) => taskId[(taskId.LastIndexOf('_') + 1)..];
}
