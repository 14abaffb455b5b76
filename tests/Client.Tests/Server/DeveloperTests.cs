using System.Text.RegularExpressions;
using Ostrevan.Server.Net;
using static Ostrevan.AccountUtility;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What only those may ask who build the game, over a real connection.</summary>
public sealed class DeveloperTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    string Ask(SyncInfo request) => Connection.Await(request).GetError() ? request.GetResult<string>()! : "";

    static AccountChangerUtility Template => new()
    {
        MemberName = "Tester", CharacterId = 4, HeroLevel = 20, GearLevelRange = (12, 15), GearLoadoutElements = [2],
        AccountFlags = [("IsDeveloper", false), ("LiveEventsUnlocked", true)], BaseResources = [("Honor", 4321), ("VipExperience", 70)],
        SkipTutorials = true, Minions = 4, QuestProgress = (2, 1, 1), FollowerLevel = 3, CitadelLevel = 9, CohortId = 99,
    };

    [Fact]
    public void PlayersFindTheWorkshopShut()
    {
        var json = JsonUtility.SerializeObject(Template);
        var login = Connection.Enter<ClientRoom_Login>();
        Assert.Equal(GameServer.OnlyForDevelopers, Ask(login.Do_GetAccountTemplates()));
        Assert.Equal(GameServer.OnlyForDevelopers, Ask(login.Do_ApplyInitialAccountTemplate(json)));
        // Who had the right elsewhere, or once, has none here.
        Enter(_ =>
        [
            .. new[] { AccountFlag.IsDeveloper, AccountFlag.LiveEventsUnlocked }.Select(static flag =>
                new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)),
        ]);
        foreach (var type in new[] { RoomType.Mail, RoomType.EventDungeon, RoomType.Anchor })
        {
            Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_ChangeRoom(type));
            Connection.Step(() => Connection.Client.PrimaryRoom!.RoomType == (int)type);
            var before = ReadAccounts();
            var answers = ForDevelopers.ToLookup(request => Ask(Send(request)));
            Assert.NotEmpty(answers[GameServer.OnlyForDevelopers]);
            // Not every room knows all of them.
            Assert.DoesNotContain(answers, answer => answer.Key is not (GameServer.OnlyForDevelopers or "[FEATURE_OPENS_LATER]"));
            Assert.Equal(before, ReadAccounts());
        }
        Assert.False(Directory.Exists(Path.Combine(Connection.Server.Database.Folder, "Benchmarks")));

        // The right is asked for before the payload is read.
        SyncInfo Send(string request) => Connection.Client.SyncSend(
            Connection.Client.PrimaryRoom, request, new Blob(), canRoomChange: false, (_, _) => { })!;
    }

    static Request[] AllRequests => [.. typeof(Requests).GetFields().Select(declared => declared.GetValue(null)).OfType<Request>()];

    static IEnumerable<string> ForDevelopers => AllRequests.Where(request => request.ForDevelopers).Select(request => request.Name);

    [Fact]
    public void WhatSoundsLikeDevelopersIsForThemAlone() => Assert.Empty(AllRequests.Select(request => request.Name)
        .Where(name => Regex.IsMatch(name, "Cheat|Hax|Crash|Template|Benchmark")).Except(ForDevelopers));

    [Fact]
    public void ATemplateMakesAnAccount()
    {
        Connection.Server.MakesDevelopers = true;
        var login = Connection.Enter<ClientRoom_Login>();
        Assert.Equal("[ERROR]", Ask(login.Do_ApplyInitialAccountTemplate("null")));
        Assert.NotEqual("", Ask(login.Do_ApplyInitialAccountTemplate("{")));
        var made = Connection.Await(login.Do_ApplyInitialAccountTemplate(JsonUtility.SerializeObject(Template))).Result!;
        ReturnTo((made.MemberId, made.Token!));

        Assert.Equal(("Tester", 4, 20), (Hero.Name, Hero.CharacterId, Hero.Level));
        var worn = Enumerable.Range(0, (int)EquipSlotType.Count)
            .Select(slot => Member.GetItem(Hero.ActiveLoadout!.GetEquippedItemResourceId((EquipSlotType)slot)))
            .OfType<ItemResource>().ToList();
        Assert.True(worn.Count > 3 && worn.TrueForAll(item => item.Level is >= 12 and <= 15));
        Assert.True(Member.IsDeveloper && Member.HasUnlockedLiveEvents());
        Assert.Equal(
            (4321, 70, 4, 9), (Member.RootResource.GetInt("Honor", 0), Member.VIPExperience, Member.Minions.Count,
                Member.RootResource.GetInt("HighestCitadelLevel", 0)));
        Assert.Equal(700002, Hero.StoryQuestProgress!.QuestId);
        AssertSameOnServer();
    }

    [Fact]
    public void EveryTemplateSuitsAPlayedAccount()
    {
        Connection.Server.MakesDevelopers = true;
        var room = Enter();
        var (templates, choices) = Connection.Await(room.Do_GetAccountTemplates()).Result;
        var known = ConvertJsonToAccountChangerData(choices)!;
        Assert.NotEmpty(known.CharacterIdOptions!);
        // Twice, since the second time all that a level opens stands open.
        foreach (var template in ConvertJsonToAccountTemplateDictionary(templates)!.Values.SelectMany(each => new[] { each, each }))
        {
            var sent = new AccountChangerUtility();
            foreach (var value in AccountTemplateValues.Create(template, known, heroName: null)) value.OnApplyChangesCalled(sent);
            Assert.Equal("", Ask(room.Do_ApplyAccountTemplates(JsonUtility.SerializeObject(sent))));
            Assert.Equal(template.HeroLevel, Hero.Level);
            Assert.Equal([], GameVariables.Inst.Features.HeroLevelAccountFlags.Where(level => level.Key <= Hero.Level)
                .SelectMany(level => level.Value).Where(flag => !Member.IsAccountFlagSet(flag)));
            foreach (var kind in new[] { ResourceCapType.Coin, ResourceCapType.Food, ResourceCapType.Ore })
                Assert.InRange(Member.RootResource.GetInt($"{kind}"), 0, Member.GetResourceCap(kind));
        }
        AssertSameOnServer();
    }

    [Fact]
    public void ATestHeroWearsWhatAMeasurementNeeds()
    {
        Connection.Server.MakesDevelopers = true;
        var room = Enter();
        var weapon = new CheatUtility.ItemResourceDataHolder { ItemId = 300002, Level = 30, Rarity = 3, Attribute0 = "Power" };
        Assert.Equal("", Ask(room.Do_CheatApplyUserDataObject(new CheatUtility.CheatUserDataObject
        {
            Level = 40, Gear = [weapon], Spells = [new() { SpellId = 200003, Level = 9, Rarity = 1 }],
        })));
        Assert.Equal((40, 30), (Hero.Level, Member.GetItem(Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon))!.Level));
        AssertSameOnServer();
        weapon.Level = -1;
        Assert.Equal("[ERROR]", Ask(room.Do_CheatApplyUserDataObject(new CheatUtility.CheatUserDataObject { Gear = [weapon] })));
    }

    [Fact]
    public void TheHubGivesCoinsAndAnyPointOfTheStory()
    {
        Connection.Server.MakesDevelopers = true;
        var room = Enter();
        var coins = Member.RootResource.GetInt("Coin", 0);
        Assert.Equal(("", ""), (Ask(room.Do_HaxBuyCoin()), Ask(room.Do_HaxStoryQuestProgress(700003, 2))));
        Assert.Equal((coins + 1000, 700003, 2), (
            Member.RootResource.GetInt("Coin", 0), Hero.StoryQuestProgress!.QuestId, Hero.StoryQuestProgress.ProgressFlags));
        Assert.Equal("[ERROR]", Ask(room.Do_HaxStoryQuestProgress(700999, 0)));
        AssertSameOnServer();
    }

    [Fact]
    public void FaultsAndMeasurementsOnRequest()
    {
        Connection.Server.MakesDevelopers = true;
        var room = Enter();
        Assert.Equal("", Ask(room.Do_CheatCrashServer(ServerCrashType.None)));
        Assert.Equal("[ERROR_SERVER_FAULT]", Ask(room.Do_CheatCrashServer(ServerCrashType.ThrowServerException)));
        Assert.Equal("", Ask(room.Do_UploadBenchmark("frames", "../hub", "/../../csv", "PC", "60", "loom")));
        var kept = Directory.GetFiles(Path.Combine(Connection.Server.Database.Folder, "Benchmarks"));
        Assert.Equal("60", File.ReadAllText(Assert.Single(kept)));
        Assert.Equal("", Connection.Await(room.Do_GetBenchmarkList()).Result);
        room.Do_Cheat("StartMinigame");
        Connection.Enter<ClientRoom_MinigameInstance>();
    }

    [Fact]
    public void PastSeasonsOpenAndCloseForDevelopers()
    {
        Connection.Server.MakesDevelopers = true;
        var room = Enter();
        var coins = Member.AncientCoins;
        Assert.Equal("", Ask(room.Do_Cheat("AddAncientCoins", 50)));
        Assert.Equal("", Ask(room.Do_Cheat("GainArchiveAccess", 0, 1, 12345)));
        Assert.Equal("", Ask(room.Do_Cheat("RemoveArchiveAccess", 0)));
        Assert.Equal((coins + 50, false, true), (
            Member.AncientCoins, Member.HasPurchasedSeasonPassForSeasonId(0), Member.HasPurchasedSeasonPassForSeasonId(1)));
        AssertSameOnServer();
    }

    [Fact]
    public void APieceOfGearTakesOnlyWhatCouldBeRolledInThatPlace()
    {
        Connection.Server.MakesDevelopers = true;
        var room = Enter(static member =>
            [new ChangeNavigate(member.Items[0].ResourceId, new ChangeStringSet(ResourceCache.AttributeIndex(0), "Vitality"))]);
        var item = Member.Items.First(item => item.GetAttributes().Length > 0);
        var wanted = item.GetPossibleAttributes(0).First(attribute => attribute != item.Attribute0);
        Assert.Equal("", Set(wanted, item.ResourceId));
        Assert.Equal(wanted, item.Attribute0);
        Assert.Equal(("[ERROR]", "[ERROR]"), (Set("Sneezing", item.ResourceId), Set(wanted, -1)));
        AssertSameOnServer();

        string Set(string attribute, long id) => Ask(room.Do_Cheat("setAttributeOnItem", [0], [attribute], [id]));
    }

    [Fact]
    public void TheCitadelFollowsItsCheats()
    {
        Connection.Server.MakesDevelopers = true;
        Connection.Await(Enter().Do_ChangeRoom(RoomType.Tavern));
        var room = Connection.Enter<ClientRoom_Tavern>();
        Assert.Equal("[ERROR]", Ask(room.Do_Cheat("AddFollowerLevels")));
        Do("UnlockFollowers", ResourceCache.FollowerRoleHashes);
        Assert.Equal(ResourceCache.FollowerRoleHashes.Length, Member.FollowerRetinue.Count);
        Do("AddFollowerLevels", 1000);
        var dragon = Member.FollowerRetinue.Single(follower => follower.Type == "Dragon");
        Assert.Equal(GameVariables.Inst.FollowerMaxLevelPerRarity[^1], dragon.Level);
        Do("ResetFollowers");
        Assert.Equal((1, 0), (dragon.Level, dragon.CurrentRarity));
        Do("RestoreFollowers");
        Assert.DoesNotContain(Member.FollowerRetinue, follower => follower.Type == "Dragon");

        var citadel = Member.FollowerRetinue.Single(follower => follower.Type == "Citadel");
        Do("AddCitadelLevel", 3);
        Assert.Equal(ProgressionUtility.Citadel.GetTotalXpForLevel(citadel.Level + 3), citadel.Experience);
        // Nobody waits until all of these are added up.
        Do("AddCitadelLevel", int.MaxValue);
        Assert.Equal(300, ProgressionUtility.Citadel.GetLevelFromXP(citadel.Experience));
        Do("RemoveCitadel");
        Assert.Equal((0, ProgressionUtility.Citadel.GetTotalXpForLevel(0)), (citadel.Level, citadel.Experience));
        Assert.Equal("", Ask(room.Do_CheatApplyUserDataObject(new CheatUtility.CheatUserDataObject { Level = 20 })));
        Do("RefreshMinionMissions");
        Assert.NotEmpty(Member.MinionMissions);
        Do("ClearOpenMinionMissions");
        Assert.Empty(Member.MinionMissions);
        AssertSameOnServer();

        void Do(string cheat, params int[] values) => Assert.Equal("", Ask(room.Do_Cheat(cheat, values)));
    }
}
