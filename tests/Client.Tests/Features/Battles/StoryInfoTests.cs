/*
 * Checks what the story tells of its fights: which battle comes next, who is shown as an enemy,
 * whether the hero is fit for it, and when gear is marked as new. The menu tests work on one
 * bench, made anew for each test, and change its account through change sets. Chapters, battles
 * and characters come from the static DataManager, so a test that alters them has to put them
 * back.
 */
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class StoryInfoTests(ServerContentFixture fixture) : IDisposable
{
    /// <summary>
    /// The rows for the next fight count on this chapter's data. In part 0, steps 0 and 1 both give
    /// 400000, because a talk passes on to the fight behind it; in part 6, step 2 is the closing
    /// talk, so nothing follows and the result is null.
    /// </summary>
    const int Chapter = 700001;

    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    /// <summary>The first part is a talk and two fights, the seventh a talk, a fight and a talk.</summary>
    [Theory]
    [InlineData(0, 0, 400000)]
    [InlineData(0, 1, 400000)]
    [InlineData(0, 2, 400001)]
    [InlineData(6, 2, null)]
    public void TheNextFightOfAPartIsFound(int part, int step, int? battle) =>
        Assert.Equal(battle, StoryInfoPopupMenu.GetNextBattleDataInPart(Chapter, QuestData.GetProgressFlags(part, step))?.Id);

    /// <summary>One that is still being written is announced already.</summary>
    [Fact]
    public void AChapterWithoutPartsHasNoFight()
    {
        var chapter = DataManager<ChapterQuestData>.Get(Chapter + 1)!;
        var parts = chapter.Parts;
        // The method under test finds the chapter by its id in the same DataManager, so the
        // emptied Parts reach it there. The finally block restores them even when the assertion
        // fails, or later tests would meet a chapter without parts.
        try
        {
            chapter.Parts = [];
            Assert.Null(StoryInfoPopupMenu.GetNextBattleDataInPart(chapter.Id, QuestData.InvalidProgress));
        }
        finally
        {
            chapter.Parts = parts;
        }
    }

    /// <summary>
    /// Part 6 is a talk, a fight and a talk. From step 0 the fight still lies ahead, so the enemy
    /// panel is on and has a boss; from step 2 there is none, and the panel must be off.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void APartWithoutAFightTellsOfNobody(int step, bool hasFight)
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(
            "Hero/PF_Menu_StoryInfoPopup", new StoryInfoPopupMenu.StoryInfoPopupData(Chapter, partIndex: 6, stepIndex: step, ""));
        bench.Frames(12);
        var menu = (StoryInfoPopupMenu)popups.CurrentMenu!;
        Assert.Equal(hasFight, menu.EnemyPanelGroup.ActiveSelf);
        Assert.Equal(hasFight, menu.EnemiesPanel.Cast.Boss != null);
        if (!hasFight) return;
        // The press puts the preview on the same popup layer, and it must hold the boss alone.
        menu.EnemiesPanel.BossEnemyItem.ButtonOnSelected();
        bench.Frames(12);
        Assert.Equal([menu.EnemiesPanel.Cast.Boss!.Id], Assert.IsType<CharacterPreviewDetailedMenu>(popups.CurrentMenu).CharacterIds);
    }

    /// <summary>Whoever stands out is shown apart.</summary>
    [Theory]
    [InlineData("1 2 3", 0, 0, "1 2", 3, null)]
    [InlineData("1 2", 0, 0, "", 2, 1)]
    [InlineData("1 2", 3, 0, "1 2", 3, null)]
    [InlineData("1 2", 3, 4, "1 2", 4, 3)]
    public void EnemiesAreShownByTheirRank(string ids, int miniBoss, int boss, string others, int? first, int? second)
    {
        var enemies = DataManager<CharacterData>.Inst!.AllData!.Where(character => CharacterData.IsInEnemyCharacterIdRange(character.Id))
            .Select(character => character.Id).ToList();
        // The rows name enemies by their position in the list, and IndexOf turns the results back
        // into such numbers. 0 is kept for "none", so the first enemy in the list is not used.
        int Id(int number) => number == 0 ? 0 : enemies[number];
        // Without named ranks the last of the ids becomes the boss: "1 2 3" gives boss 3 and
        // others 1 and 2. Of just two, the first becomes the mini boss and nobody is left over. A
        // named mini boss without a boss moves up to the boss's place, as 3 does in the third row;
        // with boss 4 beside it, 3 stays second.
        var cast = BattleCast.Of(
            new BattleData { EnemyIds = [.. ids.Split(' ').Select(int.Parse).Select(Id)], MiniBossId = Id(miniBoss), BossId = Id(boss) },
            0);
        Assert.Equal(others, string.Join(' ', cast.Others.Select(character => enemies.IndexOf(character.Id))));
        Assert.Equal((first, second),
            (cast.Boss == null ? null : enemies.IndexOf(cast.Boss.Id),
                cast.MiniBoss == null ? null : (int?)enemies.IndexOf(cast.MiniBoss.Id)));
    }

    /// <summary>Heroes who are far too weak are shown where they get stronger, and those who are far too strong where it is worth the way.
    /// Without an enemy nobody is either. The story is the way on for beginners, who have no other, and for all who have something to put
    /// on or to improve: it leads to that first.</summary>
    [Theory]
    [InlineData(700001, 0, 0, true, true, false, true, false, true)]
    [InlineData(700001, 6, 1, true, true, false, false, false, true)]
    [InlineData(700003, 6, 0, true, true, true, false, false, true)]
    [InlineData(700003, 6, 0, true, false, true, false, false, false)]
    [InlineData(700003, 6, 0, false, false, false, false, false, true)]
    [InlineData(700003, -1, -1, true, true, false, false, true, true)]
    public void TheSummaryTellsWhetherTheHeroIsFitForTheStory(int chapter, int part, int step, bool canPractise, bool canImproveGear,
        bool hadBetterPractise, bool isTooEasy, bool isOver, bool isWayOn)
    {
        var member = bench.Room.Account;
        var parts = DataManager<ChapterQuestData>.Get(chapter)!.Parts!;
        // A negative part stands for a finished chapter: the last part, with a step one beyond its
        // last index.
        if (part < 0) (part, step) = (parts.Length - 1, parts[^1].Steps!.Length);
        var hero = member.GetActiveHero()!;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("MainHeroId", 0),
            new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(chapter, QuestData.GetProgressFlags(part, step), null))));
        // Removing all items and normal spells leaves nothing to put on or improve. The third and
        // fourth rows differ in this alone, and the fight button loses its highlight; in the fifth
        // it has it again, because there is no practice to turn to.
        if (!canImproveGear)
            member.ApplyChangeSet(ChangeSet.Of(0, [.. member.Items.Concat<ICollectable>(member.NormalSpells)
                .Select(owned => new ChangeObjectRemove(owned.ResourceId))]));
        var practice = Kit.Box("Practice");
        var hunts = Kit.Box("Hunts");
        var end = Kit.Box("End");
        var fight = (VyrnButton)Kit.Button("Fight");
        // Noted before SetStoryData runs, since the highlight is recognised only by the look
        // differing from this one.
        var plain = fight.Object.GetComponent<ControlLook>()!.Normal;
        var summary = new ActiveHeroCollectableMetroTileButton
        {
            SkirmishButton = practice, HuntsButton = hunts, StoryCompleteHolder = end,
            SkirmishButtonMinDifficulty = BattleChallengeDifficulty.VeryHard, FightButton = fight,
        };
        summary.SetStoryData(
            member.GetActiveHero()!.StoryQuestProgress, member.GetActiveHero(), highlightFightButton: true,
            showSkirmishButtonIfTooDifficult: canPractise, showHuntsButtonIfTooEasy: true, difficulty: 0);
        Assert.Equal((hadBetterPractise, isTooEasy, isOver, isWayOn),
            (practice.ActiveSelf, hunts.ActiveSelf, end.ActiveSelf, fight.Object.GetComponent<ControlLook>()!.Normal != plain));
    }

    [Fact]
    public void WhatHasBeenSeenIsNoLongerMarkedAsNew()
    {
        const int New = (int)CollectableUtility.FlagTypes.New;
        var member = bench.Room.Account;
        var menu = bench.Push(new VyrnMenu());
        var loadout = HeaderLoadoutItems.Create(() => menu);
        menu.Object.Add(loadout.Object);
        Mark(change => new ChangeIntFlagAdd("Flags", change));
        loadout.SetData(member);
        Assert.True(loadout.Gear.NotificationIcon!.Object.ActiveSelf);
        // SetData is not called again: the icon has to go out through the change set alone.
        Mark(change => new ChangeIntFlagRemove("Flags", change));
        Assert.False(loadout.Gear.NotificationIcon.Object.ActiveSelf);

        // Covers each item the member owns, because a single one left with the mark could keep the
        // icon lit. The caller decides whether the flag is added or removed.
        void Mark(Func<int, ResourceChange> change) => member.ApplyChangeSet(ChangeSet.Of(
            0, [.. member.Items.Select(item => new ChangeNavigate(item.ResourceId, change(New)))]));
    }
}
