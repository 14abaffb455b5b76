namespace Ostrevan.Server.Rooms;

/// <summary>The slots that players fill with bounties of their choice.</summary>
/// <param name="change">Makes changes on the account.</param>
/// <param name="describeRoom">What the room tells then.</param>
sealed class DailyBounties(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change, Func<TavernRoomInfo> describeRoom)
{
    const string Context = Member.TASK_CONTEXT_DAILY_BOUNTIES;

    GameServer Server => session.Server;
    Member Member => session.Member!;

    public (ChangeSet, TavernRoomInfo) Take((int Slot, int Choice, string Task, int Tokens, int Gems) request)
    {
        var (slot, choice, expected, _, shownGems) = request;
        if (slot < 0 || slot >= GameVariables.Inst.MaxActiveDailyBounties) throw new RefusedException("[ERROR]");
        if (Member.GetAvailableTasksInContext(Context) is not { } offers || choice < 0 || choice >= offers.Count
            || offers.GetTaskId(choice) != expected)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var old = Member.GetDailyBounty(slot);
        var id = Server.Accounts.IdsOf(Member).Next();
        return Answer(
        [
            .. FindPrice(old, shownGems), .. TakeOut(old), NewTask.Begin(id, expected, Context),
            new ChangeLongSet(ResourceCache.DailyBountyResourceName(slot), id), BountyOffers.Replace(Member, offers, choice, Server.Random),
        ]);
    }

    /// <summary>Giving a bounty up for another one costs gems, and so does one more than a day allows.</summary>
    IEnumerable<ResourceChange> FindPrice(TaskResource? old, int shownGems)
    {
        if (old is not { Completed: false } && Member.BountyTokens > 0)
            return GameVariables.Inst.DailyBountyCost.Select(cost => cost.Clone());
        var prices = GameVariables.Inst.DailyBountyResetResourceChangeCosts;
        var count = Member.DailyBountyPurchaseCount;
        var place = Math.Min(count, prices.Length - 1);
        // Nobody pays another price than they were shown, nor gems in place of a token.
        if (shownGems != GameVariables.Inst.DailyBountyResetGemCosts[place])
            throw new RefusedException(shownGems == 0 ? "[CANNOT_AFFORD]" : "[ERROR_OUT_OF_DATE]");
        return [prices[place].Clone(), new ChangeIntSet("DailyBountyPurchaseCount", count + 1)];
    }

    /// <summary>What it has earned is not lost with it.</summary>
    IEnumerable<ResourceChange> TakeOut(TaskResource? bounty) =>
        bounty == null ? [] : [.. bounty.IsReadyToCollect ? Pay(bounty) : [], new ChangeObjectRemove("Task", bounty.ResourceId)];

    /// <summary>The same one may have been paid before, and keep its slot.</summary>
    public (ChangeSet, TavernRoomInfo) GiveUp(string task)
    {
        var bounty = Member.ActiveGoals.GetValueOrDefault(Context)?.Find(bounty => bounty.TaskId == task && !bounty.Completed)
            ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var slot = Enumerable.Range(0, GameVariables.Inst.MaxActiveDailyBounties).First(slot => Member.GetDailyBounty(slot) == bounty);
        return Answer([.. TakeOut(bounty), new ChangeLongSet(ResourceCache.DailyBountyResourceName(slot), 0)]);
    }

    /// <summary>Those that are paid keep their slots until others take them.</summary>
    public (ChangeSet, TavernRoomInfo) GiveRewards()
    {
        var done = Member.ActiveGoals.GetValueOrDefault(Context)?.Where(task => task.IsReadyToCollect).ToArray() ?? [];
        if (done.Length == 0) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return Answer(
            [.. Pay(done), .. done.Select(task =>
                new ChangeNavigate(task.ResourceId, new ChangeIntFlagAdd("ProgressFlags", TaskResource.ProgressFlag_Collected)))]);
    }

    /// <summary>The player's kingdom has its part in it.</summary>
    List<ResourceChange> Pay(params TaskResource[] done)
    {
        new KingdomCrests(Server).Earn(Member, KingdomCrests.PerBounty * done.Length);
        List<ResourceChange> rewards = [];
        ResourceUtility.AddOrConsolidateRange(
            rewards, done.SelectMany(bounty => Server.Recipes.ChangesOf(bounty.GetTaskData()?.RewardRecipeId)));
        return rewards;
    }

    (ChangeSet, TavernRoomInfo) Answer(IEnumerable<ResourceChange> changes) => (change(changes), describeRoom());
}
