using Ostrevan.Adventure;

namespace Ostrevan.Server.Seasons;

/// <summary>A season's story that is played on a map. Each difficulty has a run of its own, which remembers what it has paid.</summary>
sealed class SeasonMap(PlayedSeason season, AdventureData map) : PlayedMap(season.Member, map)
{
    public SeasonMap(ServerContent content, PlayedSeason season) : this(season, ReadMap(content, season.Data.AdventureId))
    {
    }

    public override IAdventureContainerData Container => season.Data;
    public override AdventureSeasonProgressResource? Run =>
        Member.GetAdventureProgressByAdventureId<AdventureSeasonProgressResource>(Map.Id);

    public override SeasonMap RequireOpen()
    {
        season.RequireOpen();
        return this;
    }

    /// <summary>The archive pays in money of its own, and for what was paid before in coins.</summary>
    public override ResourceChange[] Pay(ResourceChange[] rewards, int nodeId) =>
    [
        .. SeasonUtility.ConvertSeasonCurrencyRewards(rewards, isArchive: !season.IsRunning, isReplay: Run!.IsNodeRewarded(nodeId)),
        new ChangeNavigate(Run.ResourceId, new ChangeBitArrayFlagAdd(ResourceCache.RewardedNodes, nodeId)),
    ];

    /// <summary>The first time, and then harder, for those who have come to the end.</summary>
    public ResourceChange[] BeginDifficulty(int difficulty)
    {
        if (RequireOpen().Run is not { } run)
            return difficulty == 0 ? Choose(difficulty) : throw new RefusedException("[ERROR]");
        var next = season.Data.GetNextDifficultyUnlock(run.Difficulty);
        return run.Completed && next?.Data == difficulty && next.Date <= season.Now
            ? Choose(difficulty) : throw new RefusedException("[ERROR]");
    }

    /// <summary>Only in the archive, and only what was played to its end.</summary>
    public ResourceChange[] Replay(int chapter, int difficulty)
    {
        var run = RequireOpen().Find(difficulty);
        if (season.IsRunning || run == null || !Map.NodeGroups.TryGet(chapter, out var group) || chapter > run.HighestChapterIndexCompleted)
            throw new RefusedException("[ERROR]");
        return [.. Choose(difficulty), run.ResetProgress(Map, group.Nodes![0].Id, retainEnergy: false)];
    }

    AdventureSeasonProgressResource? Find(int difficulty) =>
        Member.GetAdventureProgressByAdventureIdAndDifficulty<AdventureSeasonProgressResource>(Map.Id, difficulty);

    /// <summary>A run that was left goes on where it was.</summary>
    ResourceChange[] Choose(int difficulty) =>
    [
        .. Member.GetAllAdventureProgressResources(Map.Id).Where(run => run.ActiveDifficulty && run.Difficulty != difficulty)
            .Select(run => AdventureProgressResource.SetActiveDifficulty(run, active: false)),
        Find(difficulty) is { } known ? AdventureProgressResource.SetActiveDifficulty(known, active: true)
            : AdventureSeasonProgressResource.Create(Map, difficulty, active: true),
    ];
}
