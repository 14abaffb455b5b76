using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class BattleDetailsTests : IDisposable
{
    readonly MenuBench bench;
    readonly Member member;

    public BattleDetailsTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose() => bench.Dispose();

    static BattleData FirstBattle => DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID)!;

    T Show<T>(T part) where T : Component
    {
        part.Object.Awaken();
        bench.Frames(2);
        return part;
    }

    /// <summary>Whoever is asked once is not asked again, and who has them look different already is not asked at all.</summary>
    [Fact]
    public void WhatManyFearIsToldOnceBeforeTheBattle()
    {
        var feared = DataManager<CharacterData>.Get(FirstBattle.GetLastEnemyId())!;
        var menu = bench.Push(new VyrnMenu());
        var tile = Show(MetroTileBattleDetails.Create(600));
        var prompt = tile.PhobiaWarningDisplay!;
        Assert.False(IsAsked());
        try
        {
            feared.Phobia = PhobiaType.Arachnophobia;
            Assert.False(IsAsked(new ChangeIntArrayCreate("PhobiaSettings", [1])));
            Assert.True(IsAsked(new ChangeIntArraySet("PhobiaSettings", (int)PhobiaType.Arachnophobia, 0)));
            // The settings can be reached from the bar, too.
            ClientRoom.NotifySyncInfoDone(new EditableSyncInfo(0, Requests.ChangePhobiaSetting.Name, false, (_, _) => { }));
            Assert.False(prompt.ContentArea.ActiveSelf);
            Assert.True(IsAsked());
            prompt.ButtonCloseDisplay();
            Assert.False(IsAsked(new ChangeBitArrayFlagAdd("PhobiaFirstEncounterFlags", (int)PhobiaTypeFlag.Arachnophobia)));
        }
        finally
        {
            feared.Phobia = PhobiaType.None;
        }

        bool IsAsked(params ResourceChange[] before)
        {
            member.ApplyChangeSet(ChangeSet.Of(0, before));
            tile.SetData(menu, member.GetActiveHero()!, FirstBattle, difficulty: 0);
            return prompt.ContentArea.ActiveSelf;
        }
    }

    [Fact]
    public void WhoIsFearedLooksDifferentAsSoonAsThePlayerHasAskedForIt()
    {
        var feared = DataManager<CharacterData>.Inst!.AllData!.First(character => character?.IsPhobia == true)!;
        var battle = DataManager<BattleData>.Inst!.AllData!.First(battle => battle?.GetLastEnemyId() == feared.Id)!;
        // An account of another test may have asked for it.
        GameVariables.SetLocalCachedPhobiaSetting(feared.Phobia, 0);
        var tile = Show(MetroTileBattleDetails.Create(600));
        var figures = new List<string>();
        tile.EnemyShown += enemy => figures.Add(AssetAddressUtility.CharacterPrefab(enemy));
        tile.SetData(null, member.GetActiveHero()!, battle, difficulty: 0, layoutConfig: new MetroTile.Config
        {
            BackgroundImageOverride = BattlePictures.AddressOf(battle, isUpright: false),
        });
        bench.Frames(10);
        var face = tile.CharacterDisplayList!.Scroller.ActiveCells.OfType<CharacterListItem>()
            .First(face => face.Character!.Id == feared.Id);
        var before = face.Character!.PortraitAddress;
        Assert.True(face.CharacterImage.IsSetAddress(before));
        GameVariables.SetLocalCachedPhobiaSetting(feared.Phobia, 1);
        try
        {
            ClientRoom.NotifySyncInfoDone(new EditableSyncInfo(0, Requests.ChangePhobiaSetting.Name, false, (_, _) => { }));
            Assert.False(face.CharacterImage.IsSetAddress(before));
            Assert.Equal(2, figures.Distinct().Count());
            // Pictures are taken one after the other.
            for (var frame = 0; frame < 100 && !IsPosing(feared.FileBase + "Phobia"); frame++) bench.Frames(1);
            Assert.True(IsPosing(feared.FileBase + "Phobia"));
        }
        finally
        {
            GameVariables.SetLocalCachedPhobiaSetting(feared.Phobia, 0);
        }

        static bool IsPosing(string figure) =>
            Engine.Current.Scenes.Roots.SelectMany(root => root.Transform.Children).Any(part => part.Object.Source?.Name == figure);
    }

    /// <summary>The same battle is harder in bare hands.</summary>
    [Fact]
    public void HowHardABattleIsGoesByWhatTheHeroWearsNow()
    {
        var hero = member.GetActiveHero()!;
        var tile = Show(MetroTileBattleDetails.Create(600));
        tile.SetData(null, hero, FirstBattle, difficulty: 0);
        var scores = tile.EnemyGearScore!;
        scores.SetEnemyGearScore(hero.GetGearScore(), hero.GetGearScore());
        Assert.Equal(BattleChallengeDifficulty.Normal, scores.Difficulty);
        member.ApplyChangeSet(ChangeSet.Of(
            0, [.. Enum.GetValues<EquipSlotType>()
                .Where(slot => slot < EquipSlotType.Count && hero.ActiveLoadout!.GetEquippedItemResourceId(slot) > 0)
                .Select(slot => hero.GetEquipItemToActiveLoadoutChange(0, slot))]));
        tile.RefreshDisplay();
        Assert.True(tile.GetBattleChallengeDifficulty() > BattleChallengeDifficulty.Normal);
    }

    /// <summary>With all that the place gives to either side, and for the hero who would fight now.</summary>
    [Fact]
    public void TheTileOfTheEventsTellsHowHardTheyAreAsTheEventsDo()
    {
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.LiveEventsUnlocked)));
        var live = new LiveEventData { BattleId = 400072, EventType = LiveEventType.Siege };
        var tier = GameVariables.Inst.LiveEvent.FindTier(member, live);
        var tiles = new BattleModeTiles(
            member, null, new QuestsRoomInfo { ActiveLiveEvents = [live] }, BattlesMenu.BattleModes.Story, HeroLevel: 45, HeroGearScore: 0,
            new Dictionary<int, AdventureData>(), HasUprightPicture: false);
        Assert.Equal([MeasuredScores.OfLiveEvent(member, live, tier)], tiles.Build(BattlesMenu.BattleModes.Events)!.EnemyGearScores);

        live.BattleId = 7;
        var unknown = Assert.Throws<InvalidOperationException>(() => tiles.Build(BattlesMenu.BattleModes.Events));
        Assert.Equal("Unknown battle id 7", unknown.Message);
    }

    /// <summary>Those that are won wait for nobody.</summary>
    [Fact]
    public void TheTileOfTheChallengesTellsTheEasiestThatIsLeft()
    {
        var levels = member.DailyBattles.Select(challenge => challenge.BattleLevel).Distinct().Order().ToArray();
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked)));
        Win(levels[0]);
        var tiles = new BattleModeTiles(
            member, null, null, BattlesMenu.BattleModes.Story, HeroLevel: 45, HeroGearScore: 0, new Dictionary<int, AdventureData>(),
            HasUprightPicture: false);
        Assert.Equal(
            [GearScoreDataManager.GetEnemyGearScore(levels[1])],
            tiles.Build(BattlesMenu.BattleModes.Challenges)!.EnemyGearScores.Select(enemies => enemies.Worn));
        Win(levels[^1]);
        Assert.Empty(tiles.Build(BattlesMenu.BattleModes.Challenges)!.EnemyGearScores);

        void Win(int highestLevel) => member.ApplyChangeSet(ChangeSet.Of(0,
        [
            .. member.DailyBattles.Where(challenge => challenge.BattleLevel <= highestLevel).Select(won => new ChangeNavigate(
                won.ResourceId, new ChangeIntSet("DailyBattleState", (int)DailyBattleState.RewardCollected))),
        ]));
    }

    /// <summary>As where it is chosen.</summary>
    [Theory]
    [InlineData(LocalizationCodesUtility.LanguageType.English, 1, "Difficulty: By Lamplight")]
    [InlineData(LocalizationCodesUtility.LanguageType.English, 4, "Difficulty II")]
    [InlineData(LocalizationCodesUtility.LanguageType.Japanese, 4, "難易度2")]
    public void TheTileNumbersADifficultyAsItsReadersDo(LocalizationCodesUtility.LanguageType language, int difficulty, string expected)
    {
        var texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
        try
        {
            texts.BeginSetLanguage(language);
            bench.Frames();
            UserPreferences.PuzzleGame.SelectedBattleDifficulty = difficulty;
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("UnlockedDifficulty", difficulty)));
            var tiles = new BattleModeTiles(
                member, null, null, BattlesMenu.BattleModes.Story, HeroLevel: 50, HeroGearScore: 0, new Dictionary<int, AdventureData>(),
                HasUprightPicture: false);
            Assert.Equal(expected, tiles.Build(BattlesMenu.BattleModes.Skirmish)!.ExtraText);
        }
        finally
        {
            texts.Object.Destroy();
        }
    }

    /// <summary>In an upright window there is little.</summary>
    [Fact]
    public void WhyADifficultyIsLockedTakesNoRoomFromWhatStandsBesideIt()
    {
        var tile = MetroTileDifficulty.Create();
        var battlesLeft = Kit.Text("3 / 3");
        var row = Kit.Row(24, tile.Object.Growing(), battlesLeft.Object).Awaken();
        ((RectTransform)row.Transform).SizeDelta = new(560, 88);
        Assert.Equal(MeasureBesideIt(0), MeasureBesideIt(GameVariables.Inst.BaseDifficultyCount));

        float MeasureBesideIt(int difficulty)
        {
            tile.SetDifficulty(difficulty, heroLevel: 1, instant: true);
            bench.Frames(2);
            return battlesLeft.Rectangle!.Width;
        }
    }

    /// <summary>Its talent, and the spells of its level.</summary>
    [Fact]
    public void AnEnemyShowsWhatItCanDo()
    {
        var enemy = CharacterDataManager.GetAllEnemyCharacterData()!.MaxBy(enemy => enemy.Progress_SpellIds!.Count)!;
        var skills = Show(EnemySkills.Create());
        var levels = enemy.Progress_SpellIds!.Keys;
        foreach (var level in levels)
        {
            skills.SetData(new CharacterDataProgress(enemy, level, gearScore: 0, ignoreSpells: false));
            Assert.Equal(1 + levels.Count(known => known <= level), CountShown());
        }
        skills.SetData(null);
        Assert.Equal(0, CountShown());

        int CountShown() => skills.Object.GetComponentsInChildren<MonsterSpellSummary>().Count();
    }

    /// <summary>Of a dungeon's common enemies only some come; whoever leads them is there in any case.</summary>
    [Theory]
    [InlineData(400037, 2, 3, 1)]
    [InlineData(400038, 3, 0, 0)]
    [InlineData(400009, 2, 0, 0)]
    public void ThoseWhoMayComeAreToldFromThoseWhoWill(int battleId, int certain, int possible, int drawn)
    {
        var battle = DataManager<BattleData>.Get(battleId)!;
        var details = BattleDetails.Of(battle, battle.GetGearScore(0), playerCount: 1, isLiveEvent: false);
        Assert.Equal((certain, possible, drawn), (details.Certain.Length, details.Possible.Length, details.DrawnCount));
        // The same as in the fight.
        if (battle.BattleType == BattleData.Type.Dungeon) Assert.Equal(battle.GetGearScore(0).DungeonLevels![^1], details.Certain[0].Level);
        var tile = Show(MetroTileBattleDetails.Create(600));
        tile.SetData(null, member.GetActiveHero()!, battle, difficulty: -1);
        Assert.Equal(battle.GetAllEnemyIds().Order(), tile.GetCharacterIds().Order());
        Assert.Equal(certain + possible + (possible > 0 ? 1 : 0),
            tile.CharacterDisplayList!.GetNumberOfCells(tile.CharacterDisplayList.Scroller));
        for (var index = 0; index < tile.EnemyIds.Length; index++)
        {
            tile.SetCharacterDataByIndex(index);
            Assert.Contains(details.Certain.Concat(details.Possible), enemy =>
                (enemy.Id, enemy.Level) == (tile.CurrentEnemyId, tile.CurrentEnemyLevel));
        }
    }

    [Theory]
    [InlineData(true, 1, 0, "2 - 4")]
    [InlineData(true, 0, 0, "0")]
    [InlineData(false, 0, 0, "2 - 4")]
    [InlineData(false, 0, 1_000_000, "0")]
    public void SeasonBattlesTellWhatTheyPay(bool isCurrent, int battlesLeft, int earnedToday, string reward)
    {
        var active = SeasonDataManager.GetActiveSeasonId(member.GetDate());
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("AncientCoinDaily", earnedToday),
            new ChangeNavigate(member.GetSeasonProgress(active)!.ResourceId, new ChangeIntSet("Energy", battlesLeft))));
        var season = DataManager<SeasonData>.Inst!.AllData!.First(season => season!.Id == active == isCurrent)!;
        var tile = Show(MetroTileSeasonBattleDetails.Create(600));
        tile.SetSeasonData(null, member, member.GetActiveHero()!, FirstBattle, difficulty: 2, season);
        Assert.StartsWith(reward, tile.RewardText!.Text);
    }

    [Theory]
    [InlineData(0, "2 - 4")]
    [InlineData(54, "2 - 3")]
    [InlineData(56, "2")]
    [InlineData(60, "0")]
    public void WeeksOfDoubleCoinsPromiseNoMoreThanTheDayHasLeft(int earnedToday, string reward)
    {
        var week = EventIdDataManager.Inst!.SortedData[EventIdDataManager.ARCHIVE_GROUP].First(week => week.AncientCoinMultiplier == 2);
        using var texts = new TextBench().Load();
        using var clock = new LaterClock(DateTimeOffset.FromUnixTimeSeconds(week.StartDate + 1));
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("AncientCoinDaily", earnedToday)));
        var tile = Show(MetroTileSeasonBattleDetails.Create(600));
        tile.SetSeasonData(
            null, member, member.GetActiveHero()!, FirstBattle, difficulty: 2, DataManager<SeasonData>.Get(week.EventId)!);
        Assert.StartsWith($"{reward}<", tile.RewardText!.Text);
        Assert.Contains("(x2)", tile.RewardText.Text);
    }
}
