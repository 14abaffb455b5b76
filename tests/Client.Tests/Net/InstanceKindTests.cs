/*
 * Checks that each pairing of battle type and mode opens the right room class, and that these
 * rooms read their state, apply rewards and tell what a defeat or retreat costs. Nearly all tests
 * go through Join, which builds the refresh blob from a common head, the result of the battle and
 * a tail that differs by kind. Tail supplies plain values for that last part, and tests that care
 * about it pass their own. Later news arrives through server.Push, and gems in the account show
 * whether rewards were applied. DefeatCost is asked for the texts, with the room as its source.
 */
using Type = Ostrevan.BattleData.Type;

namespace Ostrevan.Client.Tests.Net;

/// <summary>Each kind of battle has a room of its own, which knows what the server tells of that kind.</summary>
public sealed class InstanceKindTests(ServerContentFixture fixture)
{
    readonly FakeServer server = new(fixture);

    /// <summary>
    /// Type, mode, expected room and the message that reports progress, or null if only the room is
    /// checked. Both type and mode count: a Dungeon opens different rooms for Story and Hunt, while
    /// ChallengeSkirmish with Story shares its room with Skirmish in Challenge mode. Pairings
    /// without a class of their own, such as Boss with Hunt, get the plain ClientRoom_Instance. A
    /// new kind needs a row here and, if it reads extra values, a case in Tail.
    /// </summary>
    public static TheoryData<Type, BattleMode, System.Type, string?> Kinds => new()
    {
        { Type.PvP, BattleMode.Season, typeof(ClientRoom_InstancePvP), null },
        { Type.Dungeon, BattleMode.Story, typeof(ClientRoom_InstanceStoryDungeon), "Instance_UpdateDungeonProgress" },
        { Type.Dungeon, BattleMode.Challenge, typeof(ClientRoom_InstanceChallengeDungeon), "Instance_UpdateChallengeProgress" },
        { Type.Dungeon, BattleMode.Hunt, typeof(ClientRoom_InstanceHuntDungeon), "Instance_UpdateHuntProgress" },
        { Type.Dungeon, BattleMode.Season, typeof(ClientRoom_InstanceSeasonDungeon), "InstanceSeasonDungeon_UpdateProgress" },
        { Type.Dungeon, BattleMode.SeasonStory, typeof(ClientRoom_InstanceSeasonDungeonStory), "InstanceSeasonDungeon_UpdateProgress" },
        { Type.Dungeon, BattleMode.None, typeof(ClientRoom_InstanceDungeon), "Instance_UpdateDungeonProgress" },
        { Type.ChallengeDungeon, BattleMode.None, typeof(ClientRoom_InstanceChallengeDungeon), "Instance_UpdateChallengeProgress" },
        { Type.Skirmish, BattleMode.Season, typeof(ClientRoom_InstanceSeasonSkirmish), "InstanceSeasonSkirmish_UpdateProgress" },
        { Type.Skirmish, BattleMode.Challenge, typeof(ClientRoom_InstanceChallengeSkirmish), "Instance_UpdateChallengeProgress" },
        { Type.Skirmish, BattleMode.None, typeof(ClientRoom_InstanceSkirmish), "InstanceSkirmish_UpdateProgress" },
        { Type.ChallengeSkirmish, BattleMode.Story, typeof(ClientRoom_InstanceChallengeSkirmish), "Instance_UpdateChallengeProgress" },
        { Type.Tutorial, BattleMode.Story, typeof(ClientRoom_InstanceTutorial), null },
        { Type.LiveEvent, BattleMode.None, typeof(ClientRoom_InstanceLiveEvent), null },
        { Type.Boss, BattleMode.KingdomDefense, typeof(ClientRoom_InstanceKingdomDefense), null },
        { Type.Boss, BattleMode.Hunt, typeof(ClientRoom_Instance), "Instance_UpdateSingleBattle" },
        { Type.RuleSet, BattleMode.Season, typeof(ClientRoom_InstanceRuleSetSeasonBattle), "InstanceSeasonBattle_UpdateProgress" },
        { Type.RuleSet, BattleMode.Adventure, typeof(ClientRoom_InstanceRuleSetAdventure), "InstanceAdventure_UpdateProgress" },
        { Type.RuleSet, BattleMode.AdventureEvent, typeof(ClientRoom_InstanceRuleSetAdventureEvent), "InstanceAdventure_UpdateProgress" },
        { Type.RuleSet, BattleMode.AdventureSeason, typeof(ClientRoom_InstanceRuleSetAdventureSeason),
            "InstanceRuleSetAdventureSeason_InstanceEnded" },
        { Type.RuleSet, BattleMode.None, typeof(ClientRoom_InstanceRuleSet), "InstanceRuleSet_UpdateDifficultyProgress" },
        { Type.Regular, BattleMode.Story, typeof(ClientRoom_InstanceStory), "Instance_UpdateQuestProgress" },
        { Type.Regular, BattleMode.Hunt, typeof(ClientRoom_InstanceHunt), "Instance_UpdateHuntProgress" },
        { Type.Regular, BattleMode.Season, typeof(ClientRoom_InstanceSeason), null },
        { Type.Single, BattleMode.SideQuest, typeof(ClientRoom_InstanceSideQuest), null },
        { Type.Regular, BattleMode.KingdomDefense, typeof(ClientRoom_Instance), "Instance_UpdateEnemiesDefeated" },
    };

    [Theory, MemberData(nameof(Kinds))]
    public void EveryKindHasItsRoomAndHearsOfItsProgress(Type type, BattleMode mode, System.Type expected, string? progress)
    {
        var room = Join(type, mode, ended: null, Tail(expected));
        // IsType wants exactly this class, so a room that merely derives from the expected one
        // fails. That matters for the rows that expect the base class.
        Assert.IsType(expected, room);
        if (progress == null) return;
        var gems = server.Client.Member!.Gems;
        // The change set is the whole payload here. The 2 gems arrive only if the room listens to
        // a message of this name.
        server.Push(progress, Blob.Of(Give(2)));
        Assert.Equal(gems + 2, server.Client.Member.Gems);
    }

    [Fact]
    public void AnAdventureOfAnEventIsTheOneThatTheEventNames()
    {
        // The tail holds an adventure id, the event's id and the flag for the potions. The 77 is
        // passed over: the room takes the adventure from the event.
        var room = Assert.IsType<ClientRoom_InstanceRuleSetAdventureEvent>(
            Join(Type.RuleSet, BattleMode.AdventureEvent, ended: null, 77, AnyEvent.Id, true));
        Assert.Equal((AnyEvent.GetAdventureId(), true), (room.AdventureId, room.ShowPotionsOnBattleInitialised));
    }

    [Fact]
    public void ADefenceThatHasEndedKeepsItsDamagesAndGivesNothingTwice()
    {
        var gems = server.Client.Member!.Gems;
        // Joining a battle that is already over: the player did 7 of 70 damage, and the rewards
        // carry 2 gems.
        var room = Assert.IsType<ClientRoom_InstanceKingdomDefense>(
            Join(Type.Boss, BattleMode.KingdomDefense, new PuzzleGameRewardsKingdomDefense(7, 70, Give(2), null, null, null)));
        Assert.Equal((7, 70, true), (room.PlayerDamageDone, room.TotalDamageDone, room.GameResultWasVictory));
        Assert.Single(room.BattleInstance.GameRewards!);
        // The rewards are kept for display but not applied again, so the gems stay as they were
        // before joining.
        Assert.Equal(gems, server.Client.Member.Gems);
        // Whoever has lost hears what it has cost, and what was not in vain.
        Assert.Equal(
            $"{"[DEFEAT_COST_KINGDOM_FIGHT]".Localize()}\n{"[DEFEAT_COST_KINGDOM_DEFENSE]".Localize("7")}", DefeatCost.Tell(room, null));
    }

    /// <summary>
    /// Without any damage done only the line about the fight is told; the line about the damage,
    /// seen in the test above, is left out.
    /// </summary>
    [Fact]
    public void WhoeverFallsAtTheWallWithoutABlowHearsThatItWasOneOfTheirFights() => Assert.Equal(
        "[DEFEAT_COST_KINGDOM_FIGHT]", DefeatCost.Tell(Join(Type.Boss, BattleMode.KingdomDefense, ended: null), null));

    /// <summary>Whoever falls hears it before they pay for their life.</summary>
    [Theory]
    [InlineData(Type.Regular, BattleMode.Story, typeof(ClientRoom_InstanceStory), true)]
    [InlineData(Type.Single, BattleMode.SideQuest, typeof(ClientRoom_InstanceSideQuest), true)]
    [InlineData(Type.Regular, BattleMode.Season, typeof(ClientRoom_InstanceSeason), true)]
    [InlineData(Type.LiveEvent, BattleMode.None, typeof(ClientRoom_InstanceLiveEvent), false)]
    public void WhatCanBeTriedAgainForNothingSaysSo(Type type, BattleMode mode, System.Type room, bool isFree) =>
        Assert.Equal(isFree, DefeatCost.IsNothing(Join(type, mode, ended: null, Tail(room))));

    /// <summary>Past seasons are fought in without any.</summary>
    [Theory]
    [InlineData(1, "[RETREAT_CONFIRM_SEASON]", "[DEFEAT_COST_SEASON]")]
    [InlineData(-1, "[RETREAT_CONFIRM]", "[DEFEAT_DESC]")]
    public void ADefeatCostsEnergyOnlyWhileTheSeasonRuns(int daysLeft, string question, string cost)
    {
        // The end is counted from the member's own date: 1 puts it a day ahead, so the season
        // still runs, and -1 a day back, so the room falls back to the general texts.
        var season = new SeasonData { EndDate = server.Client.Member!.GetDate() + daysLeft * TimeUtility.SECONDS_IN_DAY };
        var room = Join(Type.Skirmish, BattleMode.Season, ended: null, season);
        Assert.Equal((question, cost), (room.GetRetreatString(), DefeatCost.Tell(room, null)));
    }

    /// <summary>
    /// The line about the row needs both a victory and a running event. With 1 day left and 2
    /// victories it follows both texts; with 0 victories it is missing, but the texts of the event
    /// stay; with -1 day left it is missing despite the 2 victories, and the texts change as well.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "\n[ROW_BEGINS_ANEW]", "[RETREAT_CONFIRM_LIVEEVENT]", "[DEFEAT_COST_LIVEEVENT]")]
    [InlineData(1, 0, "", "[RETREAT_CONFIRM_LIVEEVENT]", "[DEFEAT_COST_LIVEEVENT]")]
    [InlineData(-1, 2, "", "[RETREAT_CONFIRM]", "[DEFEAT_COST_EVENT_OVER]")]
    public void ARowOfVictoriesBeginsAnewOnlyWhereThereIsOneAndTheEventGoesOn(
        int daysLeft, int won, string row, string question, string cost)
    {
        const int Id = 31;
        var member = server.Client.Member!;
        // The victories are in the account and not in the room's data, so the progress has to be
        // added before the texts are asked for. Its event id must be that of the event below, and
        // it names the active hero.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("LiveEventProgress",
        [
            new ChangeLongSet("LiveEventId", Id), new ChangeIntSet("BattlesWon", won),
            new ChangeLongSet("ActiveHeroId", member.GetActiveHero()!.ResourceId),
        ])));
        var liveEvent = new LiveEventData { EventId = Id, EndDate = member.GetDate() + daysLeft * TimeUtility.SECONDS_IN_DAY };
        var room = Join(Type.LiveEvent, BattleMode.None, ended: null, liveEvent, false);
        Assert.Equal((question + row, cost + row), (room.GetRetreatString(), DefeatCost.Tell(room, null)));
    }

    [Theory]
    [InlineData(true, "[DEFEAT_COST_TOKEN]\n[ROW_BEGINS_ANEW]")]
    [InlineData(false, "[DEFEAT_COST_TOKEN]")]
    public void NoRowOfVictoriesBeginsAnewInATourneyThatIsOver(bool goesOn, string cost)
    {
        // Declared as a long because the tail boxes its values with their own types, and the room
        // reads a long here, followed by an int.
        const long Id = 5;
        // The row of 2 victories is the same in both cases; only Active, 1 or 0, decides whether
        // its end is mentioned.
        server.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("TourneyProgress",
            [new ChangeLongSet("TourneyId", Id), new ChangeIntSet("WinStreak", 2), new ChangeIntSet("Active", goesOn.AsInt())])));
        Assert.Equal(cost, DefeatCost.Tell(Join(Type.PvP, BattleMode.None, ended: null, Id, 1), null));
    }

    [Fact]
    public void ATourneyTellsItsScoreAndGivesNoChest()
    {
        // PvP without a mode is a tourney when the tail names one, here 5. Until a result comes,
        // the score is -1.
        var room = Assert.IsType<ClientRoom_InstancePvP>(Join(Type.PvP, BattleMode.None, ended: null, 5L, 1));
        Assert.Equal((-1, "[RETREAT_CONFIRM_TOURNEY]"), (room.BattleScore, room.GetRetreatString()));
        var gems = server.Client.Member!.Gems;
        // Three rewards of different sizes, so that the sum tells which were applied: 1 + 3 = 4
        // gems, without the 100 of the chest.
        var rewards = new PvPGameRewards { BattleRewards = Give(1), ChestRewards = Give(100), PvPTourneyChanges = Give(3) };
        // After the rewards come the score and whether it was recorded.
        server.Push("Instance_UpdateResources", Blob.Of(rewards, 420, true));
        Assert.Equal((420, true, gems + 4), (room.BattleScore, room.ScoreRecorded, server.Client.Member.Gems));
        // A defeat may count, too.
        Assert.EndsWith("[DEFEAT_POINTS]".Localize("420"), DefeatCost.Tell(room, null));
        // The chest is not kept for display either.
        Assert.Null(room.BattleInstance.ChestRewards);
    }

    [Fact]
    public void AMinigameHasNoChestMeter()
    {
        // Minigames have a layout of their own: unlike in Join below, no float stands between the
        // action and the result. The two true values and the rewards describe a battle that is
        // complete and won.
        server.Join<ClientRoom_MinigameInstance>(
            RoomType.MinigameInstance,
            refresh: Blob.Of(0, 0, false, new PuzzleInstanceAction_Reset(), true, true, new PuzzleGameRewards(Give(1), null, null, null)));
        var room = (ClientRoom_MinigameInstance)server.Client.PrimaryRoom!;
        Assert.True(room.AlreadyComplete && room.GameResultWasVictory);
        // The warning has no content; its arrival alone sets the flag.
        server.Push("Instance_TimeoutWarning", new Blob());
        Assert.True(room.MinigameInstance.ShowTimeOutWarning);
    }

    /// <summary>
    /// The first event of the loaded game data, which must hold at least one. Tests compare with
    /// its own values instead of fixed ones, so they do not depend on which event it is.
    /// </summary>
    static AdventureEventData AnyEvent => DataManager<AdventureEventData>.Inst!.AllData![0];

    /// <summary>
    /// Gems make applied rewards easy to count; each call makes a new change set.
    /// </summary>
    static ChangeSet Give(int gems) => ChangeSet.Of(0, new ChangeIntAdd("Gem", gems));

    /// <summary>
    /// What a room reads after the common part, in its order and with its number types: 0L is a
    /// long, 3 an int. Rooms that read nothing more get an empty tail, so a class missing here
    /// would fail on joining if it needs values.
    /// </summary>
    static object[] Tail(System.Type room) => room.Name switch
    {
        nameof(ClientRoom_InstancePvP) => [0L, 3],
        nameof(ClientRoom_InstanceLiveEvent) => [new LiveEventData(), false],
        nameof(ClientRoom_InstanceRuleSetAdventure) => [7],
        nameof(ClientRoom_InstanceRuleSetAdventureEvent) => [7, AnyEvent.Id, false],
        nameof(ClientRoom_InstanceRuleSetAdventureSeason) => [7, 1],
        nameof(ClientRoom_InstanceRuleSetSeasonBattle) => [1],
        nameof(ClientRoom_InstanceSeason) or nameof(ClientRoom_InstanceSeasonSkirmish) or nameof(ClientRoom_InstanceSeasonDungeon)
            or nameof(ClientRoom_InstanceSeasonDungeonStory) => [new SeasonData()],
        _ => [],
    };

    /// <summary>
    /// A null for ended means that the battle still runs and is sent as a single false; otherwise
    /// two true values and the rewards take its place. The tail has to come last, since its start
    /// depends on the length of the result. The room is returned as the base class, and tests
    /// narrow it with IsType.
    /// </summary>
    ClientRoom_Instance Join(Type type, BattleMode mode, PuzzleGameRewards? ended, params object[] tail)
    {
        object[] result = ended == null ? [false] : [true, true, ended];
        return server.Join<ClientRoom_Instance>(
            RoomType.Instance, refresh: Blob.Of([(int)type, (int)mode, false, new PuzzleInstanceAction_Reset(), 1.5f, .. result, .. tail]));
    }
}
