namespace Ostrevan.Server.Battles;

/// <summary>Plays an account through the story by the requests that a player's screens send: talks, fights, takes the
/// rewards and wears the best of them.</summary>
public sealed class StoryPlayer
{
    /// <summary>In a row; nobody tries longer than this.</summary>
    const int MostLosses = 60;

    readonly Session session;
    readonly uint seed;
    readonly bool thinks;
    int fights, victories;

    /// <param name="heroId">Who is chosen after the prologue.</param>
    /// <param name="thinks">See <see cref="AutoPlayer"/>.</param>
    public StoryPlayer(GameServer server, uint seed, int heroId, bool thinks = true)
    {
        session = new Session(server, id: 0);
        this.seed = seed;
        this.thinks = thinks;
        server.Random.seed(seed);
        session.Member = server.Accounts.Create().Member;
        session.Enter(new HeroRoom(session, ""));
        session.Ask(Requests.CreateHero, ("Wick", heroId, Skin: -1, IgnoresReleaseDate: false));
        session.Enter(new AnchorRoom(session));
    }

    public Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero()!;

    /// <summary>Plays on until nothing follows, or until a battle is lost too often.</summary>
    public IEnumerable<PlayedFight> Play()
    {
        for (var losses = 0; losses < MostLosses;)
        {
            var quest = Hero.StoryQuestProgress!;
            quest.GetNextProgress(out var questId, out _);
            if (!QuestData.IsInQuestIdRange(questId)) yield break;
            if (IsRewardNext(quest)) session.Ask(Requests.CollectQuestRewards, (quest.ResourceId, quest.QuestId));
            else if (quest.GetNextStepId() is var step && ConversationData.IsInIdRange(step)) Talk(quest, step);
            else
            {
                WearTheBest();
                var fight = Fight(step, isFirstTry: losses == 0);
                losses = fight.IsVictory ? 0 : losses + 1;
                victories += fight.IsVictory ? 1 : 0;
                yield return fight;
            }
        }
    }

    static bool IsRewardNext(QuestProgressResource quest) =>
        quest.ProgressFlags != QuestData.InvalidProgress
        && DataManager<ChapterQuestData>.Get(quest.QuestId)!.GetPart(quest.PartIndex)!.CanCollectRewards(quest.StepIndex);

    void Talk(QuestProgressResource quest, int dialogueId) =>
        session.Ask(Requests.EndTalk, (quest, new ChangeNavigate("%ActiveHero%", []), dialogueId, IsSkipped: false, Seconds: 1));

    PlayedFight Fight(int battleId, bool isFirstTry)
    {
        session.Ask(Requests.StartStoryBattle, (battleId, Hero.StoryQuestProgress));
        var game = ((BattleRoom)session.Room!).Game;
        var before = Hero.StoryQuestProgress!.ProgressFlags;
        var level = Hero.Level;
        var gearScore = Hero.GetGearScore();
        var player = new AutoPlayer(game, seed + (uint)++fights, thinks);
        while (!game.BattleInstance.Complete) Act(game, player);
        var life = game.PlayerCharacter.LifePoints;
        var battle = game.BattleInstance.BattleInformation!;
        var fight = new PlayedFight(
            battleId, victories, battle.PlayerFacingLevel, MeasuredScores.OfStory(battle, level).GearScore, Hero.CharacterId,
            level, gearScore, isFirstTry,
            Hero.StoryQuestProgress.ProgressFlags != before, game.PlayerCharacter.TurnsTaken, (float)life.Current / life.TotalMax,
            battle.GetAllEnemyIds());
        session.Ask(Requests.ChangeRoom, (RoomType.Anchor, ""));
        return fight;
    }

    /// <summary>Nobody pays for a revive, and every altar is as good.</summary>
    void Act(BattleGame game, AutoPlayer player)
    {
        if (game.PlayerCharacter.IsDead) session.Ask(Requests.StayDown, default);
        else if (game.AvaliableAltars is [var altar, ..]) session.Ask(Requests.ChooseAltar, altar);
        else if (game.QueuedEnemyCharacters.Count > 0) session.Ask(Requests.Act, new BattleActionSetPlayerEnemy(game));
        else
            session.Ask(
                Requests.Act, player.NextMove() ?? throw new InvalidOperationException($"Nobody can move: {game.GetGameDebugInfo()}"));
    }

    void WearTheBest()
    {
        var best = new BestLoadout(Member);
        foreach (var (item, slot) in best.FindItems().ToArray()) session.Ask(Requests.EquipItem, (item.ResourceId, slot, -1));
        foreach (var (spell, slot) in best.FindSpells().ToArray()) session.Ask(Requests.EquipSpell, (spell.ResourceId, slot, -1));
    }
}
