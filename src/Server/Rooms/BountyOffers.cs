namespace Ostrevan.Server.Rooms;

/// <summary>Draws the bounties that a player can choose from. No two are of one kind, nor of the kind of one that the player has.</summary>
static class BountyOffers
{
    const string Context = Member.TASK_CONTEXT_DAILY_BOUNTIES;

    /// <summary>All that a new day brings.</summary>
    public static IEnumerable<ResourceChange> BeginDay(Member member, RNGoddess random)
    {
        List<string> known = [.. TakenBy(member)];
        ResourceChange[] offers =
        [
            new ChangeIntSet("Count", ResourceCache.MaxDailyBountyChoicesPerSlot),
            .. Enumerable.Range(0, ResourceCache.MaxDailyBountyChoicesPerSlot).Select(choice =>
            {
                known.Add(Draw(member, known, random));
                return new ChangeStringSet($"TaskId{choice}", known[^1]);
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
        string[] known = [.. TakenBy(member), .. Enumerable.Range(0, offers.Count).Select(offers.GetTaskId)];
        return new ChangeNavigate(offers.ResourceId, new ChangeStringSet($"TaskId{choice}", Draw(member, known, random)));
    }

    static IEnumerable<string> TakenBy(Member member) => member.ActiveGoals.GetValueOrDefault(Context)?.Select(task => task.TaskId) ?? [];

    static string Draw(Member member, IReadOnlyCollection<string> known, RNGoddess random)
    {
        var level = member.GetHighestHeroLevel(forceCalculate: true);
        var track = TaskDataManager.GetTasks(GameVariables.Inst.DailyBountyTaskTrackChances.GetRandomEntryData(random))!.Where(task =>
            IsWithinReach(task.Data, level)).ToArray();
        var others = track.Where(task => !known.Any(id => KindOf(id) == KindOf(task.Data.Id!))).ToArray();
        return (others.Length > 0 ? others : track).GetRandomEntryData(random).Id!;
    }

    /// <summary>Nobody is sent after those whom they have not met yet.</summary>
    static bool IsWithinReach(TaskData task, int level) =>
        task.Requirements?.TryGetValue(TaskData.REQUIREMENT_LEVEL, out var required) != true || required!.Int <= level;

    /// <summary>The same in bronze, silver and gold.</summary>
    static string KindOf(string taskId) => taskId[(taskId.LastIndexOf('_') + 1)..];
}
