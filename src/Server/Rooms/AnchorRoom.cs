namespace Ostrevan.Server.Rooms;

/// <summary>The home hub.</summary>
public sealed partial class AnchorRoom : GameRoom
{
    public AnchorRoom(Session session) : base(session)
    {
        Accept("Anchor_ConversationCompleted", CompleteConversation);
        Accept("Anchor_AcceptQuestReward", GiveQuestRewards);
        Accept("Anchor_RealtimeInstanceStart", StartBattle);
        AcceptGifts();
    }

    public override RoomType RoomType => RoomType.Anchor;

    public override Blob? CreateJoinData() =>
        new HubArrival(Server, Member).FindChanges() is { Length: > 0 } changes ? Apply(changes) : null;

    public override Blob CreateRefreshData() => Blob.Of(Offers);

    AnchorRoomInfo Offers => new HubOffers(Server.Recipes, Member).Create();

    /// <summary>The story goes on when the talk is its next step; others may be held again.</summary>
    Blob CompleteConversation(Blob request)
    {
        var claimedQuest = request.UnpackObject<QuestProgressResource>();
        var (claimed, dialogueId) = (request.UnpackObject<ResourceChange>(), request.UnpackInt());
        var quest = FindQuest(claimedQuest.ResourceId);
        quest.GetNextProgress(out var questId, out var progressFlags);
        if (FindStep(questId, progressFlags) != dialogueId) throw new RefusedException("[ERROR]");
        var standings = Conversations.TakeStandings(Server.Content, dialogueId, claimed).ToArray();
        return Apply([.. standings, Move(quest, questId, progressFlags)]);
    }

    /// <summary>Only the story's next step can be fought.</summary>
    Blob StartBattle(Blob request)
    {
        var (battleId, quest) = (request.UnpackInt(), FindQuest(request.UnpackObject<QuestProgressResource>().ResourceId));
        quest.GetNextProgress(out var questId, out var progressFlags);
        if (FindStep(questId, progressFlags) != battleId || DataManager<BattleData>.Get(battleId) is not { } battle) throw new RefusedException("[ERROR]");
        Session.MoveTo(new StoryBattleRoom(Session, battle, quest));
        return new Blob();
    }

    Blob GiveQuestRewards(Blob request)
    {
        var (quest, expectedQuestId) = (FindQuest(request.UnpackLong()), request.UnpackInt());
        quest.GetNextProgress(out var questId, out var progressFlags);
        var part = DataManager<ChapterQuestData>.Get(quest.QuestId)?.GetPart(quest.PartIndex);
        if (quest.QuestId != expectedQuestId || quest.ProgressFlags == QuestData.InvalidProgress || part?.CanCollectRewards(quest.StepIndex) != true)
            throw new RefusedException("[ERROR]");
        var rewards = Change(
        [
            .. Server.Recipes.ChangesOf(part.GetRewardRecipeId(HubOffers.StoryDifficulty)),
            .. Server.Recipes.ChangesOf(part.GetFirstClearRewards(HubOffers.StoryDifficulty)),
            Move(quest, questId, progressFlags),
        ]);
        return Blob.Of(rewards, Offers, new ChangeSet(Member.GetDate()));
    }

    QuestProgressResource FindQuest(long resourceId) =>
        Hero.QuestProgress.Find(quest => quest.ResourceId == resourceId) ?? throw new RefusedException("[ERROR]");

    ChangeNavigate Move(QuestProgressResource quest, int questId, int progressFlags) =>
        new(Hero.ResourceId, quest.Update(questId, progressFlags, null));

    /// <summary>-1 where rewards are next.</summary>
    static int FindStep(int questId, int progressFlags)
    {
        var steps = DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags))?.Steps ?? [];
        var step = QuestData.GetStepIndexByFlag(progressFlags);
        return step < steps.Length ? steps[step] : -1;
    }
}
