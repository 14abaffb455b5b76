namespace Ostrevan.Server.Rooms;

/// <summary>What a won battle gives.</summary>
sealed class VictoryRewards(GameServer server, Member member, FoughtBattle running)
{
    /// <summary>Heroes who fight all battles keep up with their levels.</summary>
    const double LevelsPerBattle = 0.5;

    /// <summary>Nobody is carried up by battles that are far too hard.</summary>
    const int MostLevelsAhead = 4;

    const int LeastExperience = 20;

    readonly BattleData battle = running.Host.Instance.BattleInformation!;
    readonly CharacterStats hero = running.Game.PlayerCharacter.Stats;

    bool IsStory =>
        running.Plan.Mode is BattleMode.Story or BattleMode.SeasonStory || running.Plan.Mode == BattleMode.Season
        && battle.BattleType == BattleData.Type.Regular;

    public IEnumerable<ResourceChange> Find()
    {
        yield return Teach(member, battle.PlayerFacingLevel, IsStory, FindExperienceBonus());
        if (CountCoins() is > 0 and var coins) yield return new ChangeIntAdd("Coin", coins);
        if (FindChest() is { } chest) yield return chest;
        foreach (var mark in FindMarks(server.Random, battle, running.Plan.Difficulty)) yield return mark;
        if (running.Host.Instance.LiveEventData is { } liveEvent) yield return DrawMarks(
            GameVariables.Inst.LiveEvent.FindTier(member, liveEvent));
        if (SeasonDataManager.Get(running.Plan.SeasonId) is not { } season) yield break;
        foreach (var pay in new SeasonPay(new PlayedSeason(member, season)).Find(running.Plan.SeasonCurrency)) yield return pay;
    }

    /// <summary>Better ones above the first difficulty.</summary>
    static ResourceChange[] FindMarks(RNGoddess random, BattleData battle, int difficulty)
    {
        const int most = 3;
        return battle.BattleType != BattleData.Type.Dungeon ? []
            : [new ChangeIntAdd(ResourceCache.GetDungeonMarkResourceName(difficulty > 0 ? 1 : 0), random.Range(1, most + 1))];
    }

    /// <summary>Whoever falls last in a live event drops them.</summary>
    ChangeIntAdd DrawMarks(int tier)
    {
        var rules = GameVariables.Inst.LiveEvent;
        var mark = rules.EventMarkTypeChancesPerTier.ClampedGet(tier).GetRandomEntryData(server.Random);
        var least = rules.NumEventMarksPerTier.ClampedGet(tier)[mark].Min;
        var most = rules.NumEventMarksPerTier.ClampedGet(tier)[mark].Max;
        return new ChangeIntAdd(ResourceCache.GetDungeonMarkResourceName(mark), server.Random.Range(least, most + 1));
    }

    /// <summary>Some adventures teach some professions more.</summary>
    double FindExperienceBonus()
    {
        var profession = (int)DataManager<CharacterData>.Get(member.GetActiveHero()!.CharacterId)!.Profession;
        var adventure = PlayedAdventure.FindEvent(running.Plan.AdventureEventId);
        var factor = adventure?.ProfessionXPMultipliers?.GetValueOrDefault(profession, 1) ?? 1;
        return ((1 + hero.ExperienceBonus / 100) * factor * GetPartyBonus(GameVariables.Inst.Party.BattleXPMultiplierPerPlayer) - 1) * 100;
    }

    float GetPartyBonus(float[] bonuses) => bonuses.ClampedGet(running.Plan.PartySize - 1);

    int CountCoins()
    {
        var carried = running.Host.Instance.PuzzleCharacters.Where(enemy => !enemy.IsPlayer && enemy.IsDead)
            .Sum(enemy => TakePurse(server.Random, enemy.CharacterProgress!.Level));
        var notes = running.Host.Notes;
        var found = carried + notes.CoinsFound + notes.Deeds.GoldenGems * GameVariables.Inst.BigGemGoldBonus;
        return GameVariables.Inst.Party.CountCoins(found, hero.BonusCoinMultiplier, running.Plan.PartySize);
    }

    /// <summary>Outside the story a hero learns little, so that levels don't run ahead of gear; but who is behind catches up.</summary>
    static ChangeNavigate Teach(Member member, int battleLevel, bool isStory, double bonus)
    {
        var hero = member.GetActiveHero()!;
        var level = isStory ? battleLevel : Math.Min(battleLevel, hero.Level + MostLevelsAhead);
        var experience = isStory || hero.IsBehind
            ? GameVariables.Inst.HeroXPtoLevel(level) * LevelsPerBattle : LeastExperience + battleLevel;
        return new ChangeNavigate("%ActiveHero%", new ChangeExperienceAdd((long)(experience * (1 + bonus / 100))));
    }

    static int TakePurse(RNGoddess random, int enemyLevel)
    {
        var purse = GameVariables.Inst.LiveEvent.GetPurse(enemyLevel);
        return random.Range(purse.Min, purse.Max + 1);
    }

    /// <summary>What a battle gives to those who have it fought for them.</summary>
    public static IEnumerable<ResourceChange> FindLoot(
        RNGoddess random, Member member, BattleData battle, GearScoreData level, int difficulty)
    {
        var hero = member.GetActiveHeroStats(ignoreSpells: true);
        yield return Teach(member, level.Level, isStory: false, hero.ExperienceBonus);
        var enemies = EnemyLineUp.Draw(battle, random);
        var carried = enemies.Index().Sum(
            enemy => TakePurse(random, level.GetEnemyLevel(enemy.Index, enemies.Length, battle.BattleType)));
        yield return new ChangeIntAdd("Coin", (int)(carried * hero.BonusCoinMultiplier));
        var notes = new BattleNotes();
        DrawChest(notes, battle, new BattlePlan(), random);
        if (notes.ChestTier >= 0)
            yield return ChestResource.Create(notes.ChestKind, notes.ChestTier, level.Level, battle.ChestRecipe ?? "", FindChapter(battle));
        foreach (var mark in FindMarks(random, battle, difficulty)) yield return mark;
    }

    ChangeObjectAdd? FindChest()
    {
        var chapter = FindChapter(battle);
        if (IsStory && FindLesson(member, battle) is { } lesson)
        {
            var chest = ChestResource.Create(
                0, (int)lesson.ChestRarity, lesson.ChestLevel, Tutorials.TutorialChestRecipe(lesson.TutorialId), chapter);
            if (!lesson.RequiresKey) chest.Then = [.. chest.Then ?? [], new ChangeIntSet("Flags", ChestResource.FlagTypes.Unlocked)];
            return chest;
        }
        var notes = running.Host.Notes;
        return notes.ChestTier < 0
            ? null : ChestResource.Create(notes.ChestKind, notes.ChestTier, battle.PlayerFacingLevel, battle.ChestRecipe ?? "", chapter);
    }

    /// <summary>By its id, 0 outside the story: what a season gives is told by its recipe.</summary>
    static int FindChapter(BattleData battle) => Array.Find(
        StoryQuestDataManager.GetMainStoryChapters(), chapter => chapter.GetPartIndexForStepId(battle.Id) >= 0)?.Id ?? 0;

    /// <summary>Great victories of the story come with a chest that stands open. What it holds is out of the recipe of its
    /// rarity.</summary>
    public ResourceChange[] FindStoryChest() =>
        IsStory && GameVariables.Inst.Tutorial.BattleChestRarity.TryGetValue(battle.Id, out var rarity)
            && FindLesson(member, battle) == null
        ? [.. new ChestContents(member, server.Random, (int)rarity,
            battle.PlayerFacingLevel).Open(server.Recipes.ChangesOf($"{battle.ChestRecipe}_{(int)rarity}"))]
        : [];

    /// <summary>When the time of a vault is over it begins anew.</summary>
    public ResourceChange[] FindVaultShare()
    {
        if (!member.IsAccountFlagSet(AccountFlag.MerchantVaultUnlocked) || member.MerchantVault is not { } vault) return [];
        var contribution = GameVariables.Inst.BaseWinMerchantVaultContribution;
        if (vault.IsExpired) return [vault.ResetProgress(), new ChangeNavigate(vault.ResourceId, new ChangeIntAdd("Count", contribution))];
        return vault.GetResourceChangeForAdd(contribution, enableTimerOnUnlock: true) is { } share ? [share] : [];
    }

    /// <summary>Decides before the battle which chest it is fought for. In the story there are none to draw, and live events have their
    /// own.</summary>
    public static void DrawChest(BattleNotes notes, BattleData battle, BattlePlan plan, RNGoddess random)
    {
        var variables = GameVariables.Inst;
        var type = (int)battle.BattleType;
        if (battle.BattleType == BattleData.Type.LiveEvent
            || !(plan.Mode == BattleMode.None || plan.Mode == BattleMode.Season && battle.BattleType != BattleData.Type.Regular)
            || variables.ChestChancesPerGameMode.ElementAtOrDefault(type) is not { } kinds) return;
        if (variables.ChestTierChancesPerGameMode.ElementAtOrDefault(type) is not { } tiers) return;
        notes.ChestKind = Math.Max(0, Array.IndexOf(Constants.ChestTypes, kinds.GetRandomEntryData(random)));
        var party = variables.Party.BattleDiamondChestAdditionalChancePerPlayer;
        var best = variables.ChestStarsRequiredPerTier.Length - 1;
        notes.ChestTier = plan.PartySize > 1 && random.Range(0f, 100f) < party.ClampedGet(plan.PartySize - 1)
            ? best : tiers.GetRandomEntryData(random);
    }

    /// <summary>The chest by which beginners learn something.</summary>
    static Tutorials.ChestData? FindLesson(Member member, BattleData battle) =>
        GameVariables.Inst.Tutorial.BattleTriggeringTutorial.TryGetValue(battle.Id, out var chest)
            && !member.HasCompletedTutorial(chest.TutorialId) ? chest : null;

    /// <summary>The level that the active hero's experience has come to, and what opens with it.</summary>
    public static ResourceChange[] ForLevel(Member member)
    {
        var hero = member.GetActiveHero()!;
        var level = ProgressionUtility.Hero.XpToLevel(hero.Experience);
        return level <= hero.Level ? [] :
        [
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", level)), new ChangeIntSetIfGreater("HighestHeroLevel", level),
            .. LevelUnlocks.FindNew(member, level).Select(LevelUnlocks.Open),
        ];
    }
}
