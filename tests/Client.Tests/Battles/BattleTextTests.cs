using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Every enemy, spell and effect does what players can read of it: no more, and as much.</summary>
public sealed class BattleTextTests : IDisposable
{
    const int SomeBattle = 400024, TooManyLanterns = 400074, SomeEnemy = 100021, TollGoose = 100000, AppleThief = 100009, Duchess = 100032,
        GateTroll = 100003, Tollmaster = 100005, ChoirEel = 100017, TideOrganist = 100018, SunkenKnight = 100019, FrostLance = 200000,
        EmberCut = 200002, SpiltInk = 200014, EscapeClause = 200034, BorrowedBreath = 200009, HotLadle = 200050, Lamp = 100, Box = 101,
        Edge = 102;

    /// <summary>How texts speak of the effects that are put on somebody.</summary>
    static readonly Dictionary<string, string> effects = new()
    {
        ["Stun"] = "misses", ["Burning"] = "burns for.*3%", ["Poison"] = "poison|1.5% of life", ["Silence"] = "silence|no mana",
        ["Brambles"] = "green matches deal it 3%", ["Weak"] = "weak|25% less", ["Blind"] = "blind|half of the foe's hits miss",
        ["Knell"] = "12% of life", ["Dimmed"] = "first spell.*no mana", ["Toad"] = "toad", ["Ward"] = "30% less", ["Thorns"] = "takes 3%",
        ["Rage"] = "35% more damage and take 20% more", ["Regrowth"] = "5% of your life a turn",
    };

    readonly ServerContentFixture fixture;
    readonly TextBench texts = new();

    public BattleTextTests(ServerContentFixture fixture)
    {
        this.fixture = fixture;
        texts.Load();
    }

    public void Dispose()
    {
        LocalizationUtility.PlaysAgainstClock = static () => false;
        texts.Dispose();
    }

    public static TheoryData<int> Enemies => [.. DataManager<CharacterData>.Inst!.AllData!
        .Where(enemy => CharacterData.IsInEnemyCharacterIdRange(enemy.Id) && enemy.AIScriptFileBase is not (null or "Boss"))
        .Select(enemy => enemy.Id)];

    public static TheoryData<int> Spells => [.. DataManager<SpellData>.Inst!.AllData!.Select(spell => spell.Id)];

    [Theory]
    [MemberData(nameof(Enemies))]
    public void AnEnemyDoesWhatItsSignSays(int enemyId)
    {
        using var battle = new Watched(fixture, enemyId);
        var hero = battle.Game.PlayerCharacter;
        var enemy = battle.Game.EnemyCharacter;
        enemy.Armor.Init(50, currentMatchesMax: true, uncapped: true);
        battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId));
        var (id, stacks) = battle.FindSign();
        var sign = battle.Game.LoadedStatusEffectLuaObjects[id];
        var draws = battle.Game.GameRNGoddess.GetNextSeed();
        var told = sign.InvokeGetDisplayValueForStatusEffectStacks(stacks);
        Assert.Equal((draws, null), (battle.Game.GameRNGoddess.GetNextSeed(), battle.Host.Instance.PeekAction()));
        var text = sign.Describe(enemy).Description;
        var card = sign.GetStake(stacks)!;
        var life = hero.LifePoints.Value;

        var done = battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId));
        var blow = done.OfType<BattleActionDealDamage>().Single(hit => hit.TargetCharacterId == hero.CharacterId).DamageData!.Single();
        Assert.False(blow.BlockTriggered);
        Assert.Equal(told.Single(), Percent(blow.AppliedDamage, hero));
        Assert.Contains($"{told[0]}%", text, StringComparison.Ordinal);
        Assert.Contains($"{told[0]}%", card, StringComparison.Ordinal);
        // Armour and resistance stand before life.
        if (life - hero.LifePoints.Value < blow.AppliedDamage)
            Assert.All([text, card], words => Assert.DoesNotContain("life", words, StringComparison.Ordinal));
        foreach (var (what, word) in done.Select(action => (action, Find(action))).Where(pair => pair.Item2 != null))
        {
            var wanted = new Regex(word!, RegexOptions.IgnoreCase);
            Assert.Matches(wanted, text);
            if (what is not PuzzleBoardActionDestroyGems) Assert.Matches(wanted, card);
        }
    }

    [Fact]
    public void ABlowThatWouldTakeNothingIsNotToldAsAStake()
    {
        using var battle = new Watched(fixture, GateTroll);
        var enemy = battle.Game.EnemyCharacter;
        battle.Watch(() => enemy.InvokeOnPostDoTurn(battle.Game.PlayerCharacter.CharacterId));
        var (id, stacks) = battle.FindSign();
        var sign = battle.Game.LoadedStatusEffectLuaObjects[id];
        enemy.Armor.Init(50, currentMatchesMax: true, uncapped: true);
        Assert.NotEmpty(sign.GetStake(stacks));
        enemy.Armor.Current = 0;
        Assert.Empty(sign.GetStake(stacks));
    }

    [Fact]
    public void AThiefWithoutAGemToTakeThreatensWithNothing()
    {
        using var battle = new Watched(fixture, AppleThief);
        var board = battle.Game.PuzzleBoard;
        battle.Watch(() => battle.Game.EnemyCharacter.InvokeOnPostDoTurn(battle.Game.PlayerCharacter.CharacterId));
        var (id, stacks) = battle.FindSign();
        var sign = battle.Game.LoadedStatusEffectLuaObjects[id];
        Assert.Contains("heals", sign.GetStake(stacks), StringComparison.Ordinal);
        int[] red = [.. board.BoardGems.Cast<PuzzleGemData>().Where(gem => gem.Color == GemColor.Red).Select(gem => gem.Id)];
        board.TransformGemsToType(red, (int)GemColor.Blue, false, 0, null);
        Assert.Empty(sign.GetStake(stacks));
    }

    /// <summary>The Fae helps for some turns with what a breakfast has given for the whole adventure.</summary>
    [Theory]
    [InlineData(-1, 2, 2, -1)]
    [InlineData(2, -1, 2, -1)]
    [InlineData(3, 1, 1, 3)]
    [InlineData(1, 3, 1, 3)]
    public void OfSeveralStacksTheFirstEndAndTheLastAreTold(int turns, int otherTurns, int first, int last)
    {
        using var battle = new Watched(fixture, SomeEnemy);
        var hero = battle.Game.PlayerCharacter;
        foreach (var duration in new[] { turns, otherTurns })
            battle.Host.Do(new BattleActionCauseStatusEffect(
                hero.CharacterId, "Strong", duration, hero.CharacterId, stackCount: 1, battle.Game, ElementType.None, canCleanse: true));
        var told = battle.Game.LoadedStatusEffectLuaObjects["Strong"].Describe(hero);
        Assert.EndsWith($"\n{"[STATUS_DURATION_REDUCES_N]".Localize(first)}", told.Description, StringComparison.Ordinal);
        Assert.Equal(last, told.Turns);
    }

    [Fact]
    public void OfTwoDosesTheOneThatIsSpentEndsThisTurn()
    {
        using var battle = new Watched(fixture, SomeEnemy);
        var hero = battle.Game.PlayerCharacter;
        foreach (var turns in new[] { 1, 3 })
            battle.Host.Do(new BattleActionCauseStatusEffect(
                hero.CharacterId, "Poison", turns, hero.CharacterId, stackCount: 1, battle.Game, ElementType.None, canCleanse: true));
        Assert.EndsWith(
            "The first of them ends this turn.", battle.Game.LoadedStatusEffectLuaObjects["Poison"].Describe(hero).Description,
            StringComparison.Ordinal);
    }

    /// <summary>Also a large match: where the board has none, the sign brings gems for it.</summary>
    [Fact]
    public void ASignCanNearlyAlwaysBeAnswered()
    {
        var signs = 0;
        var answerable = 0;
        foreach (var enemyId in Enemies.Select(row => row.Data))
            for (var seed = 1u; seed <= 10; seed++)
            {
                using var battle = new Watched(fixture, enemyId, seed: seed);
                battle.Watch(() => battle.Game.EnemyCharacter.InvokeOnPostDoTurn(battle.Game.PlayerCharacter.CharacterId));
                var sign = battle.Game.LoadedStatusEffectLuaObjects[battle.FindSign().Id].LuaTable!;
                if (!sign["AnswerSize"].TryRead<int>(out var size)) break;
                signs++;
                Assert.False(battle.Game.PuzzleBoard.HasMatch());
                if (battle.Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false).Exists(match => match.Size >= size)) answerable++;
            }
        Assert.True(signs >= 50 && answerable >= 0.9 * signs, $"{answerable} of {signs}");
    }

    /// <summary>Its last turn is the hero's own, and ends before the blow.</summary>
    /// <param name="turns">That are left in the turn in which the hero reads the sign.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ASignCountsAWardOnlyIfItIsStillThereWhenTheBlowComes(int turns)
    {
        using var battle = new Watched(fixture, SomeEnemy);
        var hero = battle.Game.PlayerCharacter;
        battle.Watch(() => battle.Game.EnemyCharacter.InvokeOnPostDoTurn(hero.CharacterId));
        battle.Host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, "Ward", turns, hero.CharacterId, 1, battle.Game, ElementType.None, canCleanse: true));
        Assert.Equal(turns - 1, battle.Game.LoadedStatusEffectLuaObjects["Ward"].CountTurns(hero));
        var threat = battle.TellThreat();
        var done = battle.Watch(() => battle.Host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, battle.Game.PuzzleBoard)));
        var blow = done.OfType<BattleActionDealDamage>().Single(hit => hit.DamageSource == BattleActionDealDamage.SourceType.WeaponAttack);
        Assert.Equal($"{threat}", Percent(blow.DamageData!.TotalAppliedDamage(), hero));
    }

    /// <summary>Nothing is left of a ward then. Who rages strikes harder once more.</summary>
    [Theory]
    [InlineData("Ward", 0)]
    [InlineData("Rage", 1)]
    public void InTheLastTurnOfItsBearerAnEffectCountsAsLongAsItActs(string id, int expected)
    {
        using var battle = new Watched(fixture, SomeEnemy);
        var hero = battle.Game.PlayerCharacter;
        battle.Host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, id, 1, hero.CharacterId, 1, battle.Game, ElementType.None, canCleanse: true));
        Assert.Equal(expected, battle.Game.LoadedStatusEffectLuaObjects[id].CountTurns(hero));
    }

    [Fact]
    public void ArmourThatIsBrokenStopsTheTrollAlsoWhenHeGildsHimselfAnew()
    {
        using var battle = new Watched(fixture, GateTroll);
        var hero = battle.Game.PlayerCharacter;
        var enemy = battle.Game.EnemyCharacter;
        battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId));
        var threat = battle.TellThreat();
        enemy.Armor.Current = 0;
        enemy.FillAllManaPools();
        var done = battle.Watch(() => battle.Host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, battle.Game.PuzzleBoard)));
        Assert.True(enemy.Armor.Current > 0);
        var blow = done.OfType<BattleActionDealDamage>().Single(hit => hit.DamageSource == BattleActionDealDamage.SourceType.WeaponAttack);
        Assert.InRange(100 * blow.DamageData!.TotalAppliedDamage() / hero.LifePoints.TotalMax, 1, threat / 2);
    }

    /// <summary>They hit in any case, if only softly. Whoever loses is reminded of the last sign that is removed and not reduced.</summary>
    [Theory]
    [InlineData(GateTroll)]
    [InlineData(TideOrganist)]
    [InlineData(SunkenKnight)]
    public void WhoeverDoesAllThatASignAsksForHasNotMissedIt(int enemyId)
    {
        foreach (var isMissed in new[] { false, true })
        {
            using var battle = new Watched(fixture, enemyId, FrostLance);
            var hero = battle.Game.PlayerCharacter;
            var enemy = battle.Game.EnemyCharacter;
            if (isMissed) hero.FillAllManaPools();
            else hero.SetAllManaPools(0);
            battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId));
            if (isMissed) battle.Watch(() => enemy.InvokeOnOpponentMatchGems(1, GemColor.Power, 3, new StringBuilder()));
            else enemy.Armor.Current = 0;
            var end = battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId)).OfType<BattleActionRemoveStatusEffect>().Single();
            Assert.Equal(isMissed, end is not BattleActionReduceStatusEffect);
        }
    }

    /// <summary>Mana comes at the end of a turn, so the next spells may be ready before the foe's turn all the same.</summary>
    [Fact]
    public void TheTideComesOnlyForWhatIsHeldBack()
    {
        using var battle = new Watched(fixture, TideOrganist, FrostLance);
        var hero = battle.Game.PlayerCharacter;
        var enemy = battle.Game.EnemyCharacter;
        hero.SetAllManaPools(0);
        hero.SpellManaPools[0].Current = hero.SpellManaPools[0].CurrentMax;
        battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId));
        var threat = battle.TellThreat();
        battle.Watch(() => battle.Host.Do(new BattleActionCastSpell(battle.Game, hero.CharacterId, 0, enemy.CharacterId, null)));
        var rest = battle.TellThreat();
        Assert.InRange(rest, 1, threat - 1);

        hero.FillAllManaPools();
        var blow = battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId)).OfType<BattleActionDealDamage>().Single();
        Assert.Equal($"{rest}", Percent(blow.DamageData!.TotalAppliedDamage(), hero));
    }

    [Fact]
    public void AThreatIsNothingToWhoHasFallen()
    {
        using var battle = new Watched(fixture, SomeEnemy);
        var hero = battle.Game.PlayerCharacter;
        var enemy = battle.Game.EnemyCharacter;
        battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId));
        hero.LifePoints.Current = 0;
        Assert.Empty(battle.Watch(() => enemy.InvokeOnPostDoTurn(hero.CharacterId)));
    }

    [Theory]
    [InlineData(TollGoose)]
    [InlineData(Duchess)]
    public void AnAbilityTellsHowHardItHitsNow(int enemyId)
    {
        using var battle = new Watched(fixture, enemyId);
        var enemy = battle.Game.EnemyCharacter;
        enemy.LifePoints.Current /= 3;
        var hit = enemy.InvokeOnDealDamage(battle.Game.PlayerCharacter.CharacterId, new PuzzleBattleDamageData { AppliedDamage = 1000 });
        var closely = CharacterAbilities.Describe(
            DataManager<CharacterData>.Get(enemyId)!, new CharacterPreviewDetailedMenu.DetailedInitData(enemy));
        Assert.All([enemy.DescribeAbility(), closely[0].Message], text =>
            Assert.Contains($" {MathUtility.Round(hit.AppliedDamage / 10f)}%.", text, StringComparison.Ordinal));
    }

    [Theory]
    [MemberData(nameof(Spells))]
    public void ASpellDoesWhatItSays(int spellId)
    {
        using var battle = new Watched(fixture, SomeEnemy, spellId);
        var hero = battle.Game.PlayerCharacter;
        var enemy = battle.Game.EnemyCharacter;
        var spell = hero.CharacterProgress!.Spells![0];
        hero.CharacterProgress.CurrentStats!.HealingBoost = 50;
        hero.RecalculateStats();
        var text = LocalizationUtility.SpellDescription(spell, hero.Stats);
        hero.SpellManaPools[0].Current = hero.SpellManaPools[0].CurrentMax;
        var done = battle.Watch(
            () => battle.Host.Do(new BattleActionCastSpell(battle.Game, hero.CharacterId, 0, enemy.CharacterId, null)));
        Assert.True(done.OfType<BattleActionCastSpell>().Single().CastedSpell);
        foreach (var word in done.Select(Find).Where(word => word != null)) Assert.Matches(new Regex(word!, RegexOptions.IgnoreCase), text);
        // Screens promise more of it to whoever has spells of one colour.
        if (spell.SpellData!.DealsDamage) Assert.Contains(done, action => action is BattleActionDealDamage);
        foreach (var heal in done.OfType<BattleActionHeal>().Where(_ => TellsHealing(spellId)))
            Assert.Contains($">{heal.TotalAmountHealed.Localize()}<", text, StringComparison.Ordinal);
        if (Regex.Match(text, @"(\d+) (more )?(green|gems)") is { Success: true } gems)
            Assert.Equal(gems.Groups[1].Value, $"{done.Sum(CountGems)}");
        foreach (var effect in done.OfType<BattleActionCauseStatusEffect>().Where(effect => effect.Duration > 0))
            if (Regex.Match(text, @"(\d) turn") is { Success: true } turns)
            {
                var told = battle.Game.LoadedStatusEffectLuaObjects[effect.StatusEffectId]
                    .CountTurns(battle.Game.GetCharacter(effect.TargetCharacterId)!);
                Assert.Equal((turns.Groups[1].Value, told), ($"{told}", battle.CountEnemyTurnsWith(effect)));
            }
        if (spell.SpellData is { IsUltimateSpell: true } ultimate)
            Assert.Equal((GemColor)ultimate.Element, battle.Game.PuzzleBoard.BoardGems.Cast<PuzzleGemData>()
                .First(gem => gem.Type == ultimate.GetUltimateGemType()).Color);
    }

    /// <summary>The altar strengthens the hero, and both the card and the blow go by that.</summary>
    [Fact]
    public void ASpellTellsWhatItDealsAfterAnAltar()
    {
        using var battle = new Watched(fixture, SomeEnemy, EmberCut);
        var hero = battle.Game.PlayerCharacter;
        var before = Tell();
        battle.Game.UpdateAvailableAltars([DungeonAltarType.War]);
        battle.Host.Do(new BattleActionAltarPowerSelected(battle.Game, 20, DungeonAltarType.War));
        Assert.NotEqual(before, Tell());
        hero.SpellManaPools[0].Current = hero.SpellManaPools[0].CurrentMax;
        var blow = battle.Watch(() => battle.Host.Do(
            new BattleActionCastSpell(battle.Game, hero.CharacterId, 0, battle.Game.EnemyCharacter.CharacterId, null)))
            .OfType<BattleActionDealDamage>().First();
        Assert.Contains($">{blow.DamageData![0].BaseDamage.Localize()}<", Tell(), StringComparison.Ordinal);

        string Tell() => LocalizationUtility.SpellDescription(hero.CharacterProgress!.Spells![0], hero.Stats);
    }

    /// <summary>Where a text tells a strength, that counts for all that the spell gives, and nobody has to raise it for what it says.
    /// </summary>
    [Fact]
    public void ASpellOfTwiceTheStrengthGivesTwiceAsMuchAndTheWeakestAllThatItSays()
    {
        var spells = DataManager<SpellData>.Inst!.AllData!.Where(spell => LocalizationUtility.StrengthHelp(spell) != "").ToArray();
        Assert.NotEmpty(spells);
        foreach (var spell in spells)
        {
            var usual = Cast(spell.Id, _ => { });
            var strong = Cast(spell.Id, hero => hero.Spells![0].AdditionalPower = 1000);
            var weakest = new SpellDataProgress(spell.Id, 1, 0, 0, 0, 0, 0).InHandsOf(GameVariables.Inst.MaxHeroLevel);
            Assert.NotEmpty(usual);
            Assert.Equal(usual.Select(gift => KeyValuePair.Create(gift.Key, 2 * gift.Value)), strong);
            Assert.Equal(usual, Cast(spell.Id, hero => hero.Spells![0].AdditionalPower = weakest.AdditionalPower));
            // Enemies' texts tell none.
            Assert.Equal(usual, Cast(spell.Id, new EnemyStrength { Blows = 2 }.ApplyTo));
        }

        SortedDictionary<string, int> Cast(int spellId, Action<CharacterDataProgress> strengthen)
        {
            using var battle = new Watched(fixture, SomeEnemy, spellId);
            var hero = battle.Game.PlayerCharacter;
            hero.LifePoints.Current = 1;
            strengthen(hero.CharacterProgress!);
            hero.SpellManaPools[0].Current = hero.SpellManaPools[0].CurrentMax;
            var cast = new BattleActionCastSpell(battle.Game, hero.CharacterId, 0, battle.Game.EnemyCharacter.CharacterId, null);
            var gifts = new SortedDictionary<string, int>(StringComparer.Ordinal);
            foreach (var action in battle.Watch(() => battle.Host.Do(cast)))
                if (CountGifts(action, hero) is > 0 and var count)
                    gifts[action.GetType().Name] = gifts.GetValueOrDefault(action.GetType().Name) + count;
            return gifts;
        }
    }

    /// <summary>Of an effect the turns of the foe: the hero's own one counts besides.</summary>
    static int CountGifts(PuzzleInstanceAction action, PuzzleCharacter hero) => action switch
    {
        BattleActionCauseStatusEffect effect => effect.TargetCharacterId == hero.CharacterId ? effect.Duration - 1 : effect.Duration,
        BattleActionGiveSpellsMana gift => gift.ManaToGivePerSpell!.Sum(),
        BattleActionHeal heal => heal.HealAmount,
        PuzzleBoardActionAddExtraMoves moves => moves.ExtraMovesCount,
        _ => CountGems(action),
    };

    /// <summary>Whoever begins is struck less often in as many turns.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWardStandsUntilTheEndOfTheTurnThatItsTextNames(bool isRivals)
    {
        CharacterDataProgress[] fighters = [SampleHeroes.Create(1, 14), SampleHeroes.Create(1, 14)];
        foreach (var fighter in fighters) fighter.Spells = [];
        var shield = fighters[isRivals ? 1 : 0].Items![(int)EquipSlotType.Shield]!;
        (shield.AbilityLuaAddress, shield.CurrentRarity) = ("Warding", (int)RarityType.Epic);
        var duel = new BattleData(DataManager<BattleData>.Get(SomeBattle)!) { EnemyIds = [], MiniBossId = 0, BossId = 0 };
        using var host = new BattleHost(duel, GearScoreDataManager.GetDataByLevel(14), fixture.Content, seed: 3);
        host.Do(new BattleInstanceAction_CreateCharacter(host.Instance, fighters[1], isPlayer: false, "Rival"));
        var game = host.Join(memberId: 1, "Hero", fighters[0], GameplayType.ActionPoints);
        var owner = isRivals ? game.EnemyCharacter : game.PlayerCharacter;
        var turns = 0;
        host.Instance.OnClientActionExecute = action =>
        {
            if (action is PuzzleBoardActionTurnResolved && game.ActiveCharacter == owner && owner.HasStatusEffect("Ward")) turns++;
        };
        for (var turn = 0; turn < 6; turn++)
        {
            foreach (var side in new[] { game.PlayerCharacter, game.EnemyCharacter }) side.LifePoints.Current = side.LifePoints.TotalMax;
            host.Do(new PuzzleBoardActionEndTurn(game.PlayerCharacter.CharacterId, game.PuzzleBoard));
        }
        string[] names = ["none", "first", "second", "third", "fourth", "fifth", "sixth"];
        var text = LocalizationUtility.GetItemAbilityOrFlavour(shield.AbilityLuaAddress, shield.CurrentRarity, shield.ItemElement);
        Assert.Contains($"until the wearer's {names[turns]} turn ends", text, StringComparison.Ordinal);
    }

    /// <summary>Also where something stands between: a hit that misses brings nothing. What strikes back does so after the gift.</summary>
    [Theory]
    [InlineData("Thirst", "Tough", false)]
    [InlineData("Thirst", "Thorns", false)]
    [InlineData("Thirst", "Blind", true)]
    [InlineData("Ember", "Blind", true)]
    public void AWeaponsAbilityGoesByWhatItsHitsTake(string ability, string effect, bool isOnHero)
    {
        var fighter = SampleHeroes.Create(1, 14);
        var weapon = fighter.Items![(int)EquipSlotType.Weapon]!;
        (weapon.AbilityLuaAddress, weapon.CurrentRarity) = (ability, (int)RarityType.Mythic);
        using var host = new BattleHost(
            DataManager<BattleData>.Get(SomeBattle)!, GearScoreDataManager.GetDataByLevel(12), fixture.Content, seed: 3);
        var game = host.Join(memberId: 1, "Hero", fighter, GameplayType.ActionPoints);
        var (hero, enemy) = (game.PlayerCharacter, game.EnemyCharacter);
        host.Do(new BattleActionCauseStatusEffect(
            (isOnHero ? hero : enemy).CharacterId, effect, -1, hero.CharacterId, 3, game, ElementType.None, canCleanse: false));
        var text = LocalizationUtility.GetItemAbilityOrFlavour(ability, weapon.CurrentRarity, weapon.ItemElement);
        var promised = int.Parse(Regex.Match(text, "[0-9]+").Value, CultureInfo.InvariantCulture);
        const int LessThanThorns = 25;
        var gifts = 0;
        var done = new List<PuzzleInstanceAction>();
        host.Instance.OnClientActionExecute = done.Add;
        for (var hits = 0; hits < 40; hits++)
        {
            done.Clear();
            (hero.LifePoints.Current, enemy.LifePoints.Current) = (LessThanThorns, enemy.LifePoints.TotalMax);
            var hit = hero.DoWeaponAttack(game.GameRNGoddess, enemy, 1, canRollCrit: false, BattleActionDealDamage.SourceType.WeaponAttack);
            host.Do(new BattleActionDealDamage(
                [hit], enemy.CharacterId, hero.CharacterId, game, BattleActionDealDamage.SourceType.WeaponAttack));
            if (hit.AppliedDamage == 0) Assert.DoesNotContain(done, action => action is BattleActionHeal or BattleActionCauseStatusEffect);
            foreach (var heal in done.OfType<BattleActionHeal>())
                Assert.Equal(promised * hit.AppliedDamage / 100f, heal.HealAmount, tolerance: 0.6f);
            gifts += done.Count(action => action is BattleActionHeal or BattleActionCauseStatusEffect);
            Assert.False(hero.IsDead);
        }
        Assert.NotEqual(0, gifts);
    }

    [Theory]
    [InlineData(BorrowedBreath, "Tough", false)]
    [InlineData(BorrowedBreath, "Thorns", false)]
    [InlineData(HotLadle, "Blind", true)]
    public void ASpellThatHealsByItsDamageGoesByWhatThatTakes(int spellId, string effect, bool isOnHero)
    {
        using var battle = new Watched(fixture, SomeEnemy, spellId);
        var (hero, enemy) = (battle.Game.PlayerCharacter, battle.Game.EnemyCharacter);
        battle.Host.Do(new BattleActionCauseStatusEffect(
            (isOnHero ? hero : enemy).CharacterId, effect, -1, hero.CharacterId, 3, battle.Game, ElementType.None, canCleanse: false));
        var hasHealed = false;
        for (var casts = 0; casts < 10; casts++)
        {
            (hero.LifePoints.Current, enemy.LifePoints.Current) = (1, enemy.LifePoints.TotalMax);
            hero.SpellManaPools[0].Current = hero.SpellManaPools[0].CurrentMax;
            var done = battle.Watch(
                () => battle.Host.Do(new BattleActionCastSpell(battle.Game, hero.CharacterId, 0, enemy.CharacterId, null)));
            var taken = done.OfType<BattleActionDealDamage>().First().DamageData!.TotalAppliedDamage();
            var healed = done.OfType<BattleActionHeal>().Sum(heal => heal.HealAmount);
            Assert.Equal(taken / 2f, healed, tolerance: 0.6f);
            Assert.False(hero.IsDead);
            hasHealed |= healed > 0;
        }
        Assert.True(hasHealed);
    }

    /// <summary>Others heal by shares of the hero's life, or of the damage.</summary>
    static bool TellsHealing(int spellId) =>
        LocalizationCodesUtility.SpellDescription(spellId).Localize().Contains("%SPELL_HEAL_", StringComparison.Ordinal);

    [Theory]
    [InlineData(false, "your moves are spent")]
    [InlineData(true, "your time is up")]
    public void TheHelpKnowsWhatEndsATurn(bool isTimed, string end)
    {
        LocalizationUtility.PlaysAgainstClock = () => isTimed;
        Assert.Contains(end, HowToPanel.TextOf("BATTLE_MATCH").Localize(), StringComparison.Ordinal);
    }

    /// <summary>Whoever plays against the clock gets nothing for it.</summary>
    [Theory]
    [InlineData(GameplayType.ActionPoints)]
    [InlineData(GameplayType.Timer)]
    public void TheHelpTellsFromWhichMatchOnThereIsAnotherMove(GameplayType gameplay)
    {
        LocalizationUtility.PlaysAgainstClock = () => gameplay == GameplayType.Timer;
        using var battle = new Watched(fixture, SomeEnemy, gameplay: gameplay);
        var (hero, board) = (battle.Game.PlayerCharacter, battle.Game.PuzzleBoard);
        var before = board.GetMovesOfNextTurn(hero.CharacterId, hero.Stats.Speed);
        board.AddExtraMoves(hero.CharacterId, GameVariables.Inst.GetAPForMatchSize(5));
        Assert.Equal(
            board.GetMovesOfNextTurn(hero.CharacterId, hero.Stats.Speed) > before,
            HowToPanel.TextOf("BATTLE_BIGGEMS").Localize().Contains("Five or more also give you one more move", StringComparison.Ordinal));
        Assert.Equal(0, GameVariables.Inst.GetAPForMatchSize(4));
    }

    /// <summary>Whoever plays against the clock has no moves.</summary>
    [Fact]
    public void WhatAProfessionPromisesHoldsByMovesAndByTime()
    {
        for (var profession = ProfessionType.Assassin; profession < ProfessionType.NumProfession; profession++)
            Assert.DoesNotMatch(@"\bmoves?\b", $"[PROFESSION_{(int)profession:000}_DETAILS_EXTRA]".Localize());
    }

    /// <summary>One turn is longer, by as much as the text says.</summary>
    /// <param name="effect">None for what the spell says.</param>
    [Theory]
    [InlineData(SpiltInk, "")]
    [InlineData(EscapeClause, "")]
    [InlineData(SpiltInk, "HeroicEffort")]
    [InlineData(SpiltInk, "Waltz")]
    public void WhatGivesMovesGivesTimeToWhoPlaysAgainstTheClock(int spellId, string effect)
    {
        LocalizationUtility.PlaysAgainstClock = static () => true;
        using var battle = new Watched(fixture, SomeEnemy, spellId, gameplay: GameplayType.Timer);
        var host = battle.Host;
        var game = battle.Game;
        var hero = battle.Game.PlayerCharacter;
        var text = effect == "" ? LocalizationUtility.SpellDescription(hero.CharacterProgress!.Spells![0], hero.Stats)
            : LocalizationUtility.GetStatusEffectDescription(effect).Localize();
        switch (effect)
        {
            case "":
                hero.SpellManaPools[0].Current = hero.SpellManaPools[0].CurrentMax;
                host.Do(new BattleActionCastSpell(game, hero.CharacterId, 0, game.EnemyCharacter.CharacterId, null));
                break;
            case "HeroicEffort": host.Do(new PuzzleBoardActionHeroicEffort(hero.CharacterId, game)); break;
            default:
                host.Do(new BattleActionCauseStatusEffect(
                    hero.CharacterId, effect, -1, hero.CharacterId, 1, game, ElementType.None, canCleanse: false));
                break;
        }
        List<float> seconds = [];
        for (var turn = 0; turn < 4; turn++)
        {
            seconds.Add(game.TimedPuzzleBoard!.GetBasePlayerMoveTime(hero.Stats.SpeedValue));
            host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, game.PuzzleBoard));
        }
        var more = Math.Round(Assert.Single(seconds, turn => turn > seconds[0]) - seconds[0], 2);
        Assert.Contains(string.Create(CultureInfo.InvariantCulture, $"{more} seconds"), text, StringComparison.Ordinal);
    }

    /// <summary>Mana for spells of its element, or a blow; a big one does it several times over.</summary>
    [Theory]
    [InlineData(GemColor.Blue, "ice")]
    [InlineData(GemColor.Green, "poison")]
    [InlineData(GemColor.Red, "fire")]
    [InlineData(GemColor.Yellow, "light")]
    [InlineData(GemColor.Purple, "dark")]
    [InlineData(GemColor.Power, "strike")]
    public void AGemFeedsWhatItsCardSays(GemColor color, string word)
    {
        var small = Gain(0);
        var big = Gain(3);
        Assert.True(0 < small && small < big, $"{small}, {big}");

        int Gain(int level)
        {
            var spell = DataManager<SpellData>.Inst!.AllData!.First(spell => !spell.IsUltimateSpell
                && (int)spell.ManaSource == (int)color % (int)GemColor.Power).Id;
            using var battle = new Watched(fixture, SomeEnemy, spell);
            var hero = battle.Game.PlayerCharacter;
            var mana = battle.Game.PlayerCharacter.SpellManaPools[0].Current;
            var (done, card) = battle.Match((int)color, level);
            Assert.Contains(word, card, StringComparison.Ordinal);
            return color != GemColor.Power ? (int)(hero.SpellManaPools[0].Current - mana)
                : done.OfType<BattleActionDealDamage>().Sum(hit => hit.DamageData!.TotalAppliedDamage());
        }
    }

    [Theory]
    [InlineData(Lamp, "Burns away everything round it")]
    [InlineData(Box, "Gives 25 mana to every spell")]
    [InlineData(Edge, "Hits the foe for every purple gem")]
    public void ASpecialGemDoesWhatItsCardSays(int type, string promise)
    {
        using var battle = new Watched(fixture, SomeEnemy);
        var (done, card) = battle.Match(type, level: 0);
        Assert.Contains(promise, card, StringComparison.Ordinal);
        Assert.DoesNotContain("press", card, StringComparison.OrdinalIgnoreCase);
        var first = done.TakeWhile(action => action is not PuzzleBoardActionDropGems).ToArray();
        switch (type)
        {
            case Lamp:
                var burnt = first.OfType<PuzzleBoardActionDestroyMatches>().Single().MatchesToDestroy
                    .Sum(match => match.ExtraDestroyedGemInfo?.Count ?? 0);
                Assert.InRange(burnt, 1, 8);
                break;
            case Box:
                Assert.Equal(battle.Game.PlayerCharacter.SpellManaPools.Length, first.OfType<BattleActionGiveSpellsMana>().Count());
                break;
            default:
                Assert.Equal(battle.Game.EnemyCharacter.CharacterId, first.OfType<BattleActionDealDamage>().Single().TargetCharacterId);
                break;
        }
    }

    /// <summary>Lamps lie on the board of both.</summary>
    [Theory]
    [InlineData(SomeBattle, false)]
    [InlineData(TooManyLanterns, true)]
    public void ACardSpeaksOfAPressWhereThatSetsTheGemOff(int battleId, bool isSetOff)
    {
        using var battle = new Watched(fixture, SomeEnemy, battleId: battleId);
        var gem = battle.Game.PuzzleBoard.GetGem(0, 0)!;
        battle.Game.PuzzleBoard.TransformGemsToType([gem.Id], Lamp, false, 0, null);
        gem = battle.Game.PuzzleBoard.GetGem(0, 0)!;
        Assert.Equal(isSetOff, battle.Game.InvokeCanGemActivate(gem));
        Assert.Equal(isSetOff, ReadCard(battle.Game, gem).Contains("press", StringComparison.OrdinalIgnoreCase));
    }

    static string ReadCard(BattleGame game, PuzzleGemData gem)
    {
        var card = GameHelpTooltip.Create();
        card.SetData((int)gem.Color, gem.Type, gem.GemLevel, game.InvokeCanGemActivate(gem), showActivateHelp: true);
        return card.Description!.Text;
    }

    /// <summary>Who reads it is "you", and who casts it "the foe".</summary>
    [Theory]
    [MemberData(nameof(Spells))]
    public void AnEnemysSpellTellsWhatHappensToWhom(int spellId)
    {
        using var battle = new Watched(fixture, SomeEnemy, spellId);
        var caster = battle.Game.PlayerCharacter;
        var reader = battle.Game.EnemyCharacter;
        var spell = caster.CharacterProgress!.Spells![0];
        caster.LifePoints.Current /= 2;
        caster.SpellManaPools[0].Current = caster.SpellManaPools[0].CurrentMax;
        var text = LocalizationUtility.SpellDescription(spell, caster.Stats, isOfEnemy: true);
        var cast = new BattleActionCastSpell(battle.Game, caster.CharacterId, 0, reader.CharacterId, null);
        var met = battle.Watch(() => battle.Host.Do(cast)).Select(FindWhom).ToHashSet();
        if (met.Contains(reader.CharacterId)) Assert.Matches(@"\b[Yy]ou", text);
        if (met.Contains(caster.CharacterId)) Assert.Contains("the foe", text, StringComparison.Ordinal);
    }

    /// <summary>Gear protects, and enemies strike whoever has less of it all the harder.</summary>
    /// <param name="level">Of the battle.</param>
    [Theory]
    [InlineData(ChoirEel, 25, "Tough")]
    [InlineData(ChoirEel, 12, "Ward")]
    [InlineData(Tollmaster, 12, "Ward")]
    public void AnEnemysSpellTellsWhatItTakesFromThisHero(int enemyId, int level, string effect)
    {
        using var battle = new Watched(fixture, enemyId, level: level);
        var hero = battle.Game.PlayerCharacter;
        var enemy = battle.Game.EnemyCharacter;
        hero.CharacterProgress!.CurrentStats!.ElementalDamageProtection = [30, 30, 30, 30, 30];
        hero.RecalculateStats();
        battle.Host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, effect, 3, hero.CharacterId, 1, battle.Game, ElementType.None, canCleanse: true));
        enemy.FillAllManaPools();
        var text = LocalizationUtility.SpellDescriptionInBattle(enemy.CharacterProgress!.Spells![0]!, enemy);
        var cast = new BattleActionCastSpell(battle.Game, enemy.CharacterId, 0, hero.CharacterId, null);
        var blow = battle.Watch(() => battle.Host.Do(cast)).OfType<BattleActionDealDamage>().First();
        Assert.Contains($">{blow.DamageData!.TotalAppliedDamage().Localize()}<", text, StringComparison.Ordinal);
    }

    static int? FindWhom(PuzzleInstanceAction action) => action switch
    {
        BattleActionDealDamage hit => hit.TargetCharacterId,
        BattleActionHeal heal => heal.TargetCharacterId,
        BattleActionCauseStatusEffect effect => effect.TargetCharacterId,
        BattleActionManaDrain drain => drain.TargetCharacterId,
        BattleActionGiveSpellsMana gift => gift.TargetCharacterId,
        PuzzleBoardActionAddExtraMoves moves => moves.CharacterId,
        _ => null,
    };

    /// <summary>Whoever believed that nothing does would walk a whole road with their wounds.</summary>
    [Fact]
    public void SourPearsTellWhatStillHeals()
    {
        using var battle = new Watched(fixture, SomeEnemy);
        var hero = battle.Game.PlayerCharacter;
        battle.Host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, "SourPears", -1, hero.CharacterId, 1, battle.Game, ElementType.None, canCleanse: false));
        hero.LifePoints.Current = 1;
        battle.Host.Do(new BattleActionUseConsumablesLiveEvent(
            [(int)LiveEventData.ConsumableType.PotionHealth], expectNewEnemy: false, battle.Game));
        Assert.InRange(hero.LifePoints.Current, 2, hero.LifePoints.TotalMax);
        var text = battle.Game.LoadedStatusEffectLuaObjects["SourPears"].Describe(hero).Description;
        Assert.Contains("Soup", text, StringComparison.Ordinal);
    }

    /// <summary>Whatever a turn, a match or a hit changes because of an effect stands in its text, in hundredths. Some go by luck, by
    /// the gem, or by their stacks.</summary>
    [Fact]
    public void AnEffectDoesWhatItSays()
    {
        var told = 0;
        using var names = new Watched(fixture, SomeEnemy);
        foreach (var id in names.Game.LoadedStatusEffectLuaObjects.Values
            .Where(effect => effect.InvokeShowIconInBattle() && effect.GetCall(1) == null).Select(effect => effect.Id))
        {
            using var battle = new Watched(fixture, SomeEnemy);
            var hero = battle.Game.PlayerCharacter;
            var enemy = battle.Game.EnemyCharacter;
            battle.Watch(() => battle.Host.Do(new BattleActionCauseStatusEffect(
                hero.CharacterId, id, 3, hero.CharacterId, 1, battle.Game, ElementType.None, canCleanse: true)));
            var text = battle.Game.LoadedStatusEffectLuaObjects[id].Describe(hero).Description;
            var done = battle.Watch(() => hero.InvokeOnStartTurn(2));
            foreach (var color in Enum.GetValues<GemColor>().Where(color => color is >= 0 and <= GemColor.Power))
                done.AddRange(battle.Watch(() => hero.InvokeOnMatchGems(1, color, 3, new StringBuilder())));
            // Resistance stands before life.
            if (done.OfType<BattleActionDealDamage>().Any()) Assert.Contains("damage", text, StringComparison.Ordinal);
            float[] changes =
            [
                .. done.OfType<BattleActionDealDamage>().Select(hit => Share(hit.DamageData![0].BaseDamage, hit.TargetCharacterId)),
                .. done.OfType<BattleActionHeal>().Select(heal => Share(heal.HealAmount, heal.TargetCharacterId)),
                Change(hit => hero.InvokeOnDealDamage(enemy.CharacterId, hit)),
                Change(hit => hero.InvokeOnTakeDamage(enemy.CharacterId, hit)),
            ];
            foreach (var change in changes.Where(change => change > 0.1f && id is not ("Blind" or "CleanPlate" or "Varnish")))
            {
                told++;
                Assert.True(Numbers(text).Any(number => Math.Abs(number - change) < 0.2f), $"{id} changes {change}%: {text}");
            }

            float Share(int amount, int of) => 100f * amount / battle.Game.GetCharacter(of)!.LifePoints.TotalMax;
        }
        Assert.InRange(told, 10, 40);

        static float Change(Func<PuzzleBattleDamageData, PuzzleBattleDamageData> pass)
        {
            var hit = new PuzzleBattleDamageData
            {
                AppliedDamage = 1000, Types = DamageType.Physical | DamageType.Elemental, Source = BattleActionDealDamage.SourceType.Spell,
            };
            return Math.Abs(pass(hit).AppliedDamage - 1000) / 10f;
        }

        static IEnumerable<float> Numbers(string text) =>
            Regex.Matches(text, @"([\d.]+)%").Select(number => float.Parse(number.Groups[1].Value, CultureInfo.InvariantCulture))
                .Concat(text.Contains("half", StringComparison.OrdinalIgnoreCase) ? [50] : []);
    }

    /// <summary>The word for what an action changes; none for what nobody has to be told.</summary>
    static string? Find(PuzzleInstanceAction action) => action switch
    {
        BattleActionDealDamage => "damage|hits?|takes|strikes|life",
        BattleActionHeal { Type: BattleActionHeal.HealType.Armor } => "armour",
        BattleActionHeal { Type: BattleActionHeal.HealType.Resistance } => "resistance",
        BattleActionHeal => "heals|mends",
        BattleActionManaDrain or BattleActionGiveSpellsMana => "mana|spells",
        BattleActionCauseStatusEffect effect => effects[effect.StatusEffectId],
        PuzzleBoardActionShuffleBoard => "shuffle",
        PuzzleBoardActionDestroyGems => "destroys|eats|explodes|pockets|swallows",
        PuzzleBoardActionTransformGems or PuzzleBoardActionTargetTransformGems => "turns|makes",
        PuzzleBoardActionAddExtraMoves => "more move",
        _ => null,
    };

    /// <summary>Without those that an explosion takes along.</summary>
    static int CountGems(PuzzleInstanceAction action) => action switch
    {
        PuzzleBoardActionTransformGems change => change.GemIdsToTransform!.Length,
        PuzzleBoardActionDestroyGems { ExplodingGemIds: { } centres } => centres.Length,
        _ => 0,
    };

    static string Percent(int damage, PuzzleCharacter of) =>
        MathUtility.Round(100f * damage / of.LifePoints.TotalMax).ToString(CultureInfo.InvariantCulture);

    /// <summary>A hero, an enemy, and all that happens between them.</summary>
    sealed class Watched : IDisposable
    {
        public Watched(ServerContentFixture fixture, int enemyId, int spellId = -1, uint seed = 3, int battleId = SomeBattle,
            GameplayType gameplay = GameplayType.ActionPoints, int level = 12)
        {
            var battle = new BattleData(DataManager<BattleData>.Get(battleId)!) { EnemyIds = [enemyId], MiniBossId = 0, BossId = 0 };
            Host = new BattleHost(battle, GearScoreDataManager.GetDataByLevel(level), fixture.Content, seed);
            var hero = SampleHeroes.Create(1, 14);
            if (spellId >= 0) hero.Spells = [new SpellDataProgress(spellId, 14, 0, 0, 0, 0, 0), .. hero.Spells!.Take(3)];
            Game = Host.Join(memberId: 1, "Hero", hero, gameplay);
        }

        public BattleHost Host { get; }
        public BattleGame Game { get; }

        /// <summary>Has the hero match a gem, with two plain ones, and ends the turn.</summary>
        /// <param name="level">Above 0 for a big gem.</param>
        /// <returns>All until the foe's turn, and what the player could read of the gem.</returns>
        public (PuzzleInstanceAction[] Done, string Card) Match(int type, int level)
        {
            var board = Game.PuzzleBoard;
            var hero = Game.PlayerCharacter.CharacterId;
            var move = board.GetPossibleMatches(endOnceFound: false).First(match => match.Size == 3);
            board.TransformGemsToType([board.GetGemId(move.ToMatchGemLocation)], type, false, level, null);
            var gem = board.GetGem(move.ToMatchGemLocation)!;
            board.TransformGemsToType(
                [.. move.Gems!.Select(other => other.Id).Where(id => id != gem.Id)], (int)gem.Color, false, 0, null);
            var card = ReadCard(Game, gem);
            var done = Watch(() =>
            {
                Host.Do(new PuzzleBoardActionSwapGems(hero, board, move.ToMatchGemLocation, move.OriginBoardLocation));
                Host.Do(new PuzzleBoardActionEndTurn(hero, board));
            });
            return ([.. done.TakeWhile(action => action is not PuzzleBoardActionTurnResolved)], card);
        }

        public List<PuzzleInstanceAction> Watch(Action act)
        {
            var done = new List<PuzzleInstanceAction>();
            Host.Instance.OnClientActionExecute = done.Add;
            act();
            Host.Instance.PopAllActions();
            return done;
        }

        public (string Id, int Stacks) FindSign() => Game.EnemyCharacter.CurrentStatusEffects.Keys
            .Select(id => (id, Game.EnemyCharacter.GetStatusEffectStackCount(id)))
            .Single(effect => Game.LoadedStatusEffectLuaObjects[effect.id].GetCall(effect.Item2) != null);

        /// <summary>In hundredths of the hero's life.</summary>
        public int TellThreat()
        {
            var (id, stacks) = FindSign();
            var told = Game.LoadedStatusEffectLuaObjects[id].InvokeGetDisplayValueForStatusEffectStacks(stacks).Single();
            return int.Parse(told!, CultureInfo.InvariantCulture);
        }

        /// <summary>An effect gets shorter when its owner's turn ends.</summary>
        public int CountEnemyTurnsWith(BattleActionCauseStatusEffect effect)
        {
            var owner = Game.GetCharacter(effect.TargetCharacterId)!;
            for (var turns = 0;; turns++)
            {
                if (owner.IsPlayer) EndTurn();
                if (!owner.HasStatusEffect(effect.StatusEffectId)) return turns;
                if (!owner.IsPlayer) EndTurn();
            }

            void EndTurn() => Watch(() => owner.ReduceStatusEffectDuration(Host.Instance, Game, "", 1));
        }

        public void Dispose() => Host.Dispose();
    }
}
