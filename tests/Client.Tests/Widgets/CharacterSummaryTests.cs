/*
 * Checks the widgets that sum up a character: the header with name and gear score, the display of
 * spells, effects and stats, the tile whose pages of stats can be turned, and the column of stat
 * rows. A MenuBench around a sample member is set up for every case and disposed after it, since
 * xUnit makes a new instance of the class each time. The tests create a widget, feed it data and,
 * where something has to move, let frames pass through the bench. CreateEnemy supplies the boss
 * that fills the summary display.
 */
using System.Numerics;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.CharacterStatsTile;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class CharacterSummaryTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AHeaderTellsOfEverybodyWhatIsKnown()
    {
        var member = bench.Room.Account;
        var header = CharacterSummaryHeader.Create();
        header.Object.Awaken();
        header.SetData(member, member);
        Assert.Equal((member.Name, member.GetActiveHero()!.GetGearScore().Localize()),
            (header.HeroNameLabel.PlainText, header.GearScoreLabel.Text));
        var hero = member.GetActiveHero()!;
        // The id differs from the member's own, so this is somebody else, and the score has to
        // come from the Opponent: 1234 is written as "1,234".
        header.SetData(new Opponent
        {
            MemberId = member.MemberId + 1, MemberName = "Pim", GearScore = 1234, PortraitFrameIndex = 3,
            HeroDataProgress = hero.GetCharacterDataProgressAsVersusOpponent(member),
        }, member);
        Assert.True(header.PortraitFrame.FrameImage.IsSetAddress(AssetAddressUtility.GetPortraitFrame(3)));
        Assert.Equal(("Pim", "1,234"), (header.HeroNameLabel.PlainText, header.GearScoreLabel.Text));
        // Markup in a name has to come out as typed, so "<b>" stays in the plain text. No gear
        // score is given here, and the label still holds the "1,234" of the opponent before.
        header.SetData(new PartyMemberInfo { Name = "<b>Pim", ActiveHeroCharacterId = 3, ActiveHeroLevel = 31 },
            Palette.Light, Palette.Quiet, member);
        Assert.Equal(("<b>Pim", Palette.Light, "1,234"),
            (header.HeroNameLabel.PlainText, header.HeroNameLabel.Color, header.GearScoreLabel.Text));
        header.Object.Destroy();
    }

    /// <summary>What was told of somebody before is gone.</summary>
    [Fact]
    public void ASummaryShowsSpellsAboveEffectsAboveStats()
    {
        var display = CharacterSummaryDisplay.Create(isMirrored: true);
        var lua = new LuaManager();
        display.Object.Awaken();
        // Poison is described here and Sneezing is not, so one item is expected for the enemy's
        // two effects.
        var known = new Dictionary<string, BattleStatusEffect> { ["Poison"] = new("return {}", "Poison", lua, 1) };
        display.SetData(CreateEnemy(level: 40, "Poison", "Sneezing"), known);
        display.GetSimpleStatDisplay(0).SetData("7", "Power");
        var many = Shown(display.CreatedSpellItems);
        Assert.Equal((true, 1, true), (many > 1, Shown(display.CreatedStatusEffectItems), display.StatusEffectsTitle.Object.ActiveSelf));
        // Sibling order is compared over all children, so items that are switched off count as
        // well as those that are shown.
        Assert.Equal([.. display.CreatedSpellItems, display.StatusEffectsTitle, .. display.CreatedStatusEffectItems,
            display.StatsTitle, display.Stats],
            Enumerable.Range(0, display.ContentParent.ChildCount).Select(at => display.ContentParent.GetChild(at).Object).Select(Find));

        var weak = CreateEnemy(level: 40, "Poison");
        // With one spell left and no dictionary passed, what was made for the first enemy must be
        // switched off: several spells become 1, the one effect becomes 0, and its title goes with
        // it.
        weak.CharacterProgress!.Spells = weak.CharacterProgress.Spells![..1];
        display.SetData(weak);
        Assert.Equal((1, 0, false),
            (Shown(display.CreatedSpellItems), Shown(display.CreatedStatusEffectItems), display.StatusEffectsTitle.Object.ActiveSelf));
        display.Object.Destroy();
        lua.DestroyAllVMs();
        lua.CleanUp();

        // Reduces a child to the component the expected list names. A title has neither a tooltip
        // nor a stat display, so it is compared by its transform.
        Component Find(SceneObject part) =>
            part.GetComponent<HelpTooltip>() ?? (Component?)part.GetComponent<CharacterSummaryStatDisplay>() ?? part.Transform;
        static int Shown(IEnumerable<HelpTooltip> tooltips) => tooltips.Count(tooltip => tooltip.Object.ActiveSelf);
    }

    [Fact]
    public void ATileShowsOnePageHoweverFastOneTurns()
    {
        var tile = CharacterStatsTile.Create();
        var stats = new CharacterStats { Masteries = [0, 0, 7, 0, 0], LifeBonus = 5 };
        tile.Object.Awaken();
        tile.Initialise(stats, 100, SecondaryDisplayModeType.Defense_Stats);
        Expect(SecondaryDisplayModeType.Defense_Stats);
        var defense = tile.CurrentSecondaryDisplayStats;
        Assert.Contains(defense, line => line.LabelCode.Contains("LIFEBONUS", StringComparison.Ordinal));
        // Two turns without a frame between them: the second has to win while the first is still
        // under way.
        tile.CycleIntDisplay((int)SecondaryDisplayModeType.Utility_Stats);
        tile.CycleIntDisplay((int)SecondaryDisplayModeType.Masteries);
        Expect(SecondaryDisplayModeType.Masteries);
        Assert.Equal((false, "7"), (tile.SecondaryStatScroller.Object.ActiveSelf, tile.StatDisplayMasteries[2].Value!.Text));
        // The masteries have displays of their own and hide the scroller, so the list of defense
        // lines is still the same object, in spite of the utility page asked for in between.
        Assert.Same(defense, tile.CurrentSecondaryDisplayStats);

        // It begins again where it began before, also in the middle of a turn.
        tile.CycleIntDisplay((int)SecondaryDisplayModeType.Primary_Stats);
        // Without a mode the tile goes back to Defense_Stats, the one given to the first
        // Initialise, and not to the page it was turning to.
        tile.Initialise(stats, 100);
        Expect(SecondaryDisplayModeType.Defense_Stats);
        Assert.Throws<ArgumentException>(() => tile.Initialise(stats, 100, SecondaryDisplayModeType.Count));
        tile.Object.Destroy();

        // Ten frames let a turn finish. Then the page at the index of the mode must have alpha 1
        // and all others 0, so no page is left half faded.
        void Expect(SecondaryDisplayModeType mode)
        {
            bench.Frames(10);
            Assert.Equal(mode, tile.CurrentDisplayMode);
            Assert.All(tile.SecondaryDisplays, page => Assert.Equal(page == tile.SecondaryDisplays[(int)mode] ? 1 : 0, page.Alpha));
        }
    }

    [Fact]
    public void ThePageStaysWhereItWasReadWhenTheGearChanges()
    {
        var tile = CharacterStatsTile.Create();
        ((RectTransform)tile.Transform).SizeDelta = new Vector2(500, 400);
        tile.Object.Awaken();
        tile.Initialise(new CharacterStats(), 100, SecondaryDisplayModeType.Offense_Stats);
        bench.Frames(10);
        var list = tile.SecondaryStatScroller;
        // The position has to survive a refresh that brings other stats and asks for a reload, so
        // that the reader isn't thrown back to the top.
        list.Position = 20;
        tile.RefreshDisplay(new CharacterStats { LifeBonus = 5 }, 110, reloadStats: true);
        Assert.Equal(20, list.Position);
        tile.Object.Destroy();
    }

    /// <summary>Only what follows the first part changes places.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARowOnTheRightBeginsWithItsValue(bool isMirrored)
    {
        var column = CharacterSummaryStatDisplay.Create(isMirrored);
        var row = column.GetSimpleStatDisplay(0);
        // Asking again for the same index must return the row that exists, not add another.
        Assert.Same(row, column.GetSimpleStatDisplay(0));
        Component[] parts = [row.Icon!.Image!, row.Title, row.Value!];
        // The divider is left out of the reversal: a mirrored row reads divider, value, title,
        // icon.
        if (isMirrored) Array.Reverse(parts);
        Assert.Equal([row.Divider!.Object, .. parts.Select(part => part.Object)],
            Enumerable.Range(0, row.Transform.ChildCount).Select(at => row.Transform.GetChild(at).Object));
        column.Object.Destroy();
    }

    /// <summary>
    /// Builds an enemy from the first boss in the loaded data. Stats are calculated before the
    /// PuzzleCharacter is made from them, and each effect gets one tracker put straight into the
    /// dictionary, without a spell being cast.
    /// </summary>
    static PuzzleCharacter CreateEnemy(int level, params string[] effects)
    {
        var progress = new CharacterDataProgress(
            DataManager<CharacterData>.Inst!.AllData!.First(data => data.IsBoss), level, 300, ignoreSpells: false);
        progress.CalculateStats(addSpellSetBonuses: false);
        var enemy = new PuzzleCharacter(progress, 2, isPlayer: false, null, null, initialise: true);
        foreach (var effect in effects) enemy.CurrentStatusEffects[effect] = [new StatusEffectTracker(effect, 2, 2, -1, true, 1)];
        return enemy;
    }
}
