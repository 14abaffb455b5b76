namespace Ostrevan.Server.Rooms;

/// <summary>Gives for a ticket what a battle gives that the player has won before, and tells what dungeons hold.</summary>
/// <param name="change">Makes changes on the account.</param>
sealed class Looting(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change)
{
    /// <summary>There is a recipe for each tier of the chest.</summary>
    const int Tiers = 5;

    static readonly string[] materials = ["ShardArmor", "ShardWeapon", "ShardSpell", "ShardAccessory", "ShardMinion"];

    public void AnswerIn(ServerRoom room)
    {
        room.Accept(Requests.LootDungeon, request => LootDungeon(request.Chapter, request.Difficulty));
        room.Accept(Requests.LootSkirmish, request => LootSkirmish(request.Chapter, request.Battle, request.Difficulty));
        room.Accept(Requests.GetDungeonRewards, DescribeDungeon);
    }

    Member Member => session.Member!;

    (ChangeSet, ChangeSet) LootDungeon(int chapterId, int difficulty)
    {
        if (Member.GetDungeonByChapterId(chapterId)?.GetDungeonLootDifficulty() != difficulty) throw new RefusedException("[ERROR]");
        return Loot(FindDungeon(chapterId), BattleData.Type.Dungeon, difficulty);
    }

    /// <summary>Another battle is on offer then.</summary>
    (ChangeSet, ChangeSet) LootSkirmish(int chapterId, int expectedBattleId, int difficulty)
    {
        var battleId = Member.GetSkirmishBattleId(chapterId);
        if (battleId < 1 || expectedBattleId != battleId || difficulty != Member.GetSkirmishLootDifficulty())
            throw new RefusedException("[ERROR]");
        return Loot(DataManager<BattleData>.Get(battleId)!, BattleData.Type.Skirmish, difficulty,
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("SkirmishRand", Random.Shared.Next(1_000_000))));
    }

    /// <summary>What follows from it is told apart.</summary>
    (ChangeSet, ChangeSet) Loot(BattleData battle, BattleData.Type type, int difficulty, params ResourceChange[] then)
    {
        if (Member.GetNumLootTickets(type) < 1) throw new RefusedException("[ERROR]");
        var level = battle.GetGearScoreDataForBattle(difficulty, Member.GetActiveHero()!.Level);
        var found = change(
        [
            new ChangeIntRemove(ResourceCache.LootTicketResourceName(type), -1),
            .. VictoryRewards.FindLoot(
                session.Server.Random, Member, new BattleData(battle) { BattleType = type }, level, difficulty), .. then,
        ]);
        return (found, change(VictoryRewards.ForLevel(Member)));
    }

    PossibleDungeonRewards DescribeDungeon(int chapterId)
    {
        var battle = FindDungeon(chapterId);
        var found = Enumerable.Range(0, Tiers).SelectMany(tier => session.Server.Recipes.ChangesOf($"{battle.ChestRecipe}_{tier}"))
            .SelectMany(Spread).ToArray();
        var gear = Find<ChangeItemObjectAdd>();
        return new PossibleDungeonRewards
        {
            GearIds = gear, SpellIds = Find<ChangeSpellObjectAdd>(), MinionIds = Find<ChangeMinionObjectAdd>(),
            ShardTypes = [.. materials.Where(material =>
                found.Any(change => (change as NamedChange)?.ResourceType.StartsWith(material, StringComparison.Ordinal) == true))],
            RelicType = gear.Count > 0 ? DataManager<ItemData>.Get(gear[0])?.RelicType ?? 0 : 0,
            CrystalType = found.OfType<ChangeIntAddFollowerCrystal>().FirstOrDefault()?.ResourceType ?? "",
        };

        List<int> Find<T>() where T : ChangeCollectableObjectAdd =>
            [.. found.OfType<T>().SelectMany(add => add.FindAvailable(Member, Member.GetDate())).Distinct()];
    }

    /// <summary>With all that may come of it.</summary>
    static IEnumerable<ResourceChange> Spread(ResourceChange change) =>
    [
        change, .. (change.Then ?? []).SelectMany(Spread),
        .. ((change as IPossibleResourceChangeList)?.PossibleChanges ?? []).SelectMany(possible =>
            possible.Data is { } data ? Spread(data) : []),
    ];

    static BattleData FindDungeon(int chapterId) =>
        DataManager<ChapterQuestData>.SlowGet(chapterId)?.GetDungeonId() is { } id && DataManager<BattleData>.Get(id) is { } battle
            ? battle : throw new RefusedException("[ERROR]");
}
