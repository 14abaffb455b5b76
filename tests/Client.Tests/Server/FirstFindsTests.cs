using Ostrevan.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Net;
using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the story gives to those who have just begun it.</summary>
public sealed class FirstFindsTests(ServerContentFixture fixture) : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("finds");

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>Who has just chosen a hero is to win by that hero's spells.</summary>
    [Fact]
    public async Task NoSpellOfTheFirstTwoPartsStrikesHarderThanTheHerosOwn()
    {
        const int battles = 3;
        await using var server = await GameServer.StartAsync(fixture.Content, GameDatabase.TryOpen(folder.FullName)!);
        for (var hero = 0; hero < (int)ProfessionType.NumProfession; hero++)
        {
            var player = new StoryPlayer(server, seed: 1, hero);
            // What a part gives is there when the next one's first battle begins.
            Assert.All(player.Play().TakeWhile(fight => fight.Step < battles), fight => Assert.True(fight.IsVictory));

            var stats = player.Member.GetActiveHeroStats(ignoreSpells: false);
            var strongest = player.Member.NormalSpells.MaxBy(spell =>
                stats.GetScalingSpellDamage(DataManager<SpellData>.Get(spell.SpellId)!, spell.Level))!;
            Assert.True(player.Member.NormalSpells.Count() > battles, "Nothing was found.");
            Assert.Contains(strongest.SpellId, DataManager<CharacterData>.Get(hero)!.Progress_SpellIds!.Values);
        }
    }

    [Fact]
    public void TheStoryAndTheFirstChestsGiveNoGearTwice()
    {
        var recipes = new Recipes(fixture.Content);
        var story = DataManager<ChapterQuestData>.Inst!.AllData!.Where(chapter => chapter.Id is >= 700001 and <= 700003)
            .SelectMany(chapter => chapter.Parts!).Select(part => part.FirstClearReward);
        var chests = recipes.ByName.Keys.Where(name => name.StartsWith("tutorial_chest_", StringComparison.Ordinal));

        var gear = story.Concat(chests).SelectMany(recipes.ChangesOf).OfType<ChangeItemObjectAdd>()
            .Select(found => found.CollectableIds.Single()).ToArray();

        Assert.NotEmpty(gear);
        Assert.Distinct(gear);
    }

    /// <summary>The guide says so when it is opened.</summary>
    [Fact]
    public void TheLastOfTheFirstChestsHoldsAllThatAPlainWeaponNeedsToBecomeRarer()
    {
        var found = new Recipes(fixture.Content).ChangesOf(Tutorials.TutorialChestRecipe(Tutorials.Id.OpenChestEvolveWeapon));
        var weapon = new ItemDataProgress(300002, 5, ElementType.None, RarityType.Common, addDefaultUniqueAbility: false, null);
        var price = GameVariables.Inst.GetCollectableEvolveCost(weapon, null, null);
        Assert.NotEmpty(price);
        Assert.All(price, cost => Assert.Contains(found, gain =>
            gain.GetResourceHash() == cost.GetResourceHash() && gain.GetAmount() >= cost.GetAmount(alwaysPositive: true)));
    }
}
