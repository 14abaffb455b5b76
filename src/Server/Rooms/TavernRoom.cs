namespace Ostrevan.Server.Rooms;

/// <summary>The player's citadel, where followers work, trade and tell their quests.</summary>
public sealed class TavernRoom : GameRoom
{
    public TavernRoom(Session session) : base(session)
    {
        AcceptStory();
        AcceptWork();
        AcceptReforging();
        AcceptGrowth();
        AcceptMissions();
    }

    public override RoomType RoomType => RoomType.Tavern;

    public override Blob CreateRefreshData() => Blob.Of(Information, DescribeGoals(Server.Recipes), Server.Recipes.Of(FollowerRecipes));

    /// <summary>What the tasks told of here are worth.</summary>
    static Dictionary<string, ResourceRecipe> DescribeGoals(Recipes recipes) => recipes.Of(
        from context in Goals.Contexts.Concat(GameVariables.Inst.TaskGroupToBountyTier.Keys)
        from task in TaskDataManager.GetTasks(context) ?? []
        select task.Data.RewardRecipeId);

    /// <summary>What followers sell, or let the player choose from.</summary>
    internal static IEnumerable<string> FollowerRecipes =>
    [
        .. GameVariables.Inst.FollowerRecipeIds.Values.SelectMany(ids => ids),
        .. GameVariables.Inst.HunterRecipeLevelRequirements.Select(recipe => recipe.RecipeName),
    ];

    TavernRoomInfo Information
    {
        get
        {
            var quests = new StoryOffers(Server.Recipes, Member, ofFollowers: true);
            return new TavernRoomInfo
            {
                CurrentSideQuestRewards = quests.Rewards, CurrentFirstTimeClearSideQuestRewards = quests.FirstTimeRewards,
            };
        }
    }

    (ChangeSet, TavernRoomInfo) Answer(IEnumerable<ResourceChange> changes) => (Change(changes), Information);

    // Side quests and bounties.

    void AcceptStory()
    {
        var quests = new SideQuests(Session, Change, () => Information);
        Accept(Requests.EndSideQuestTalk, quests.EndTalk);
        Accept(Requests.StartSideQuestBattle, quests.StartBattle);
        Accept(Requests.CollectSideQuestRewards, quests.GiveRewards);
        var bounties = new DailyBounties(Session, Change, () => Information);
        Accept(Requests.TakeBounty, bounties.Take);
        Accept(Requests.GiveUpBounty, bounties.GiveUp);
        Accept(Requests.CollectBounties, _ => bounties.GiveRewards());
    }

    // The followers at work.

    void AcceptWork()
    {
        Accept(Requests.RefreshCitadel, () => Answer([]));
        Accept(Requests.Craft, follower => Answer(new Workshop(Session).Begin(follower)));
        Accept(Requests.CraftRecipe, wanted => Answer(new Workshop(Session).Make(wanted)));
        Accept(Requests.CraftSlots, packs => Answer(new Workshop(Session).ExtendVaults(packs)));
        Accept(Requests.SpeedUpFollower, follower => Answer(new Collecting(Session).SpeedUp(follower)));
        Accept(Requests.CollectFromFollower, follower => Answer(new Collecting(Session).From(follower)));
        Accept(Requests.CollectFromFollowers, followers => Answer(new Collecting(Session).FromAll(followers)));
        Accept(Requests.Trade, wanted => Answer(new RelicTrade(Session).Make(wanted)));
        Accept(Requests.BuyFromFollower, wanted => Answer(new GiftShop(Session).Buy(wanted)));
    }

    void AcceptReforging()
    {
        var reforging = new Reforging(Session, Change);
        Accept(Requests.ReforgeAttributes, reforging.DrawAttributes);
        Accept(Requests.ReforgeElement, reforging.DrawElement);
        Accept(Requests.SelectElement, reforging.SelectElement);
        Accept(Requests.ConfirmAttributes, reforging.ChooseAttributes);
        Accept(Requests.ConfirmElement, reforging.ChooseElement);
    }

    // What becomes of them and of the citadel.

    void AcceptGrowth()
    {
        Accept(Requests.SeeFollower, request =>
            Answer([Member.FindFollower(request.Follower).With(new ChangeIntFlagAdd("Flags", (int)FollowerFlags.Seen))]));
        Accept(Requests.UpgradeFollower, wanted => Answer(new Growth(Session).Upgrade(wanted)));
        Accept(Requests.LevelUpCitadel, wanted => Answer(new CitadelLevels(Session).LevelUp(wanted)));
        Accept(Requests.ResetCitadel, () => Answer(new CitadelLevels(Session).Reset()));
        Accept(Requests.CollectGoal, goal => Answer(new Goals(Member, Server.Recipes).Collect(goal)));
    }

    void AcceptMissions()
    {
        Accept(Requests.StartMinionMission, crew => Change(new Expeditions(Session).Begin(crew)));
        Accept(Requests.CollectMinionMission, mission => Change(new Expeditions(Session).Collect(mission)));
        Accept(Requests.SkipMinionMission, mission => Change(new Expeditions(Session).Skip(mission)));
    }
}
