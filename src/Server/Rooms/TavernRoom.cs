namespace Ostrevan.Server.Rooms;

/// <summary>The player's citadel. So far its followers only tell their quests and give out bounties.</summary>
public sealed class TavernRoom : GameRoom
{
    public TavernRoom(Session session) : base(session)
    {
        var quests = new SideQuests(session, changes => Change(changes), () => Information);
        Accept(Requests.EndSideQuestTalk, quests.EndTalk);
        Accept(Requests.StartSideQuestBattle, quests.StartBattle);
        Accept(Requests.CollectSideQuestRewards, quests.GiveRewards);
        var bounties = new DailyBounties(session, changes => Change(changes), () => Information);
        Accept(Requests.TakeBounty, bounties.Take);
        Accept(Requests.GiveUpBounty, bounties.GiveUp);
        Accept(Requests.CollectBounties, _ => bounties.GiveRewards());
    }

    public override RoomType RoomType => RoomType.Tavern;

    public override Blob CreateRefreshData() =>
        Blob.Of(Information, DescribeGoals(Server.Recipes), new Dictionary<string, ResourceRecipe>());

    /// <summary>What the tasks told of here are worth.</summary>
    static Dictionary<string, ResourceRecipe> DescribeGoals(Recipes recipes) => recipes.Of(
        from track in TaskDataManager.Inst!.TaskTrackData!
        where TaskDataManager.IsGoalsTask(track.Key) || track.Key == "Achievements"
            || GameVariables.Inst.TaskGroupToBountyTier.ContainsKey(track.Key)
        from task in track.Value
        select task.Data.RewardRecipeId);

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
}
