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
        (session, this.seed, this.thinks) = (new Session(server, id: 0), seed, thinks);
        server.Random.seed(seed);
        session.Member = server.Accounts.Create().Member;
        session.Enter(new HeroRoom(session, ""));
        session.Ask("Hero_Create", Blob.Of("Wick", heroId, -1, false));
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
            if (IsRewardNext(quest)) session.Ask("Anchor_AcceptQuestReward", Blob.Of(quest.ResourceId, quest.QuestId));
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
        session.Ask("Anchor_ConversationCompleted", Blob.Of(quest, new ChangeNavigate("%ActiveHero%", []), dialogueId, false, 1));

    PlayedFight Fight(int battleId, bool isFirstTry)
    {
        session.Ask("Anchor_RealtimeInstanceStart", Blob.Of(battleId, Hero.StoryQuestProgress!));
        var (game, before) = (((BattleRoom)session.Room!).Game, Hero.StoryQuestProgress!.ProgressFlags);
        var (level, gearScore, player) = (Hero.Level, Hero.GetGearScore(), new AutoPlayer(game, seed + (uint)++fights, thinks));
        while (!game.BattleInstance.Complete)
        {
            var (request, payload) = Decide(game, player);
            session.Ask(request, payload);
        }
        var life = game.PlayerCharacter.LifePoints;
        var battle = game.BattleInstance.BattleInformation!;
        var fight = new PlayedFight(
            battleId, victories, battle.PlayerFacingLevel, battle.GetGearScore(0).GetEnemyGearScore(battle), Hero.CharacterId,
            level, gearScore, isFirstTry,
            Hero.StoryQuestProgress.ProgressFlags != before, game.PlayerCharacter.TurnsTaken, (float)life.Current / life.TotalMax,
            battle.GetAllEnemyIds());
        session.Ask("Generic_ChangeRoom", Blob.Of((int)RoomType.Anchor, ""));
        return fight;
    }

    /// <summary>Nobody pays for a revive, and every altar is as good.</summary>
    static (string Request, Blob Payload) Decide(BattleGame game, AutoPlayer player)
    {
        if (game.PlayerCharacter.IsDead) return ("DeclinePlayerRevive", new Blob());
        if (game.AvaliableAltars is [var altar, ..]) return ("AltarPowerChoosen", Blob.Of(altar));
        PuzzleGameAction? move = game.QueuedEnemyCharacters.Count > 0 ? new BattleActionSetPlayerEnemy(game) : player.NextMove();
        return ("Instance_ActionExecute",
            Blob.Of(move ?? throw new InvalidOperationException($"Nobody can move: {game.GetGameDebugInfo()}")));
    }

    void WearTheBest()
    {
        var best = new BestLoadout(Member);
        foreach (var (item, slot) in best.FindItems().ToArray()) session.Ask("Generic_EquipItem", Blob.Of(item.ResourceId, (int)slot, -1L));
        foreach (var (spell, slot) in best.FindSpells().ToArray()) session.Ask("Generic_EquipSpell", Blob.Of(spell.ResourceId, slot, -1L));
    }
}
