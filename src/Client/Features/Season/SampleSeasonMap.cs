namespace Ostrevan.Client.Tools;

/// <summary>A season of the archive whose story is played on a map, for somebody who stands at its first fork.</summary>
static class SampleSeasonMap
{
    public const int SeasonId = 0;
    const int Stop = 2, LastStep = 1, StopsDone = 0b110;

    public static SeasonMenu.InitData Open(Member member)
    {
        var season = SeasonDataManager.Get(SeasonId)!;
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(),
        [
            SeasonProgressResource.Create(
                season.Id, member.GetDate(), active: false, season.FileBase!, skirmishRand: 0, BattlePassType.Free),
            new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, season.Id),
            QuestProgressResource.CreateSeasonQuest(
                season.ChapterQuestUnlockDates![0].Data, season.Id, QuestData.InvalidProgress, difficulty: 0),
            new ChangeObjectAdd("AdventureSeasonProgress",
            [
                new ChangeIntSet("AdventureId", season.AdventureId), new ChangeIntSet("ActiveDifficulty", 1),
                new ChangeIntSet("CurrentNodeId", Stop), new ChangeIntSet("CurrentStepIndex", LastStep),
                new ChangeIntSet("CompletedNodes0", StopsDone),
            ]),
        ]));
        return new SeasonMenu.InitData(season.Id);
    }
}
