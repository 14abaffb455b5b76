using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class CharacterStatTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData("Power", -1, 12, 12, "12", "")]
    [InlineData("Power", -1, 12, 7, "12", "Stat_Buff")]
    [InlineData("Power", -1, 12, 15, "12", "Stat_Debuff")]
    [InlineData("Power", -1, 0, 3, null, "")]
    [InlineData("BlockChanceBonus", -1, 95, 120, "<b>", "")]
    [InlineData("Masteries", 2, 0, 0, "0", "")]
    [InlineData("ElementalDamageBonus", 2, 0, 0, null, "")]
    [InlineData("ElementalDamageBonus", 2, 0, 4, "[STAT_PERCENTAGE]", "Stat_Debuff")]
    public void AStatTellsItsValueAndHowItHasChanged(string name, int element, float value, float before, string? expected, string color)
    {
        var line = With(name, value).GetDisplayableStat(name, With(name, before), element);
        Assert.Equal(expected == null, line == null);
        if (line == null) return;
        Assert.StartsWith(expected!, line.Value);
        Assert.Equal(color == "" ? "" : $"<color=#{TextUtility.ColorToHex(color)}>",
            line.CompareValue.Split('>')[0] + (color == "" ? "" : ">"));
    }

    internal static CharacterStats With(string name, float amount)
    {
        var stats = new CharacterStats();
        var field = typeof(CharacterStats).GetField(name)!;
        object[] kinds = [(int)amount, amount, Enumerable.Repeat((int)amount, 5).ToArray(), Enumerable.Repeat(amount, 5).ToArray()];
        field.SetValue(stats, kinds.Single(kind => kind.GetType() == field.FieldType));
        return stats;
    }

    /// <summary>What is added to a stat is told as the whole of it. Who cannot block reads so.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(0)]
    public void ASheetGroupsWhatIsMoreThanTheCore(int block)
    {
        var stats = new CharacterStats { Power = 9, Armor = 9, Block = block, CriticalHitChance = 5, BlockChanceBonus = 3, CoinBonus = 10 };
        var lines = stats.GetDisplayableSecondaryStats(includeIfZero: false).Select(entry => $"{entry.Type} {entry.Stat.LabelCode}");
        Assert.Equal(["Defense [STAT_BLOCKCHANCE]", "Defense [STAT_BLOCKAMOUNT]", "Offense [STAT_CRITICALHITCHANCE]",
            "Utility [STAT_COINBONUS]"], lines);
    }

    [Fact]
    public void WhoeverCastsFireSpellsDoesNotReadThatTheirFireDamageIsNothing()
    {
        var stats = new CharacterStats { ElementalDamageBonus = [0, 0, 0, 4, 0], ElementalDamageProtection = new float[5] };
        var lines = stats.GetDisplayableSecondaryStats(includeIfZero: true).Select(entry => entry.Stat.LabelCode).ToList();
        Assert.Equal("[STAT_ELEMENTALDAMAGEBONUS_03]", Assert.Single(lines, line => line.Contains("_ELEMENTAL", StringComparison.Ordinal)));
        Assert.Contains("[STAT_CRITICALHITCHANCE]", lines);
    }

    [Theory]
    [InlineData(StatLabel.Plain, "[STAT_POWER]")]
    [InlineData(StatLabel.Value, "[STAT_N_POWER]")]
    [InlineData(StatLabel.Caps | StatLabel.Value, "[STAT_POWER_HEADER]")]
    [InlineData(StatLabel.PvP, "[STAT_POWER_PVP]")]
    public void AStatHasSeveralNames(StatLabel label, string expected) =>
    Assert.Equal(expected, CharacterStatExtensions.BuildStatDisplayName("Power", label));

    [Theory]
    [InlineData(true, false, StatType.All,
        "TIER1 POWER VITALITY TIER2 ARMOR TIER3 OFFENSE DAMAGEBONUS_ELITE DEFENSE DAMAGEPROTECTION_02 UTILITY MAXLIFE COINBONUS")]
    [InlineData(false, true, StatType.All, "TIER1 POWER VITALITY TIER2 ARMOR TIER3 DEFENSE DAMAGEPROTECTION_02")]
    [InlineData(true, true, StatType.Tier3, "TIER3 OFFENSE DAMAGEBONUS_ELITE DEFENSE ARMOR UTILITY COINBONUS")]
    public void ASheetTellsWhatThereIsToTell(bool isPlayer, bool isInBattle, StatType types, string expected)
    {
        var stats = new CharacterStats
        {
            Power = 9, Vitality = 5, Armor = 4, EliteDamageBonus = 2, CoinBonus = 5, ElementalDamageProtection = [0, 0, 7, 0, 0],
        };
        var sheet = new CharacterStatSheet(stats)
        {
            IsPlayer = isPlayer, IsInBattle = isInBattle, Types = types, IsCompact = true,
        }.GetFullDisplayableStats();
        Assert.Equal(expected, string.Join(
            ' ', sheet.Select(line => line.LabelCode.Trim('[', ']').Replace("STAT_", "").Replace("CATEGORY_", "").Replace("_HEADER", ""))));
    }

    [Fact]
    public void AHeroInFewWordsTellsOneNumberAfterTheOther()
    {
        var hero = new HeroStatSimple();
        var root = hero.Build().Awaken();
        var seen = new List<string>();
        // Half a second to come, one and a half to stay, half a second to go.
        for (var tenths = 0; tenths < 160; tenths++)
        {
            bench.Frames(1);
            if (seen.LastOrDefault() != hero.ShownStat) seen.Add(hero.ShownStat);
        }
        Assert.Equal("DAMAGE BLOCK POWER RESISTANCE VITALITY ARMOR DAMAGE", string.Join(' ', seen.Select(title => title.Split('_')[1])));
        root.Destroy();
    }

    /// <summary>A date alone could be the kingdom's.</summary>
    [Fact]
    public void AProfileSaysSinceWhenSomebodyHasBeenInTheKingdom()
    {
        var texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
        texts.Init(LanguageType.English);
        bench.Frames();
        var profile = HeroStatList.Create<HeroStatList>();
        var root = new SceneObject("Profile", new RectTransform { SizeDelta = new(500, 4000) }) { profile.Object };
        ((RectTransform)profile.Transform).Stretch();
        root.Awaken();
        var noon = new DateTimeOffset(2026, 11, 25, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        profile.UpdateDisplay(new CharacterStats(), "Maud", level: 23, "The Last Lamps", noon, kingdomId: 5, hero: null, gearScore: 0,
            experience: 0);
        bench.Frames(2);
        Assert.Contains("Member since Nov\u00a025, 2026", root.GetComponentsInChildren<Label>().Select(static label => label.Text));
        root.Destroy();
        texts.Object.Destroy();
    }

    [Fact]
    public void AnEnemysNextSpellComesFirst()
    {
        using var battle = new PlayedBattle(new BattleSetup(400035, 3, 24, 11), fixture.Content);
        var enemy = battle.Game.EnemyCharacter;
        var names = enemy.CharacterProgress!.Spells!.Select(spell => spell.SpellData!.Name).ToArray();
        for (var cast = 0; cast <= names.Length; cast++)
        {
            Assert.Equal(names.Select((_, i) => names[(i + cast) % names.Length]), TitlesOn<CharacterSimpleSpellDisplay>(enemy));
            enemy.SpellsCast++;
        }
    }

    [Fact]
    public void EachStepOfASetHasItsNumber()
    {
        using var battle = new PlayedBattle(new BattleSetup(400035, 3, 40, 11), fixture.Content);
        var hero = battle.Game.PlayerCharacter;
        Assert.Equal(["[GEARSET_GUARD_NAME] I", "[GEARSET_GUARD_NAME] II", "[GEARSET_GUARD_NAME] III"],
            TitlesOn<CharacterSimpleGearSetEffectDisplay>(hero));
    }

    /// <summary>Nobody begins with a ring, but Sleet Wall can be learned by all.</summary>
    [Fact]
    public void ResistanceThatASpellHasGivenStandsOnTheSheetAlsoOfWhoeverWearsNone()
    {
        using var battle = new PlayedBattle(new BattleSetup(400001, 1, 1, 11), fixture.Content);
        var hero = battle.Game.PlayerCharacter;
        Assert.Equal(0, hero.Stats.Resistance);
        hero.HealAmount(BattleActionHeal.HealType.Resistance, 12, out _, addBonusHealing: false);
        Assert.Equal(["12"], On<CharacterBonusStatDisplay, string>(
            hero, tiles => tiles.Where(tile => tile.Title.Text == "[STAT_RESISTANCE_HEADER]").Select(tile => tile.Value!.Text)));
    }

    /// <summary>What an enemy announces is there until it strikes.</summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(2, true)]
    public void AnEffectTellsOnlyAnEndThatIsSet(int turns, bool isTold)
    {
        using var battle = new PlayedBattle(new BattleSetup(400035, 3, 24, 11), fixture.Content);
        var enemy = battle.Game.EnemyCharacter;
        battle.Host.Do(new BattleActionCauseStatusEffect(
            enemy.CharacterId, "WrongName", turns, enemy.CharacterId, 1, battle.Game, ElementType.None, canCleanse: false));
        var name = "[STATUS_WRONGNAME_NAME]".Localize();
        Assert.Equal([isTold], On<CharacterSimpleStatusDisplay, bool>(
            enemy, rows => rows.Where(row => row.Title.Text.Contains(name)).Select(row => row.StatusDurationLabel.Object.ActiveSelf)));
    }

    /// <summary>It still stands there, but does nothing any more.</summary>
    [Fact]
    public void WhatIsSpentTellsThatItEndsWithTheTurn()
    {
        using var battle = new PlayedBattle(new BattleSetup(400035, 3, 24, 11), fixture.Content);
        var hero = battle.Game.PlayerCharacter;
        battle.Host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, "Poison", 1, hero.CharacterId, 1, battle.Game, ElementType.None, canCleanse: true));
        var name = "[STATUS_POISON_NAME]".Localize();
        Assert.Equal(["[N_TURNS_LEFT_NONE]".Localize()], On<CharacterSimpleStatusDisplay, string>(
            hero, rows => rows.Where(row => row.Title.Text.Contains(name)).Select(row => row.StatusDurationLabel.Text)));
    }

    /// <summary>The longer ones were written small. The window may become narrower.</summary>
    [Theory]
    [InlineData(LanguageType.English)]
    [InlineData(LanguageType.German)]
    public void EverythingAboutAFighterIsWrittenInLettersOfOneSize(LanguageType language)
    {
        var texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
        texts.Init(language);
        bench.Frames();
        using var battle = new PlayedBattle(new BattleSetup(400001, 0, 2, 11), fixture.Content);
        var fighter = battle.Game.EnemyCharacter;
        var sheet = HeroStatList.Create<PuzzleCharacterStatList>();
        var place = new RectTransform { SizeDelta = new(900, 4000) };
        var root = new SceneObject("Sheets", place) { sheet.Object };
        ((RectTransform)sheet.Transform).Stretch();
        root.Awaken();
        sheet.UpdateDisplayStats(fighter.GetName(), fighter);
        bench.Frames(2);
        place.SizeDelta = new(470, 4000);
        bench.Frames(2);
        var lines = root.GetComponentsInChildren<CharacterSimpleStatDisplay>().Select(static row => row.Value).OfType<Label>().ToArray();
        Assert.Contains(lines, static line => line.Measure(line.Rectangle!.Width).Y > 2.5f * line.FontSize);
        Assert.All(lines, static line => Assert.InRange(line.Measure(line.Rectangle!.Width).Y, 0, line.Rectangle.Height + 1));
        root.Destroy();
        texts.Object.Destroy();
    }

    /// <summary>From top to bottom of the fighter's sheet.</summary>
    string[] TitlesOn<TRow>(PuzzleCharacter fighter) where TRow : CharacterSimpleStatDisplay =>
        On<TRow, string>(fighter, rows => rows.Select(row => row.Title.Text));

    TResult[] On<TRow, TResult>(PuzzleCharacter fighter, Func<IEnumerable<TRow>, IEnumerable<TResult>> read)
        where TRow : CharacterSimpleStatDisplay
    {
        var sheet = HeroStatList.Create<PuzzleCharacterStatList>();
        var root = new SceneObject("Sheets", new RectTransform { SizeDelta = new(500, 4000) }) { sheet.Object };
        ((RectTransform)sheet.Transform).Stretch();
        root.Awaken();
        sheet.UpdateDisplayStats(fighter.GetName(), fighter);
        bench.Frames(2);
        TResult[] seen = [.. read(root.GetComponentsInChildren<TRow>().OrderBy(row => row.DataIndex))];
        root.Destroy();
        return seen;
    }
}
