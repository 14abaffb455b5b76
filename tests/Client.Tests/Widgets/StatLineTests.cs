using System.Globalization;
using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Battles;
using static Ostrevan.Client.CharacterStatExtensions;

namespace Ostrevan.Client.Tests.Widgets;

/// <summary>Stats as the player reads them.</summary>
public sealed class StatLineTests : IDisposable
{
    readonly TextBench texts = new TextBench().Load();

    /// <param name="fixture">Its game variables cap the stats.</param>
    public StatLineTests(ServerContentFixture fixture) => Assert.NotNull(fixture.Content);

    public void Dispose() => texts.Dispose();

    /// <summary>Colours become words.</summary>
    static string Read(CharacterSimpleDisplayStatData? line)
    {
        var text = line == null ? "-" : $"{line.LabelCode}: {line.Value} {line.CompareValue}".TrimEnd();
        foreach (var (color, word) in new[] { ("Stat_Buff", "up"), ("Stat_Debuff", "down"), ("Label_Text_white", "same") })
            text = text.Replace($"<color=#{TextUtility.ColorToHex(color)}>", word + " ");
        return text.Replace("</color>", "");
    }

    [Fact]
    public void EverythingOnASheetHasAName()
    {
        var sheet = new CharacterStatSheet(new CharacterStats()) { HasOpponent = true }.GetFullDisplayableStats();
        Assert.Equal(55, sheet.Count);
        Assert.All(sheet, line => Assert.DoesNotContain('[', line.LabelCode.Localize()));
    }

    /// <summary>Most of what gear adds to it gives no move by itself.</summary>
    [Theory]
    [InlineData("[SPEED_TOOLTIP]")]
    [InlineData("[STAT_SPEED_DESCRIPTION]")]
    public void SpeedTellsWhatTheNextMoveTakes(string text)
    {
        var speed = SampleHeroes.Create(1, 1).CurrentStats!.Speed;
        var ahead = GameVariables.Inst.SpeedRequiredPerAP.Where(required => required > speed);
        var told = Regex.Matches(text.Localize(), @"\d+").Select(number => int.Parse(number.Value, CultureInfo.InvariantCulture)).ToArray();
        Assert.NotEmpty(told);
        // How far gear leads is among the rules of the content.
        Assert.Equal(ahead.Take(told.Length), told);
    }

    [Fact]
    public void PowerMasteryAndDamageTellHowTheyHaveChanged()
    {
        CharacterStats now = new() { Power = 1012, Damage = 30, Masteries = [3, 8, 0, 0, 0] },
            before = new() { Power = 7, Damage = 1050, Masteries = [0, 9, 0, 0, 0] };
        Assert.Equal("Power: 1,012 up (+1,005)", Read(now.GetPowerDisplayableStat(before)));
        Assert.Equal("Ice mastery: 3", Read(now.GetMasteryDisplayableStat(0, before)));
        Assert.Equal("Poison mastery: 8 down (-1)", Read(now.GetMasteryDisplayableStat(1, before)));
        Assert.Equal("Damage: 1,042 down (-15)", Read(now.GetDamageDisplayableStat(before)));
        Assert.Equal("Damage: 0", Read(new CharacterStats().GetDamageDisplayableStat()));
        Assert.Equal("-", Read(new CharacterStats().GetDamageDisplayableStat(isCompact: true)));
        Assert.Contains("5 is not in range of stat Masteries, their length is 5",
            Assert.Throws<ArgumentOutOfRangeException>(() => now.GetMasteryDisplayableStat(5)).Message);
        Assert.Null(new CharacterStats().GetDisplayableStat("Masteries", element: 2, forceGetValue: true));
    }

    [Theory]
    [InlineData(10, 0, 10, 0, false, "Damage: 10")]
    [InlineData(10, 0, 10, 2, false, "Damage: same 10 to up 10")]
    [InlineData(10, -3, 1400, 0, false, "Damage: down 10 to same 1,400")]
    [InlineData(10, 0, 15, 3, true, "Damage: 13% up (+2%)")]
    [InlineData(-3, 0, -2, 0, true, "Damage: -2%")]
    [InlineData(0, 0, 0, 0, true, null)]
    public void DamageIsToldFromTheWeakestBlowToTheStrongest(int min, int minChange, int max, int maxChange, bool isBonus, string? expected)
    {
        var lines = new List<CharacterDisplayStatData>();
        Assert.Equal(expected != null,
            lines.AddDamageRangeDisplayStat("Damage", (min, minChange), (max, maxChange), isBonus, isCompact: true));
        Assert.Equal(expected == null ? [] : [expected], lines.Select(line => Read((CharacterSimpleDisplayStatData)line)));
    }

    /// <summary>A change is rounded as the two values have it, with all that they cannot hold.</summary>
    [Theory]
    [InlineData(10, 0.005f, "Critical hits: 10% up (+9.99%)")]
    [InlineData(5, 5.004f, "Critical hits: 5%")]
    public void SharesChangeByHundredths(float now, float before, string expected) =>
        Assert.Equal(expected,
            Read(new CharacterStats { CriticalHitChance = now }.GetDisplayableStat(
                "CriticalHitChance", new CharacterStats { CriticalHitChance = before })));

    [Theory]
    [InlineData("Speed", -1, 4, 2, 1.5f, "+7%")]
    [InlineData("CoinBonus", -1, 0, 0, 2, null)]
    [InlineData("ElementalDamageBonus", 2, 0, -5, 0.5f, "-2.5%")]
    [InlineData("ElementalDamageBonus", 2, 5, -10, 0.5f, "0%")]
    [InlineData("BlockChanceBonus", -1, 12.5f, 0, 3, "+12.5%")]
    public void ABonusTellsWhatStaysAndWhatGrows(string name, int element, float always, float perLevel, float levels, string? expected) =>
        Assert.Equal(expected, GetDisplayableBonusStat(
            CharacterStatTests.With(name, always), CharacterStatTests.With(name, perLevel), levels, name, element)?.Value);

    /// <summary>Of seven colours of mana only the five of the gems are told one by one.</summary>
    [Theory]
    [InlineData("2 2 2 2 2 2 2", "+3%")]
    [InlineData("2 0 0 4 0 0 0", "+3% +6%")]
    [InlineData("0 0 0 0 0 0 0", "")]
    public void ManaThatAllColoursBeginWithIsToldOnce(string mana, string expected)
    {
        var stats = new CharacterStats { StartMana = [.. mana.Split(' ').Select(float.Parse)] };
        var lines = GetStartManaDisplayableBonusStat(null, stats, 1.5f).ToArray();
        Assert.Equal(expected, string.Join(' ', lines.Select(line => line.Value)));
        Assert.All(lines, line => Assert.DoesNotContain('[', line.LabelCode));
    }
}
