namespace Ostrevan.Server.Rooms;

/// <summary>The ways into a battle, for the rooms that offer them.</summary>
public sealed class BattleStarts(Session session)
{
    public IEnumerable<(string Name, Func<Blob, Blob> Start)> Answers =>
    [
        ("Anchor_RealtimeInstanceStart", StartStory),
        ("Quests_StartStory", StartStory),
        ("Quests_DungeonInstanceStart", StartDungeon),
        ("Quests_StartSkirmish", StartSkirmish),
        ("Quest_HuntInstanceStart", StartHunt),
        ("Quests_ChallengeInstanceStart", StartChallenge),
    ];

    Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    /// <summary>Makes the battle and the room for it.</summary>
    /// <param name="level">The row of enemy levels to play against.</param>
    public static BattleRoom Begin(Session session, BattleData battle, GearScoreData level, BattlePlan plan)
    {
        var (member, hero) = (session.Member!, session.Member!.GetActiveHero()!);
        return Begin(session, battle, level, plan, hero.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true), hero.Name);
    }

    /// <summary>Somebody else fights it for the player, who has no hero yet.</summary>
    public static BattleRoom BeginPrologue(Session session, BattleData battle) =>
        Begin(session, battle, battle.GetGearScore(HubOffers.StoryDifficulty), new BattlePlan(), PrologueHero.Create(), "[TUTORIAL_HERO_NAME]");

    static BattleRoom Begin(Session session, BattleData battle, GearScoreData level, BattlePlan plan, CharacterDataProgress hero, string name)
    {
        var (server, member) = (session.Server, session.Member!);
        var host = new BattleHost(battle, level, server.Content, (uint)server.Random.Range(1, int.MaxValue)) { AsksPlayer = true };
        if (battle.BattleType != BattleData.Type.Tutorial) VictoryRewards.DrawChest(host.Notes, battle, plan, server.Random);
        host.Join(member.MemberId, name, hero, member.GetPlatformGameplayType());
        var running = new RunningBattle(member.MemberId, plan, host);
        server.Battles.Begin(running);
        return new BattleRoom(session, running);
    }

    /// <summary>Only the next step can be fought. Without a record it is the story's.</summary>
    Blob StartStory(Blob request)
    {
        var battleId = request.UnpackInt();
        var recordId = request.GetOffset() < request.GetSize()
            ? request.UnpackObject<QuestProgressResource>().ResourceId : Hero.StoryQuestProgress?.ResourceId;
        var quest = Hero.QuestProgress.Find(quest => quest.ResourceId == recordId);
        if (quest?.GetNextStepId() != battleId) throw new RefusedException("[ERROR]");
        var battle = Get(battleId);
        return Start(battle, battle.GetGearScore(HubOffers.StoryDifficulty), new BattlePlan { Mode = BattleMode.Story, ProgressId = quest.ResourceId });
    }

    /// <summary>The answer must hold changes, also none.</summary>
    Blob StartDungeon(Blob request)
    {
        var (chapterId, battleId, difficulty) = (request.UnpackInt(), request.UnpackInt(), ReadDifficulty(request, Member));
        if (!Member.HasUnlockedDungeonByChapterId(chapterId) || DataManager<ChapterQuestData>.Get(chapterId)?.GetDungeonId() != battleId)
            throw new RefusedException("[ERROR]");
        Start(Get(battleId), BattleData.Type.Dungeon, chapterId, difficulty);
        return Blob.Of(new ChangeSet(Member.GetDate()));
    }

    Blob StartSkirmish(Blob request)
    {
        var (chapterId, difficulty) = (request.UnpackInt(), ReadDifficulty(request, Member));
        var battleId = Member.GetSkirmishBattleId(chapterId);
        if (battleId <= 0) throw new RefusedException("[ERROR]");
        return Start(Get(battleId), BattleData.Type.Skirmish, chapterId, difficulty);
    }

    Blob StartHunt(Blob request)
    {
        var (huntId, battleId) = (request.UnpackInt(), request.UnpackInt());
        if (Hero.ActiveHuntProgress is not { } hunt || hunt.HuntId != huntId || hunt.GetBattleId() != battleId) throw new RefusedException("[ERROR]");
        var level = GearScoreDataManager.GetDataByLevel(hunt.GetHuntLevel());
        var battle = new BattleData(Get(battleId)) { PlayerFacingLevel = level.Level };
        return Start(battle, level, new BattlePlan { Mode = BattleMode.Hunt, ProgressId = hunt.ResourceId });
    }

    Blob StartChallenge(Blob request)
    {
        var challenge = Member.GetDailyBattle(request.UnpackInt(), (BattleData.Type)request.UnpackInt());
        if (challenge?.IsValid() != true || challenge.State != DailyBattleState.Available) throw new RefusedException("[ERROR]");
        var level = GearScoreDataManager.GetDataByLevel(challenge.BattleLevel);
        var battle = new BattleData(Get(challenge.BattleId)) { BattleType = challenge.BattleType, PlayerFacingLevel = level.Level };
        return Start(battle, level, new BattlePlan { Mode = BattleMode.Challenge, ProgressId = challenge.ResourceId });
    }

    static BattleData Get(int battleId) => DataManager<BattleData>.Get(battleId) ?? throw new RefusedException("[ERROR]");

    public static int ReadDifficulty(Blob request, Member member)
    {
        var difficulty = request.UnpackInt();
        return difficulty >= 0 && difficulty < GameVariables.Inst.MaxDifficulties && member.IsDifficultyUnlockedForHero(difficulty, member.GetActiveHero()!.Level)
            ? difficulty : throw new RefusedException("[ERROR]");
    }

    Blob Start(BattleData battle, BattleData.Type type, int chapterId, int difficulty)
    {
        var level = battle.GetGearScoreDataForBattle(difficulty, Hero.Level);
        var copy = new BattleData(battle) { BattleType = type, PlayerFacingLevel = level.Level };
        return Start(copy, level, new BattlePlan { ChapterQuestId = chapterId, Difficulty = difficulty });
    }

    Blob Start(BattleData battle, GearScoreData level, BattlePlan plan)
    {
        session.MoveTo(Begin(session, battle, level, plan));
        return new Blob();
    }
}
