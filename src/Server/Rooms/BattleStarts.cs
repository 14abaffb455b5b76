namespace Ostrevan.Server.Rooms;

/// <summary>The ways into a battle, for the rooms that offer them.</summary>
public sealed class BattleStarts(Session session)
{
    public void AnswerIn(ServerRoom room)
    {
        room.Accept(Requests.StartStoryBattle, request => StartStory(request.Battle, request.Quest.Value));
        room.Accept(Requests.StartStoryBattleFromQuests, request => StartStory(request.Battle, request.Quest.Value));
        room.Accept(Requests.StartBattle, id =>
            Start(Get(id), Get(id).GetGearScore(HubOffers.StoryDifficulty), new BattlePlan()));
        room.Accept(Requests.StartDungeon, request =>
            StartDungeon(request.Chapter, request.Battle, CheckDifficulty(request.Difficulty, Member)));
        room.Accept(Requests.StartSkirmish, request => StartSkirmish(request.Chapter, CheckDifficulty(request.Difficulty, Member)));
        room.Accept(Requests.StartHuntBattle, request => StartHunt(request.Hunt, request.Battle));
        room.Accept(Requests.StartChallenge, request => StartChallenge(request.Slot, request.Type));
    }

    Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    /// <summary>Makes the battle and the room for it.</summary>
    /// <param name="level">The row of enemy levels to play against.</param>
    /// <param name="enemyLife">0 for the usual life.</param>
    public static BattleRoom Begin(
        Session session, BattleData battle, GearScoreData level, BattlePlan plan, LiveEventData? liveEvent = null, int enemyLife = 0)
    {
        var member = session.Member!;
        var hero = session.Member!.GetActiveHero()!;
        CheckReadiness(session);
        return Begin(session, battle, level, plan, hero.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true), hero.Name, liveEvent,
                enemyLife);
    }

    /// <summary>Whoever plays with others goes where they go. The others need a weapon, and vaults that hold what will be found.</summary>
    /// <exception cref="RefusedException">The player can't fight now.</exception>
    public static void CheckReadiness(Session session)
    {
        var member = session.Member!;
        if (session.Server.Parties.FindOf(member.MemberId) != null) throw new RefusedException("[ERROR_START_BATTLE_IN_PARTY]");
        if (!member.CanStartBattle(out var obstacle, addErrorParameters: true)) throw new RefusedException(obstacle);
    }

    /// <summary>Somebody else fights it for the player, who has no hero yet.</summary>
    public static BattleRoom BeginPrologue(Session session, BattleData battle) =>
        Begin(session, battle, battle.GetGearScore(HubOffers.StoryDifficulty), new BattlePlan(),
            PrologueHero.Create(), "[TUTORIAL_HERO_NAME]");

    /// <summary>With a hero who need not belong to the player.</summary>
    public static BattleRoom Begin(
        Session session, BattleData battle, GearScoreData level, BattlePlan plan, CharacterDataProgress hero, string name,
        LiveEventData? liveEvent = null, int enemyLife = 0)
    {
        var server = session.Server;
        var member = session.Member!;
        var host = new BattleHost(battle, level, server.Content, (uint)server.Random.Range(1, int.MaxValue), liveEvent, enemyLife)
        {
            AsksPlayer = true, Modifiers = plan.Modifiers,
        };
        host.Notes.KillsForAltars = plan.KillsForAltars;
        host.Notes.HasRests = host.Notes.IsResting = plan.HasRests;
        if (battle.BattleType != BattleData.Type.Tutorial) VictoryRewards.DrawChest(host.Notes, battle, plan, server.Random);
        var game = host.Join(member.MemberId, name, hero, member.GetPlatformGameplayType());
        FaeHelp.Offer(host, game, member, server.Random);
        if (plan.RemainingLife > 0)
            host.Do(new BattleActionSetCharacterLife(game.PlayerCharacter.CharacterId, plan.RemainingLife, game));
        var running = new RunningBattle(member.MemberId, plan, host);
        server.Battles.Begin(running);
        return new BattleRoom(session, running);
    }

    /// <summary>Only the next step can be fought. Without a record it is the story's.</summary>
    void StartStory(int battleId, QuestProgressResource? record)
    {
        var recordId = (record ?? Hero.StoryQuestProgress)?.ResourceId ?? 0;
        var quest = Hero.GetQuestProgress(recordId);
        if (quest?.GetNextStepId() != battleId) throw new RefusedException("[ERROR]");
        var battle = Get(battleId).CreateStoryBattle();
        Start(battle, battle.GetGearScore(HubOffers.StoryDifficulty),
            new BattlePlan { Mode = BattleMode.Story, ProgressId = quest.ResourceId, Modifiers = battle.LessonModifiers });
    }

    /// <summary>The answer must hold changes, also none.</summary>
    ChangeSet StartDungeon(int chapterId, int battleId, int difficulty)
    {
        if (!Member.HasUnlockedDungeonByChapterId(chapterId)
            || DataManager<ChapterQuestData>.SlowGet(chapterId)?.GetDungeonId() != battleId)
            throw new RefusedException("[ERROR]");
        Start(Get(battleId), BattleData.Type.Dungeon, chapterId, difficulty);
        return new ChangeSet(Member.GetDate());
    }

    void StartSkirmish(int chapterId, int difficulty)
    {
        var battleId = Member.GetSkirmishBattleId(chapterId);
        if (battleId <= 0) throw new RefusedException("[ERROR]");
        Start(Get(battleId), BattleData.Type.Skirmish, chapterId, difficulty);
    }

    void StartHunt(int huntId, int battleId)
    {
        if (Hero.ActiveHuntProgress is not { } hunt || hunt.HuntId != huntId || hunt.GetBattleId() != battleId)
            throw new RefusedException("[ERROR]");
        var level = hunt.GetGearScoreData();
        var battle = Get(battleId);
        Start(battle.Match(level, battle.BattleType), level, new BattlePlan { Mode = BattleMode.Hunt, ProgressId = hunt.ResourceId });
    }

    void StartChallenge(int slot, BattleData.Type type)
    {
        var challenge = Member.GetDailyBattle(slot, type);
        if (challenge?.IsValid() != true || challenge.State != DailyBattleState.Available) throw new RefusedException("[ERROR]");
        var level = GearScoreDataManager.GetDataByLevel(challenge.BattleLevel);
        Start(
            Get(challenge.BattleId).Match(level, challenge.BattleType), level,
            new BattlePlan { Mode = BattleMode.Challenge, ProgressId = challenge.ResourceId });
    }

    static BattleData Get(int battleId) => DataManager<BattleData>.SlowGet(battleId) ?? throw new RefusedException("[ERROR]");

    /// <exception cref="RefusedException">The hero may not play at it.</exception>
    public static int CheckDifficulty(int difficulty, Member member) =>
        difficulty >= 0 && difficulty < GameVariables.Inst.MaxDifficulties
            && member.IsDifficultyUnlockedForHero(difficulty, member.GetActiveHero()!.Level)
            ? difficulty : throw new RefusedException("[ERROR]");

    void Start(BattleData battle, BattleData.Type type, int chapterId, int difficulty)
    {
        var level = battle.GetGearScoreDataForBattle(difficulty, Hero.Level);
        Start(battle.Match(level, type), level, new BattlePlan { ChapterQuestId = chapterId, Difficulty = difficulty });
    }

    void Start(BattleData battle, GearScoreData level, BattlePlan plan) => session.MoveTo(Begin(session, battle, level, plan));
}
