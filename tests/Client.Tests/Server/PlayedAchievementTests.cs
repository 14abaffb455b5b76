using Ostrevan.Server.Events;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Each achievement is earned by what it asks for, and the platform hears of it.</summary>
public sealed class PlayedAchievementTests : CitadelVisit
{
    const int Chapter = 700001, SideQuest = 700008, Chest = FirstChest, Hour = 3600;
    const string Follower = "Armorer", GearSet = "Guard";

    readonly ServerContentFixture fixture;
    readonly Listener platform = new();

    public PlayedAchievementTests(ServerContentFixture fixture) : base(fixture) => this.fixture = fixture;

    /// <summary>What the player has before, and does then.</summary>
    static readonly Dictionary<string, (Func<PlayedAchievementTests, IEnumerable<ResourceChange>> Own, Action<PlayedAchievementTests> Do)>
        deeds = new()
    {
        ["Finish a chapter"] = (test => test.ComeToRewards(), test => test.AssertDone(
            test.Hub.Do_AcceptQuestRewards(test.Hero.StoryQuestProgress!.ResourceId, Chapter))),
        ["Finish a side quest"] = (test => test.ComeToRewards(), test =>
        {
            test.GoToCitadel();
            test.AssertDone(test.Room.Do_AcceptQuestRewards(test.Hero.GetNextSideQuest(Follower)!.ResourceId, SideQuest));
        }),
        ["Win experience"] = (
            _ => [new ChangeNavigate("%ActiveHero%", new ChangeLongSet("Experience", ProgressionUtility.Hero.LevelToTotalXp(50)))],
            test => test.Win(visit => visit.Begin(400000, DataManager<BattleData>.Get(400000)!.GetGearScore(0), new()))),
        ["Raise a follower"] = (_ => [], test =>
        {
            test.GoToCitadel();
            test.AssertDone(test.Room.Do_FollowerUpgrade(test.Find("Farmer"), 10, 1));
        }),
        ["Open a chest"] = (_ => [.. Things("Item", 50, 1), .. Things("Spell", 10, 1), .. Things("Minion", 20, 1), CreateChest()],
            test => test.AssertDone(test.Hub.Do_UnlockChest(Chest, allowKeys: false, allowGems: true))),
        ["Raise gear a little"] = (_ => Things("Item", 1, 9), test => test.AssertDone(
            test.Hub.Do_UpgradeItem(test.Member.GetItem(FirstItem)!, 10, 5))),
        ["Raise gear to the top"] = (_ => Things("Item", 1, 49), test => test.AssertDone(
            test.Hub.Do_UpgradeItem(test.Member.GetItem(FirstItem)!, 50, 5))),
        ["Raise a spell"] = (_ => Things("Spell", 1, 9), test => test.AssertDone(
            test.Hub.Do_UpgradeSpell(test.Member.GetSpell(FirstSpell)!, 10, 5))),
        ["Raise a minion"] = (_ => Things("Minion", 1, 9), test => test.AssertDone(
            test.Hub.Do_UpgradeMinion(test.Member.GetMinion(FirstMinion)!, 10, 5))),
        ["Wear one of a set"] = (_ => Things("Item", 68, 1), test => test.Wear(1)),
        ["Wear two of a set"] = (_ => Things("Item", 68, 1), test => test.Wear(2)),
        ["Wear six of a set"] = (_ => Things("Item", 68, 1), test => test.Wear(6)),
        ["Found a kingdom"] = (_ => [], test => test.AssertDone(test.Go<ClientRoom_Social>(RoomType.Social).Do_Create("The Night Shelf"))),
        ["Win a skirmish"] = (test => test.ComeToNextChapter(), test => test.Win(
            visit => visit.Start(test.Go<ClientRoom_Quests>(RoomType.Quests).Do_RealtimeSkirmishInstanceStart(Chapter, 0)))),
        ["Win a dungeon"] = (test => test.ComeToNextChapter(), test => test.Win(
            visit => visit.Start(test.Go<ClientRoom_Quests>(RoomType.Quests).Do_RealtimeDungeonInstanceStart(
                Chapter, DataManager<ChapterQuestData>.Get(Chapter)!.GetDungeonId()!.Value, 0)))),
        ["Win a skirmish of the day"] = (
            test => test.ComeToChallenge(BattleData.Type.ChallengeSkirmish, 400000),
            test => test.WinChallenge(BattleData.Type.ChallengeSkirmish)),
        ["Win a dungeon of the day"] = (
            test => test.ComeToChallenge(
                BattleData.Type.ChallengeDungeon, DataManager<ChapterQuestData>.Get(Chapter)!.GetDungeonId()!.Value),
            test => test.WinChallenge(BattleData.Type.ChallengeDungeon)),
        ["Win a duel"] = (_ => [], test => test.Win(
            visit => visit.Start(test.Go<ClientRoom_PvPQuickBattle>(RoomType.PvPQuickBattle).Do_PvPQuickBattleInstanceStart()))),
        ["Win in an event"] = (_ => [], test => test.Win(visit =>
        {
            var running = test.Event;
            visit.Start(test.Go<ClientRoom_Event>(RoomType.EventDungeon).Do_EventInstanceStart(
                running.EventId, GameVariables.Inst.LiveEvent.FindTier(test.Member, running)));
        })),
    };

    ClientRoom_Anchor Hub => (ClientRoom_Anchor)Connection.Client.PrimaryRoom!;

    /// <summary>A dungeon, as its room.</summary>
    LiveEventData Event => field ??= new LiveEventSchedule(fixture.Content).Find(2)!;

    [Theory]
    [InlineData("Finish a chapter", AchievementID.Story_Chapter_1)]
    [InlineData("Finish a side quest", AchievementID.Side_Quest_1)]
    [InlineData("Win experience", AchievementID.Own_Hero_Level_10, AchievementID.Own_Hero_Level_25, AchievementID.Own_Hero_Level_50)]
    [InlineData("Raise a follower", AchievementID.Follower_Level_10)]
    [InlineData("Open a chest", AchievementID.Gear_Unique_50, AchievementID.Spell_Unique_10, AchievementID.Minion_Unique_25)]
    [InlineData("Raise gear a little", AchievementID.Gear_Level_10)]
    [InlineData("Raise gear to the top", AchievementID.Gear_Level_10, AchievementID.Gear_Level_50)]
    [InlineData("Raise a spell", AchievementID.Spell_Level_10)]
    [InlineData("Raise a minion", AchievementID.Minion_Level_10)]
    [InlineData("Wear one of a set")]
    [InlineData("Wear two of a set", AchievementID.Armor_Bonus_2)]
    [InlineData("Wear six of a set", AchievementID.Armor_Bonus_2, AchievementID.Armor_Bonus_6)]
    [InlineData("Found a kingdom", AchievementID.Join_Kingdom)]
    [InlineData("Win a skirmish", AchievementID.Win_Skirmish_5)]
    [InlineData("Win a dungeon", AchievementID.Win_Dungeon_5)]
    [InlineData("Win a skirmish of the day", AchievementID.Win_Skirmish_5)]
    [InlineData("Win a dungeon of the day", AchievementID.Win_Dungeon_5)]
    [InlineData("Win a duel", AchievementID.Win_PvP_5)]
    [InlineData("Win in an event", AchievementID.Kill_Enemy_Event_10)]
    public void ThePlatformHearsWhatIsEarned(string deed, params AchievementID[] earned)
    {
        var before = GameServices.Platform;
        GameServices.Platform = platform;
        try
        {
            Enter(_ =>
            [
                new ChangeIntSet("DateOffset", (int)(Event.StartDate + Hour - Utc.GetDate())),
                .. new[] { AccountFlag.SocialTabUnlocked, AccountFlag.LiveEventsUnlocked, AccountFlag.VersusUnlocked }.Select(
                    flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)),
            ]);
            // The task was done before it began.
            Assert.Equal([AchievementID.Own_Hero_1], platform.Earned);
            var (own, act) = deeds[deed];
            Give([.. Riches, .. own(this), .. ComeClose()]);
            act(this);
            AssertSameOnServer();
            Assert.Equal(earned, platform.Earned.Skip(1));
        }
        finally
        {
            GameServices.Platform = before;
        }
    }

    static IEnumerable<ResourceChange> Riches =>
        ResourceCache.HashDefinition[ResourceCache.TypeHash["Root"]].AllowedIntFields.Select(hash => ResourceCache.HashType[hash])
            .Where(name => new[] { "Shard", "Rune", "Scroll", "Relic", "Crystal_", "Glyph" }.Any(name.StartsWith))
            .Concat(["Coin", "Gem", "Food", "Ore"]).Select(name => new ChangeIntSet(name, 1_000_000))
            .Append(new ChangeIntSet("HighestHeroLevel", 50));

    /// <summary>What is counted lacks the last one.</summary>
    IEnumerable<ResourceChange> ComeClose() =>
        from task in Member.ActiveGoals[Member.TASK_CONTEXT_ACHIEVEMENTS]
        let data = task.GetTaskData()!
        where data.Type is TaskData.TYPE_WIN_BATTLE or TaskData.TYPE_KILL_ENEMIES
        select new ChangeNavigate(task.ResourceId, new ChangeIntSet("Count", data.Amount - 1));

    IEnumerable<ResourceChange> ComeToRewards()
    {
        yield return new ChangeNavigate(Hero.ResourceId, Hero.StoryQuestProgress!.Update(Chapter, FindEnd(Chapter), null));
        foreach (var (index, quest) in DataManager<ChapterQuestData>.Get(Chapter)!.SideQuestChapters!.Index())
        {
            var sideQuest = QuestProgressResource.Create(
                quest, FindEnd(quest), DataManager<ChapterQuestData>.Get(quest)!.FollowerFileBase);
            sideQuest.ResourceId = FirstItem + index;
            yield return new ChangeNavigate(Hero.ResourceId, sideQuest);
        }
    }

    IEnumerable<ResourceChange> ComeToNextChapter()
    {
        var changes = PartyTests.FindExperience(Member);
        var record = (ChangeObjectAdd)changes[0];
        record.ResourceId = FirstItem;
        ((ChangeObjectAdd)record.Then![^1]).ResourceId = FirstSpell;
        return changes;
    }

    IEnumerable<ResourceChange> ComeToChallenge(BattleData.Type type, int battle)
    {
        var reward = new DailyBattleData { Level = 1, CurrencyType = "Coin", CurrencyRewards = 1 };
        var challenge = DailyBattleResource.Create(Member, slot: 0, type, Chapter, battle, reward, rng: null);
        if (challenge is ChangeObjectAdd added) added.ResourceId = FirstItem;
        yield return challenge;
    }

    void WinChallenge(BattleData.Type type) => Win(
        visit => visit.Start(Go<ClientRoom_Quests>(RoomType.Quests).Do_RealtimeChallengeInstanceStart(0, type)));

    static int FindEnd(int quest)
    {
        var parts = DataManager<ChapterQuestData>.Get(quest)!.Parts!;
        return QuestData.GetProgressFlags(parts.Length - 1, parts[^1].Steps!.Length - 1);
    }

    static IEnumerable<ResourceChange> Things(string kind, int count, int level)
    {
        var (first, sort) = kind switch
        {
            "Item" => (FirstItem, ItemData.BASE_ITEM_ID),
            "Spell" => (FirstSpell, SpellData.BASE_SPELL_ID),
            _ => (FirstMinion, MinionData.BASE_MINION_ID),
        };
        return Enumerable.Range(0, count).Select(i => new ChangeObjectAdd(kind,
        [
            new ChangeIntSet(kind + "Id", sort + i), new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", level > 1 ? 5 : 0),
            .. kind == "Item" ? [new ChangeIntSet("Element", 0)] : Array.Empty<ResourceChange>(),
        ]) { ResourceId = first + i });
    }

    static ChangeObjectAdd CreateChest()
    {
        var chest = ChestResource.Create(0, 0, 5, "genericchest", 0);
        chest.ResourceId = Chest;
        return chest;
    }

    T Go<T>(RoomType type) where T : ClientRoom
    {
        Connection.Await(Hub.Do_ChangeRoom(type));
        return Connection.Enter<T>();
    }

    void Wear(int pieces)
    {
        foreach (var item in Member.Items.Where(item => item.GetBaseData<ItemData>() is { GearSet: GearSet, Type: not GearType.Weapon })
            .Take(pieces).ToArray())
            AssertDone(Hub.Do_EquipItem(item.ResourceId, item.GetBaseData<ItemData>()!.Type.AvailableEquipSlots()[0]));
    }

    void Win(Action<BattleVisit> start)
    {
        var visit = new BattleVisit(Connection, Member.MemberId, "");
        start(visit);
        visit.Win();
        visit.Settle();
        visit.Leave();
    }

    sealed class Listener : PlainPlatform
    {
        readonly BaseAchievement[] achievements = TWAchievements.GetAchievements();

        public SortedSet<AchievementID> Earned { get; } = [];

        public override void UpdateAchievement(int achievement, int progress)
        {
            if (achievements[achievement].DoesFulfilConditions(progress)) Earned.Add((AchievementID)achievement);
        }
    }
}
