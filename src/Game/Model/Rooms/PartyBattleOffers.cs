namespace Ostrevan;

/// <summary>The battles to which a player can lead a party, in the order of their chapters.</summary>
public sealed class PartyBattleOffers
{
    /// <summary>Chapters that are over have a dungeon; a skirmish has each that the story has reached.</summary>
    public PartyBattleOffers(Member member)
    {
        if (member.GetActiveHero()?.StoryQuestProgress is not { } story) return;
        story.GetNextProgress(out var next, out _);
        foreach (var chapter in StoryQuestDataManager.GetMainStoryChapters())
        {
            if (chapter.Id == GameVariables.Inst.Tutorial.PrologueQuestId) continue;
            if ((chapter.Id < next || next == -1) && chapter.GetDungeonId() is { } dungeon) Dungeons.Add(dungeon);
            if ((chapter.Id <= next || next == -1) && member.GetSkirmishBattleId(chapter.Id) is var skirmish
                && BattleData.IsInBattleIdRange(skirmish)) Skirmishes.Add(skirmish);
        }
    }

    public List<int> Dungeons { get; } = [];
    public List<int> Skirmishes { get; } = [];

    public bool Has(int battleId) => Dungeons.Contains(battleId) || Skirmishes.Contains(battleId);

    /// <summary>Whether the story has come so far; of the battles in a chapter it may offer another one.</summary>
    public bool Reaches(int battleId)
    {
        if (Has(battleId) || PartyRoomInfo.GetBattleTypeForId(battleId) == PartyRoomInfo.SelectedBattleType.Dungeon) return Has(battleId);
        var chapter = StoryQuestDataManager.GetChapterIndexFromBattleId(battleId);
        return Skirmishes.Exists(own => StoryQuestDataManager.GetChapterIndexFromBattleId(own) == chapter);
    }
}
