using System.Globalization;
using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Battles;
using Ostrevan.Utility;

namespace Ostrevan.Client.Tests.Features.Inventory;

/// <summary>Levels and rarities of spells are worth their price, and heroes as they usually are fight as if there were none of this.
/// </summary>
public sealed class SpellStrengthTests : IDisposable
{
    readonly TextBench texts = new();

    public SpellStrengthTests(ServerContentFixture fixture)
    {
        Assert.NotNull(fixture.Content);
        texts.Load();
    }

    public void Dispose() => texts.Dispose();

    /// <summary>As players read it.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(40)]
    [InlineData(50)]
    public void EachStepOfASpellBringsMore(int heroLevel)
    {
        var stats = SampleHeroes.Create(1, heroLevel).CurrentStats!;
        var faults = new List<string>();
        foreach (var spell in DataManager<SpellData>.Inst!.AllData!.Where(spell => spell.Upgradeable))
        {
            var steps = StepsFor(spell.Id, heroLevel).ToArray();
            var told = Array.ConvertAll(steps, step => Numbers(LocalizationUtility.SpellDescription(step, stats)));
            for (var step = 1; step < steps.Length; step++)
                if (steps[step].Strength <= steps[step - 1].Strength
                    || told[step].Zip(told[step - 1]).Any(pair => pair.First < pair.Second))
                    faults.Add($"{spell.LuaFileBaseAddress}: step {step} brings nothing, or takes something away");
            var gain = told[^1].Zip(told[0]).Max(pair => pair.First / pair.Second);
            if (gain < (spell.HasFormula ? 1.5 : 1.05)) faults.Add($"{spell.LuaFileBaseAddress} only gets {gain:0.00} times as good");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Who changes what heroes have by then, in GearScoreData.json, writes this list into the game's variables.</summary>
    [Fact]
    public void UsualSpellsDoWhatTheirFormulasSay()
    {
        var heroes = Enumerable.Range(1, GameVariables.Inst.MaxHeroLevel).Select(level => SampleHeroes.Create(1, level)).ToArray();
        Assert.Equal(heroes.Select(hero => hero.Spells![0].Level), GameVariables.Inst.SpellStrength.UsualLevels);
        Assert.All(heroes.SelectMany(hero => hero.Spells!), spell => Assert.Equal(0, spell.AdditionalPower));
    }

    /// <summary>The level of what is still to be drawn is not known.</summary>
    [Fact]
    public void ASpellWithoutALevelIsOneOfTheFirst() =>
        Assert.All(Enumerable.Range(1, GameVariables.Inst.MaxHeroLevel), heroLevel => Assert.Equal(
            GameVariables.Inst.SpellStrength.GetAdditionalPower(1, 0, heroLevel, hasFormula: true),
            GameVariables.Inst.SpellStrength.GetAdditionalPower(-1, 0, heroLevel, hasFormula: true)));

    /// <summary>From the first level on, all that a hero of this level can buy.</summary>
    static IEnumerable<SpellDataProgress> StepsFor(int spellId, int heroLevel)
    {
        var first = new SpellDataProgress(spellId, 1, 0, 0, 0, 0, 0);
        return Enumerable.Range(0, first.CountUpgradeSteps() + 1).Select(step => first.GetUpgradeStep(step))
            .TakeWhile(step => step.Level <= heroLevel && GameVariables.Inst.RarityLevelRequirement[step.Rarity] <= heroLevel)
            .Select(step => new SpellDataProgress(spellId, step.Level, step.Rarity, 0, 0, 0, 0).InHandsOf(heroLevel));
    }

    static double[] Numbers(string text) =>
        [.. Regex.Matches(TextUtility.RemoveTags(text), @"\d[\d,]*(\.\d+)?").Select(number =>
            double.Parse(number.Value, NumberStyles.Number, CultureInfo.InvariantCulture))];
}
