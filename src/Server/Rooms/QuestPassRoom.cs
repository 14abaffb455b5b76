namespace Ostrevan.Server.Rooms;

/// <summary>The quest pass: tasks bring horns, horns bring levels, and each level has something to give.</summary>
public sealed class QuestPassRoom : GameRoom
{
    public QuestPassRoom(Session session) : base(session)
    {
        if (!Member.HasUnlockedQuestPass()) throw new RefusedException("[ERROR]");
        // It may have opened to the player just now, in a battle.
        if (FindTurns() is { Changes.Count: > 0 } turns) session.Push(session.Room!, Requests.AccountChanged, turns);
        Accept(Requests.RefreshQuestPass, () => (FindTurns(), Describe()));
        Accept(Requests.CollectAllPassRewards, id => Change(RewardsOf(id).CollectAll()));
        Accept(Requests.CollectPassReward, request =>
            Change(RewardsOf(request.Pass).Collect(request.Level, request.IsPremium)));
        Accept(Requests.UnlockPassLevel, request => Change(UnlockLevel(Find(request.Pass), request.Level)));
        Accept(Requests.UpgradePass, request => Change(Upgrade(Find(request.Pass), request.Type, request.NewType)));
    }

    public override RoomType RoomType => RoomType.QuestPass;

    public override Blob CreateRefreshData() => Blob.Of(Describe());

    QuestPassRoomInfo Describe() => new()
    {
        FreeRewardTrack = DescribeTrack(isPremium: false), PremiumRewardTrack = DescribeTrack(isPremium: true),
        QuestPassTasksData = PassTasks.Describe(Member, Server.Recipes),
    };

    ResourceRecipe[] DescribeTrack(bool isPremium) =>
        [.. Enumerable.Range(0, GameVariables.Inst.MaxBattlePassLevel)
            .Select(level => Server.Recipes.ByName[PassRewards.NameOf(level, isPremium)])];

    /// <summary>Only the hub begins a new day.</summary>
    ChangeSet FindTurns()
    {
        var today = Member.LastResetDate;
        return Change(new QuestPassTurns(Server, Member, new Arrival(today, today, Member.GetDate())).Find());
    }

    /// <summary>The one that the player sees, until the next visit to the hub.</summary>
    BattlePassResource Find(long id) =>
        Member.GetBattlePass(Member.LastResetDate) is { } pass && pass.ResourceId == id
            ? pass : throw new RefusedException("[ERROR_OUT_OF_DATE]");

    PassRewards RewardsOf(long id) => new(Find(id), Server.Recipes);

    /// <param name="level">Pressed twice, the button must not sell two.</param>
    static ResourceChange[] UnlockLevel(BattlePassResource pass, int level)
    {
        if (level != pass.GetCurrentLevel() || level >= GameVariables.Inst.MaxBattlePassLevel)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var gems = GameVariables.Inst.CalculateNextLevelUnlockGemCost(pass, out var horns);
        return [new ChangeIntRemove("Gem", -gems), new ChangeNavigate(pass.ResourceId, new ChangeIntAdd("Horns", horns))];
    }

    ResourceChange[] Upgrade(BattlePassResource pass, int type, int newType)
    {
        if ((int)pass.BattlePassType != type || newType > (int)BattlePassType.PremiumPlus
            || GameVariables.Inst.GetBattlePassUpgradeCost(pass, newType, out _) is not { } price)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return [.. CrownDistribution.DistributeCrownExpenses(Member, price),
            new ChangeNavigate(pass.ResourceId, new ChangeIntSet("BattlePassType", newType))];
    }
}
