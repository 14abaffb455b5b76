/*
 * Checks what a hero's quest records say about finished chapters, side quests and dungeon access.
 * The hero has one main quest record, and a chapter's state follows from its place relative to
 * that quest and from the progress flags. Side quests are judged by their chapter and by whether
 * they still have a record. Most tests use the Hero helper; the dungeon test builds its own tree
 * to set a level.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class HeroQuestTests
{
    const int Begun = 1;
    const int NotBegun = -1;
    /// <summary>
    /// Bit 0 marks the quest as begun and the bit at StepStart marks its first step, which is
    /// enough to finish 700001.
    /// </summary>
    const int LastPartDone = 1 | 1 << QuestData.StepStart;

    static HeroResource Hero(int questId, int progressFlags, params (int QuestId, string Follower)[] sideQuests)
    {
        var hero = new TestResource("Hero", 1)
        {
            new TestResource("QuestProgress", 2) { { "QuestId", questId }, { "ProgressFlags", progressFlags } },
        };
        // The quest id doubles as resource id, which keeps these records clear of ids 1 and 2 used
        // above.
        foreach (var (id, follower) in sideQuests)
            hero.Add(new TestResource("QuestProgress", id) { { "QuestId", id }, { "FollowerId", follower } });
        return new TestAccount { hero }.Unpack().Heroes[0];
    }

    /// <summary>
    /// The hero is at 700002, so 700001 lies behind and counts as complete without a record of its
    /// own; the later 700003 and the unknown 700099 don't.
    /// </summary>
    [Theory]
    [InlineData(700001, true)]
    [InlineData(700003, false)]
    [InlineData(700099, false)]
    public void ChaptersBehindTheHeroAreComplete(int questId, bool isComplete) =>
        Assert.Equal(isComplete, Hero(700002, NotBegun).IsQuestComplete(questId));

    [Theory]
    [InlineData(Begun, false, false)]
    [InlineData(LastPartDone, true, true)]
    public void TheLastStepOfAChapterCompletesIt(int progressFlags, bool isComplete, bool hasDungeon)
    {
        var hero = Hero(700001, progressFlags);
        Assert.Equal(isComplete, hero.IsQuestComplete(700001));
        // Finishing chapter 1 opens the dungeon of chapter 1 only.
        Assert.Equal((hasDungeon, false), (
            hero.HasUnlockedDungeonByChapterIndex(1), hero.HasUnlockedDungeonByChapterIndex(2)));
    }

    /// <summary>
    /// Below level 50 the result is 2, whatever was reached. From 50 on the dungeon's unlocked
    /// difficulty counts, with 99 cut to 12, and a hero without a dungeon record gets 3.
    /// </summary>
    [Theory]
    [InlineData(49, 7, 2)]
    [InlineData(50, 7, 7)]
    [InlineData(50, 99, 12)]
    [InlineData(50, null, 3)]
    public void DifficultiesOfADungeonOpenAtTheHighestLevel(int level, int? reached, int difficulty)
    {
        var tree = new TestResource("Hero", 1)
        {
            { "Level", level }, new TestResource("QuestProgress", 2) { { "QuestId", 700002 } },
        };
        if (reached is { } highest)
            tree.Add(new TestResource("Dungeon", 3)
            {
                { "DungeonChapterId", 700001 }, { "UnlockedDifficulty", highest },
            });
        var hero = new TestAccount { tree }.Unpack().Heroes[0];
        // Chapter 700002 is still being played, so its dungeon gives -1.
        Assert.Equal((difficulty, -1), (
            hero.GetHighestUnlockedDungeonDifficulty(700001), hero.GetHighestUnlockedDungeonDifficulty(700002)));
    }

    /// <summary>
    /// With the hero at 700002, the side quest of the chapter before (700004) is complete even when
    /// the current chapter hasn't begun. The one of the current chapter (700005) also needs the
    /// chapter's flags to be something other than -1.
    /// </summary>
    [Theory]
    [InlineData(700004, NotBegun, true)]
    [InlineData(700005, NotBegun, false)]
    [InlineData(700005, QuestData.NoProgress, true)]
    [InlineData(700005, Begun, true)]
    public void ASideQuestIsCompleteWhenItsRecordIsGone(int questId, int progressFlags, bool isComplete)
    {
        Assert.Equal(isComplete, Hero(700002, progressFlags).IsQuestComplete(questId));
        // An existing record overrides all of that: the side quest is still running.
        Assert.False(Hero(700002, progressFlags, (questId, "Bard")).IsQuestComplete(questId));
    }

    /// <summary>
    /// Indexes start at 0 with quest 700000, so a hero still in that quest gets -1, and one who has
    /// begun 700001 gets 0.
    /// </summary>
    [Theory]
    [InlineData(700000, NotBegun, -1)]
    [InlineData(700001, Begun, 0)]
    [InlineData(700001, LastPartDone, 1)]
    public void AChapterCountsOnceItIsComplete(int questId, int progressFlags, int chapterIndex) =>
        Assert.Equal(chapterIndex, Hero(questId, progressFlags).GetHighestCompletedChapterIndex());

    [Fact]
    public void TheEarliestSideQuestIsActive()
    {
        // The later side quest is listed first, so the result 1 comes from comparing chapters, not
        // from record order.
        var hero = Hero(700002, Begun, (700005, "Guard"), (700004, "Bard"));
        Assert.Equal(1, hero.GetActiveSideQuestChapterIndex());
        Assert.True(hero.IsFollowerSideQuestActive("Guard", 2));
        Assert.False(hero.IsFollowerSideQuestActive("Guard", 1));
        Assert.False(hero.IsFollowerSideQuestActive("Fae", 1));
        // Without a side quest the result is int.MaxValue, which compares as later than any real
        // chapter.
        Assert.Equal(int.MaxValue, Hero(700002, Begun).GetActiveSideQuestChapterIndex());
    }

    [Fact]
    public void AHeroWithoutAStoryHasDoneNothing()
    {
        var hero = new TestAccount { new TestResource("Hero", 1) }.Unpack().Heroes[0];
        Assert.False(hero.IsQuestComplete(700000));
        Assert.Equal((-1, -1, -1), (
            hero.GetHighestCompletedChapterIndex(), hero.GetHighestUnlockedDungeonDifficulty(700001),
            hero.GetHighestUnlockedDungeonDifficulty(5)));
    }
}
