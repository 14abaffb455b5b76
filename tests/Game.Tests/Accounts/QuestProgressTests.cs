namespace Ostrevan.Game.Tests.Accounts;

public class QuestProgressTests
{
    static TestResource Quest(int id, int questId, int progressFlags, string follower = "") => new("QuestProgress", id)
    {
        { "QuestId", questId }, { "ProgressFlags", progressFlags }, { "FollowerId", follower },
    };

    static Member WithStory(string profession, params TestResource[] quests)
    {
        var record = new TestResource("ProfessionQuestProgress", 1)
        {
            { "Profession", Enum.Parse<ProfessionType>(profession) },
        };
        foreach (var quest in quests)
            record.Add(quest);
        return new TestAccount { record };
    }

    [Fact]
    public void AProfessionHasOneStory()
    {
        var member = WithStory("Paladin", Quest(2, 700002, 5), Quest(3, 700050, 0, "Bard"));
        var profession = member.ProfessionQuestProgressResources[ProfessionType.Paladin];
        Assert.Equal((2, 3), (
            profession.StoryQuestProgress!.ResourceId, profession.GetQuestProgressByQuestId(700050)!.ResourceId));

        var twice = new TestAccount
        {
            new TestResource("ProfessionQuestProgress", 1) { { "Profession", ProfessionType.Paladin } },
            new TestResource("ProfessionQuestProgress", 2) { { "Profession", ProfessionType.Paladin } },
        };
        Assert.Equal(
            "Member 7 already contains an entry for profession Paladin",
            Assert.Throws<InvalidOperationException>(twice.Unpack).Message);
    }

    [Fact]
    public void EqualPositionsAreEqual()
    {
        var quests = WithStory("Witch", Quest(2, 700002, 5), Quest(3, 700002, 5), Quest(4, 700002, 6))
            .ProfessionQuestProgressResources[ProfessionType.Witch].QuestProgress;
        Assert.Equal(quests[0], quests[1]);
        Assert.NotEqual(quests[0], quests[2]);
        Assert.Equal(1543501456, quests[0].GetHashCode());
    }

    [Fact]
    public void ConversationsAreToldHowFarAQuestIs()
    {
        var values = WithStory("Witch", Quest(2, 700002, 5))
            .ProfessionQuestProgressResources[ProfessionType.Witch].StoryQuestProgress!.ToObject();
        Assert.All(["PartIndex", "StepIndex", "CurrentPartComplete", "ChapterComplete"], name => Assert.Contains(name, values.Keys));
    }

    [Theory]
    [InlineData(-1, false, false)]
    [InlineData(1 | 3 << 22, true, false)]
    [InlineData(3 | 1 << 22, false, false)]
    [InlineData(3 | 3 << 22, true, true)]
    [InlineData(7, true, true)]
    public void AChapterEndsWithItsLastPart(int progressFlags, bool isPartComplete, bool isChapterComplete)
    {
        var part = new ChapterPartQuestData { Steps = [1, 2] };
        var chapter = new ChapterQuestData { Parts = [part, part, part] };
        var quest = WithStory("Shaman", Quest(2, 700002, progressFlags))
            .ProfessionQuestProgressResources[ProfessionType.Shaman].StoryQuestProgress!;
        Assert.Equal((isPartComplete, isChapterComplete), (
            quest.IsCurrentPartComplete(chapter), quest.IsChapterComplete(chapter)));
        Assert.False(quest.IsChapterComplete(null));
    }
}
