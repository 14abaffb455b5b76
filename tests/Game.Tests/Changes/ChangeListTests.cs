/*
 * Tests the ResourceUtility functions that work on lists: searching for changes inside others,
 * merging like changes, turning amounts into changes, dropping repeated collectables and switching
 * the active season. Most cases are written as recipe text, parsed with Read and compared through
 * Text or resource names. Merging alters an entry already in the list, so those tests keep a
 * reference to it and check the list as well as the entry.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class ChangeListTests
{
    /// <summary>
    /// Single quotes keep the attribute strings readable; the parser accepts them, while Text
    /// writes double quotes.
    /// </summary>
    const string Coin = "{ChangeIntAdd,'Coin',1}";
    const string Gem = "{ChangeIntAdd,'Gem',2}";

    /// <summary>The additions that are found inside a change, with and without entering navigations.</summary>
    [Theory]
    [InlineData(Coin, "Coin", "Coin")]
    [InlineData($"{{ChangeGroup,'',[{Coin},{Gem}]}}", "Coin Gem", "Coin Gem")]
    [InlineData($"{{ChangeGroup,'',[{{ChangeNavigate,'Hero',[{Coin}]}},{Gem}]}}", "Coin Gem", "Gem")]
    [InlineData(
        $"{{ChangeNavigate,'Hero',[{{ChangeNavigate,'Hero',[{Coin}]}},{{ChangeGroup,'',[{Gem}]}}]}}", "Coin Gem", "")]
    [InlineData($"{{ChangeWeightedRandom,'',[{{1,{Coin}}},{{1,{Gem}}}]}}", "Coin Gem", "Coin Gem")]
    [InlineData($"{{ChangeWeightedRandomByChestLevel,'',[{{1,{Coin}}}]}}", "Coin", "Coin")]
    [InlineData($"{{ChangeByGreaterThanOrEqualToChestLevel,'',[{{1,{Coin}}}]}}", "", "")]
    [InlineData($"{{ChangeNavigate,'Hero',[{{ChangeByGreaterThanOrEqualToChestLevel,'',[]}},{Gem}]}}", "Gem", "")]
    [InlineData($"{{ChangeIntAddFollowerCrystal,'',1,[{Coin}]}}", "Coin", "Coin")]
    [InlineData($"{{ChangeIntAddRandomFromPool,'',1,[],[{Coin}]}}", "Coin", "Coin")]
    [InlineData("{ChangeTimerSetDuration,'Timer',5}", "", "")]
    public void ChangesAreFoundInsideOthers(string text, string navigated, string direct)
    {
        // The leading ChangeEmpty makes sure that the search goes on past an entry that does not
        // match.
        ResourceChange[] changes = [new ChangeEmpty(), Read(text)];
        Check(navigated, canNavigate: true);
        Check(direct, canNavigate: false);

        // Compares the names in the order they were found, then checks that the single search
        // returns the very first object of the list search, or null when that list is empty. With
        // canNavigate false, additions below a ChangeNavigate are left out, even inside a group
        // within it.
        void Check(string names, bool canNavigate)
        {
            var found = ResourceUtility.GetResourceChangesOfType<ChangeIntAdd>(changes, canNavigate);
            Assert.Equal(names, string.Join(' ', found.Select(add => add.ResourceType)));
            Assert.Same(
                found.FirstOrDefault(), ResourceUtility.GetResourceChange<ChangeIntAdd>(changes, canNavigate));
        }
    }

    /// <summary>
    /// The single and the list search differ here: a ChangeIntAddRandomFromPool is returned by the
    /// list search only, a ChangeIntAddFollowerCrystal by neither. A null list gives an empty
    /// result rather than an exception.
    /// </summary>
    [Fact]
    public void SomeKindsAreNeverFoundThemselves()
    {
        ResourceChange[] changes = [new ChangeIntAddFollowerCrystal(1), new ChangeIntAddRandomFromPool("", 1, [])];
        Assert.Null(ResourceUtility.GetResourceChange<ChangeIntAddFollowerCrystal>(changes));
        Assert.Null(ResourceUtility.GetResourceChange<ChangeIntAddRandomFromPool>(changes));
        Assert.Empty(ResourceUtility.GetResourceChangesOfType<ChangeIntAddFollowerCrystal>(changes));
        Assert.Single(ResourceUtility.GetResourceChangesOfType<ChangeIntAddRandomFromPool>(changes));
        Assert.Empty(ResourceUtility.GetResourceChangesOfType<ChangeIntAdd>(null));
    }

    [Fact]
    public void OnlyWhatWasDrawnCanCount()
    {
        var random = (ChangeWeightedRandom)Read($"{{ChangeWeightedRandom,'',[{{1,{Coin}}}]}}");
        Assert.Equal(
            "Cant use choosenRandomChanges if change set not applied",
            Assert.Throws<InvalidOperationException>(() => Drawn()).Message);
        // The possible change adds Coin but the chosen one adds Gem, so finding just Gem proves
        // that the possibilities are ignored. The chosen group is searched inside as well.
        random.ChosenChange = new ChangeGroup(new ChangeIntAdd("Gem", 2));
        Assert.Equal("Gem", Assert.Single(Drawn()).ResourceType);

        // Runs the search anew on each call, so the same query fails before ChosenChange is set
        // and succeeds afterwards.
        List<ChangeIntAdd> Drawn() =>
            ResourceUtility.GetResourceChangesOfType<ChangeIntAdd>([random], choosenRandomChanges: true);
    }

    /// <summary>
    /// A null third text means that both changes must stay separate. Kind and resource both have to
    /// match, so adding 1 Energy does not merge with a ChangeIntAddEnergy, and even two identical
    /// ChangeIntSet entries stay apart. Navigations to the same target merge their contents in
    /// turn: Coin 1 and 2 become 3, and Gem, which has no partner, is appended.
    /// </summary>
    [Theory]
    [InlineData("{ChangeIntAdd,'Coin',1}", "{ChangeIntAdd,'Coin',2}", "{ChangeIntAdd,'Coin',3}")]
    [InlineData("{ChangeIntRemove,'Coin',-1}", "{ChangeIntRemove,'Coin',-2}", "{ChangeIntRemove,'Coin',-3}")]
    [InlineData("{ChangeIntAdd,'Coin',1}", "{ChangeIntAdd,'Gem',2}", null)]
    [InlineData("{ChangeIntAdd,'Energy',1}", "{ChangeIntAddEnergy,'Sun',2}", null)]
    [InlineData("{ChangeIntSet,'Coin',1}", "{ChangeIntSet,'Coin',1}", null)]
    [InlineData("{ChangeObjectAdd,'Mail',[]}", "{ChangeObjectAdd,'Mail',[]}", null)]
    [InlineData("{ChangeIntAddRandomAndDouble,'Coin',1,2 1}", "{ChangeIntAddRandomAndDouble,'Coin',1,2 1}", null)]
    [InlineData("{ChangeIntAddRandomWithQualityByChestLevel,'Rune',1,2}",
        "{ChangeIntAddRandomWithQualityByChestLevel,'Scroll',1,2}", null)]
    [InlineData("{ChangeNavigate,'Hero',[{ChangeIntAdd,'Coin',1}]}",
        "{ChangeNavigate,'Hero',[{ChangeIntAdd,'Gem',2},{ChangeIntAdd,'Coin',2}]}",
        "{ChangeNavigate,'Hero',[{ChangeIntAdd,'Coin',3},{ChangeIntAdd,'Gem',2}]}")]
    [InlineData("{ChangeNavigate,'Hero',[]}", "{ChangeNavigate,'Minion',[]}", null)]
    [InlineData("{ChangeNavigateSeasonProgress,'1', [{ChangeIntAdd,'Coin',1}]}",
        "{ChangeNavigateSeasonProgress,'1',[{ChangeIntAdd,'Coin',2}]}",
        "{ChangeNavigateSeasonProgress,'1', [{ChangeIntAdd,'Coin',3}]}")]
    [InlineData("{ChangeNavigateSeasonProgress,'1',[]}", "{ChangeNavigateSeasonProgress,'2',[]}", null)]
    public void LikeChangesAreMerged(string text, string other, string? merged)
    {
        List<ResourceChange> changes = [new ChangeEmpty(), Read(text)];
        var kept = changes[1];
        var added = Read(other);
        ResourceUtility.AddOrConsolidate(changes, added);
        // A merge changes the existing entry and leaves the list at two entries; otherwise the new
        // change goes to the end.
        Assert.Equal(merged == null ? [changes[0], kept, added] : [changes[0], kept], changes);
        if (merged != null) Assert.Equal(merged.Replace('\'', '"'), kept.Text());
    }

    [Fact]
    public void SelectionsAreMergedByWhatTheyShow()
    {
        List<ChangeApplySelected> changes = [];
        for (var amount = 1; amount <= 2; amount++)
        {
            // The candidate lists are empty, so the display change is all that the selections can
            // be matched by. Coin 1 and Coin 2 become one entry showing 3.
            var selection = new ChangeWeightedRandomByChestLevel([]);
            selection.SetDisplayChange("Coin", amount);
            ResourceUtility.AddOrConsolidate(changes, selection);
        }
        // A selection without a display change finds no partner and stays an entry of its own,
        // hence the null.
        ResourceUtility.AddOrConsolidateRange(changes, [new ChangeWeightedRandomByChestLevel([])]);
        Assert.Equal([3, null], changes.Select(change => ((ChangeIntAdd?)change.DisplayChange)?.Value));
    }

    /// <summary>
    /// The product is rounded up to a whole number: 2.5 gives 3, while 2 * 1.5 is exactly 3 and
    /// stays. The float 0.1 is slightly above a tenth once widened to double, so times 10 it lies
    /// just over 1 and gives 2.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 1, 3)]
    [InlineData(2, 1.5, 3)]
    [InlineData(0.1f, 10, 2)]
    public void AmountsAreRoundedUp(float amount, double multiplier, int count)
    {
        List<ChangeIntAdd> results = [];
        ResourceUtility.ConvertToResourceChanges(
            ref results, new() { ["Coin"] = amount }, multiplier, (hash, value) => new ChangeIntAdd(hash, value));
        Assert.Equal(("Coin", count), (results[0].ResourceType, results[0].Value));
    }

    [Fact]
    public void TheFirstCollectableOfEachIdIsKept()
    {
        // The spells get resource ids 1, 2 and 3 with SpellIds 200004, 200007 and 200004. The
        // third repeats the first one's SpellId and is dropped, and the null in front is skipped.
        var spells = new[] { 4, 7, 4 }
            .Select((id, i) => (ICollectable)new TestResource("Spell", i + 1) { { "SpellId", 200000 + id } }.View);
        Assert.Equal(
            [1L, 2L], ResourceUtility.GetUniqueResourceList([null, .. spells])!.Select(spell => spell.ResourceId));
        // A null list comes back as null, not as an empty list.
        Assert.Null(ResourceUtility.GetUniqueResourceList<ICollectable>(null));
    }

    [Fact]
    public void OnlyOneEventIsActive()
    {
        // The first number is the resource id, the second the SeasonId. Resource 12 belongs to
        // season 9, so it would be activated by mistake if the ids were mixed up.
        Member member = new TestAccount
        {
            NewSeason(11, 12, 0), NewSeason(12, 9, 1), NewSeason(13, 5, 0),
        };
        var set = new ChangeSet(Date);
        // Only differences are recorded: resource 11 has season 12 and is switched on, 12 was
        // active and is switched off, and 13 is already inactive and gets no change. The changes
        // are collected in the set, each under a navigation to its resource id.
        ResourceUtility.ActivateEventProgress(member.Seasons, set, 12);
        Assert.Equal(
            [
                "{ChangeNavigate,\"11\",[{ChangeIntSet,\"Active\", 1}]}",
                "{ChangeNavigate,\"12\",[{ChangeIntSet,\"Active\", 0}]}",
            ],
            set.Changes.Select(change => change.Text()));

        static TestResource NewSeason(long id, int seasonId, int active) =>
            new("SeasonProgress", id) { { "SeasonId", seasonId }, { "Active", active } };
    }
}
