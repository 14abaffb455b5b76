namespace Ostrevan.Server.Rooms;

/// <summary>What a victory opens, by the way into the battle.</summary>
sealed class BattleProgress(Member member, BattlePlan plan, BattleData battle, RNGoddess random)
{
    HeroResource Hero => member.GetActiveHero()!;

    /// <summary>What tells of it, and the changes; none when nothing goes on.</summary>
    public (Notice<ChangeSet> Notice, ResourceChange[] Changes)? Find() => (plan.Mode, battle.BattleType) switch
    {
        (BattleMode.Story or BattleMode.SideQuest, _) => MoveStory(),
        (BattleMode.Hunt, _) => MoveHunt(),
        (BattleMode.Challenge, _) => EndChallenge(),
        (BattleMode.SeasonStory, _) or (BattleMode.Season, BattleData.Type.Regular) => MoveSeasonStory(),
        (BattleMode.Season, BattleData.Type.Dungeon) =>
            (Requests.SeasonDungeonDone, [RecordDungeon(), .. OpenDifficulty(), .. FollowSeason()]),
        (BattleMode.Season, BattleData.Type.Skirmish) => (Requests.SeasonSkirmishDone,
            [new ChangeIntSetIfGreater("DifficultyMaxCompletedSkirmish", plan.Difficulty), .. OpenDifficulty(), .. FollowSeason()]),
        (BattleMode.None, BattleData.Type.Tutorial) => (Requests.AccountChanged, [PrologueRoom.See(member.PrologueStepIndex + 1)]),
        (BattleMode.None, BattleData.Type.Dungeon) => (Requests.DungeonDone, [RecordDungeon(), .. OpenDifficulty()]),
        (BattleMode.None, BattleData.Type.Skirmish) => (Requests.SkirmishDone,
        [
            new ChangeIntSetIfGreater("DifficultyMaxCompletedSkirmish", plan.Difficulty),
            // Another battle is on offer then.
            new ChangeNavigate(Hero.ResourceId, new ChangeIntSet("SkirmishRand", Random.Shared.Next(1_000_000))),
            .. OpenDifficulty(),
        ]),
        _ => null,
    };

    (Notice<ChangeSet>, ResourceChange[])? MoveStory()
    {
        if (Hero.GetQuestProgress(plan.ProgressId) is not { } quest) return null;
        quest.GetNextProgress(out var questId, out var progressFlags);
        return (Requests.StoryGoesOn,
        [
            new ChangeNavigate(Hero.ResourceId, quest.Update(questId, progressFlags, null)),
            .. SideQuests.BeginWith(Hero, quest, questId, progressFlags),
            .. quest.FollowerId == "" ? ProfessionStory.Follow(member, questId, progressFlags) : [],
        ]);
    }

    PlayedSeason Season => new(member, SeasonDataManager.Get(plan.SeasonId)!);

    (Notice<ChangeSet>, ResourceChange[])? MoveSeasonStory()
    {
        var season = Season;
        if (season.Quest.GetNextStepId() != battle.Id) return null;
        return (Requests.StoryGoesOn,
            [new SeasonStory(season).Move(), .. season.IsRunning ? [new SeasonPay(season).FillBank()] : Array.Empty<ResourceChange>()]);
    }

    /// <summary>In the archive another battle is on offer then.</summary>
    ResourceChange[] FollowSeason()
    {
        var season = Season;
        var following = new SeasonPay(season).FindFollowing(plan.SeasonCurrency);
        return season.IsRunning ? following : [.. following, new ChangeNavigate(Hero.ResourceId, SeasonBeginning.DrawBattles(random))];
    }

    (Notice<ChangeSet>, ResourceChange[])? MoveHunt()
    {
        if (Hero.ActiveHuntProgress is not { } hunt || hunt.ResourceId != plan.ProgressId) return null;
        var notice = battle.BattleType is BattleData.Type.Regular or BattleData.Type.Dungeon ? Requests.HuntGoesOn
            : Requests.AccountChanged;
        return (notice, [new ChangeNavigate(
            Hero.ResourceId, new ChangeNavigate(hunt.ResourceId, new ChangeIntSet("PartIndex", hunt.PartIndex + 1)))]);
    }

    /// <summary>The day may have turned, and another battle stands in its place.</summary>
    (Notice<ChangeSet>, ResourceChange[])? EndChallenge() =>
        member.DailyBattles.Find(challenge => challenge.ResourceId == plan.ProgressId)?.BattleId == battle.Id
            ? (Requests.ChallengeDone, [new ChangeNavigate(
                plan.ProgressId, new ChangeIntSet("DailyBattleState", (int)DailyBattleState.Completed))])
            : null;

    ResourceChange RecordDungeon()
    {
        var open = Math.Max(2, plan.Difficulty + 1);
        return member.GetDungeonByChapterId(plan.ChapterQuestId) is { } known
            ? new ChangeNavigate(known.ResourceId,
                [new ChangeIntSetIfGreater("DifficultyHighestCompleted", plan.Difficulty),
                    new ChangeIntSetIfGreater("UnlockedDifficulty", open)])
            : new ChangeObjectAdd("Dungeon",
            [
                new ChangeIntSet("DungeonChapterId", plan.ChapterQuestId), new ChangeIntSet("DifficultyHighestCompleted", plan.Difficulty),
                new ChangeIntSet("UnlockedDifficulty", open),
            ]);
    }

    /// <summary>The first difficulties are open to everybody.</summary>
    IEnumerable<ResourceChange> OpenDifficulty()
    {
        if (plan.Difficulty >= GameVariables.Inst.BaseDifficultyCount)
            yield return new ChangeIntSetIfGreater("UnlockedDifficulty", plan.Difficulty + 1);
    }
}
