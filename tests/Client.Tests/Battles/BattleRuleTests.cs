using System.Globalization;
using System.Text;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Events;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>What holds in some battles only, also for players who come back in the middle of one.</summary>
public sealed class BattleRuleTests(ServerContentFixture fixture)
{
    const int Waltz = 400044, Cloakroom = 400041, Tusk = 400048, HighTide = 400072, Bridge = 400070, Lanterns = 400074, Single = 400015,
        Letters = 400079, Choir = 400085, Queue = 400091, Dungeon = 400037, SomeEnemy = 100021, Abbess = 100020, CoinCounter = 100002,
        TuskHimself = 100006, LampEater = 100027, TideOrganist = 100018;

    const int FrostLance = 200000, FallingCup = 200024, SnowWriting = 200015, StokeFire = 200007, DawnShift = 200017, CoinTrick = 200023,
        Lamp = 100;

    /// <summary>The first letter of each.</summary>
    const string Colors = "BGRYP";

    /// <summary>A hero whom nothing there can hurt.</summary>
    BattleHost Begin(int battleId, int level = 1) => Begin(DataManager<BattleData>.Get(battleId)!, level);

    /// <inheritdoc cref="Begin(int, int)"/>
    BattleHost Begin(BattleData battle, int level = 1, CharacterDataProgress? hero = null)
    {
        var liveEvent = new LiveEventSchedule(fixture.Content).FindByBattle(battle.Id);
        var host = new BattleHost(battle, GearScoreDataManager.GetDataByLevel(level), fixture.Content, seed: 5,
            liveEvent) { AsksPlayer = true };
        host.Join(memberId: 1, "Hero", hero ?? SampleHeroes.Create(1, 50), GameplayType.ActionPoints);
        return host;
    }

    /// <summary>The hero knows nothing else.</summary>
    BattleHost BeginWithSpell(int battleId, int spellId)
    {
        var caster = SampleHeroes.Create(1, 50);
        caster.Spells = [new SpellDataProgress(spellId, 50, 0, 0, 0, 0, 0)];
        return Begin(DataManager<BattleData>.Get(battleId)!, level: 50, caster);
    }

    static BattleGame GameOf(BattleHost host) => (BattleGame)host.Instance.GetPuzzleGameByMemberId(1)!;

    static void TurnPurpleGreen(PuzzleBoard board)
    {
        int[] purple = [.. board.BoardGems.Cast<PuzzleGemData>().Where(gem => gem.Color == GemColor.Purple).Select(gem => gem.Id)];
        board.TransformGemsToType(purple, (int)GemColor.Green, false, 0, null);
    }

    [Fact]
    public void EveryThirdTurnOfAWaltzHasTwoMoreMoves()
    {
        using var host = Begin(Waltz);
        var moves = new List<int>();
        for (var turn = 0; turn < 6; turn++)
        {
            var hero = GameOf(host).PlayerCharacter;
            var board = GameOf(host).PuzzleBoard;
            moves.Add(board.MoveCounters[hero.CharacterId]);
            board.UseAction(hero.CharacterId, moves[^1], 0);
            host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, board));
            host.Renew();
        }
        Assert.Equal([moves[0], moves[0], moves[0] + 2, moves[0], moves[0], moves[0] + 2], moves);
    }

    /// <summary>Also where the battle has a rule of its own for what was matched.</summary>
    [Theory]
    [InlineData(Single)]
    [InlineData(Lanterns)]
    public void AWholeColumnCleansesOfWhatCanBeCleansed(int battleId)
    {
        using var host = Begin(battleId, level: 20);
        var hero = GameOf(host).PlayerCharacter;
        var board = GameOf(host).PuzzleBoard;
        string[] ills = ["Burning", "Poison", "Weak"];
        foreach (var ill in ills)
            host.Do(new BattleActionCauseStatusEffect(
                hero.CharacterId, ill, 9, hero.CharacterId, 1, GameOf(host), ElementType.None, canCleanse: ill != "Weak"));
        int[] column = [.. Enumerable.Range(0, board.BoardHeight).Select(row => board.GetGemId(2, row))];
        host.Do(new PuzzleBoardActionTransformGems(column, (int)GemColor.Blue, true, 0, hero.CharacterId, board));
        host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, board));
        Assert.Equal(["Weak"], ills.Where(hero.HasStatusEffect));
    }

    [Theory]
    [InlineData("DrawnBow", false, true)]
    [InlineData("Pawing", true, false)]
    public void ProtectionHelpsAgainstWhatIsAnnounced(string sign, bool helpsByHand, bool helpsFromAfar)
    {
        var usual = Tell(melee: 0, missile: 0);
        Assert.Equal((helpsByHand, helpsFromAfar), (Tell(melee: 40, missile: 0) < usual, Tell(melee: 0, missile: 40) < usual));

        int Tell(float melee, float missile)
        {
            using var host = Begin(Single, level: 20);
            var game = GameOf(host);
            var hero = GameOf(host).PlayerCharacter;
            var stats = hero.CharacterProgress!.CurrentStats!;
            stats.MeleeDamageProtection = melee;
            stats.MissileDamageProtection = missile;
            hero.RecalculateStats();
            var told = game.LoadedStatusEffectLuaObjects[sign].InvokeGetDisplayValueForStatusEffectStacks(1).Single();
            return int.Parse(told!, CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Not only against blows and spells.</summary>
    [Theory]
    [InlineData(TuskHimself, true)]
    [InlineData(CoinCounter, false)]
    public void ProtectionFromElitesHelpsAgainstWhatTheyLeaveOnSomebody(int enemyId, bool helps)
    {
        Assert.Equal(helps, Lose(protection: 50) < Lose(protection: 0));

        int Lose(float protection)
        {
            using var host = Begin(new BattleData(DataManager<BattleData>.Get(Single)!) { EnemyIds = [enemyId] }, level: 20);
            var game = GameOf(host);
            var hero = game.PlayerCharacter;
            hero.CharacterProgress!.CurrentStats!.EliteDamageProtection = protection;
            hero.RecalculateStats();
            hero.Resistance.Current = 0;
            var before = hero.LifePoints.Current;
            host.Do(new BattleActionCauseStatusEffect(
                hero.CharacterId, "Knell", 9, game.EnemyCharacter.CharacterId, 1, game, ElementType.None, canCleanse: true));
            host.Do(new BattleActionRemoveStatusEffect(
                hero.CharacterId, "Knell", statusEffectInstanceId: -1, checkDuration: false, game,
                BattleActionRemoveStatusEffect.RemovalType.Normal));
            return before - hero.LifePoints.Current;
        }
    }

    /// <summary>Though a spell is ready that would change the gems that count, or his strength.</summary>
    /// <param name="spell">Its place among his own.</param>
    [Theory]
    [InlineData(LampEater, "OpenMouth", 0)]
    [InlineData(CoinCounter, "Counting", 0)]
    [InlineData(TuskHimself, "DeepBreath", 2)]
    public void ABlowIsAsHardAsAnnounced(int enemyId, string sign, int spell)
    {
        using var host = Begin(new BattleData(DataManager<BattleData>.Get(Single)!) { EnemyIds = [enemyId] }, level: 20);
        var game = GameOf(host);
        var (hero, foe) = (game.PlayerCharacter, game.EnemyCharacter);
        foe.SetAllManaPools(0);
        foe.SpellManaPools[spell].Current = foe.SpellManaPools[spell].CurrentMax;
        host.Do(new BattleActionCauseStatusEffect(
            foe.CharacterId, sign, -1, foe.CharacterId, 1, game, ElementType.None, canCleanse: false));
        var told = game.LoadedStatusEffectLuaObjects[sign].InvokeGetDisplayValueForStatusEffectStacks(1).Single();
        var taken = 0;
        host.Instance.OnClientActionExecute = action =>
        {
            if (action is BattleActionDealDamage blow && blow.TargetCharacterId == hero.CharacterId)
                taken = blow.DamageData!.TotalAppliedDamage();
        };
        host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, game.PuzzleBoard));
        Assert.Equal(told, $"{100f * taken / hero.LifePoints.TotalMax:0}");
    }

    /// <summary>They strike with the weapon in every other turn only.</summary>
    [Theory]
    [InlineData(Abbess, true)]
    [InlineData(SomeEnemy, false)]
    public void ProtectionFromBossesHelpsAgainstAllThatTheyDo(int enemyId, bool helps)
    {
        var usual = Suffer(protection: 0);
        var less = Suffer(protection: 40);
        Assert.Equal((helps, helps), (less.Announced < usual.Announced, less.BySpell < usual.BySpell));

        (int Announced, int BySpell) Suffer(float protection)
        {
            using var host = Begin(new BattleData(DataManager<BattleData>.Get(Single)!) { EnemyIds = [enemyId] }, level: 20);
            var game = GameOf(host);
            var hero = game.PlayerCharacter;
            hero.CharacterProgress!.CurrentStats!.EliteDamageProtection = protection;
            hero.RecalculateStats();
            var told = game.LoadedStatusEffectLuaObjects["Vespers"].InvokeGetDisplayValueForStatusEffectStacks(1).Single();
            var taken = 0;
            host.Instance.OnClientActionExecute = action =>
                taken += action is BattleActionDealDamage hit ? hit.DamageData!.TotalAppliedDamage() : 0;
            game.EnemyCharacter.FillAllManaPools();
            host.Do(new BattleActionCastSpell(game, game.EnemyCharacter.CharacterId, 0, hero.CharacterId, null));
            return (int.Parse(told!, CultureInfo.InvariantCulture), taken);
        }
    }

    /// <summary>So what has gone wrong can be looked at again, also where several play.</summary>
    [Fact]
    public void TheSameSeedBringsTheSameAltars()
    {
        Assert.Equal(DrawAltars(), DrawAltars());

        List<DungeonAltarType> DrawAltars()
        {
            using var host = Begin(Dungeon);
            var game = GameOf(host);
            var own = new BattleHost(host, new());
            var altars = new List<DungeonAltarType>();
            host.Do(new BattleActionSetCharacterLife(game.EnemyCharacter.CharacterId, 0, game));
            game.RegisterEnemyDeath();
            for (var offer = 0; offer < 5; offer++)
            {
                game.GameRNGoddess.rand();
                own.Notes.OffersMade = 0;
                own.Advance(game);
                altars.AddRange(game.AvaliableAltars!);
                game.ClearAvailableAltars();
            }
            return altars;
        }
    }

    /// <summary>Nor is magic of use to whoever can cast all spells already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsUnhurtIsOfferedMoreThanHealing(bool hasMana)
    {
        using var host = Begin(Dungeon);
        var game = GameOf(host);
        if (hasMana) game.PlayerCharacter.FillAllManaPools();
        var own = new BattleHost(host, new());
        host.Do(new BattleActionSetCharacterLife(game.EnemyCharacter.CharacterId, 0, game));
        game.RegisterEnemyDeath();
        for (var offer = 0; offer < 60; offer++)
        {
            game.GameRNGoddess.rand();
            own.Notes.OffersMade = 0;
            own.Advance(game);
            Assert.Contains(game.AvaliableAltars!, altar => altar is DungeonAltarType.War or DungeonAltarType.Wealth
                || altar == DungeonAltarType.Magic && !hasMana);
            game.ClearAvailableAltars();
        }
    }

    [Fact]
    public void AFoeWhoFallsToSpellsAloneLeavesOtherAltarsThanTheOneBefore()
    {
        using var host = Begin(Dungeon);
        var game = GameOf(host);
        var own = new BattleHost(host, new());
        host.Do(new BattleActionSetCharacterLife(game.EnemyCharacter.CharacterId, 0, game));
        Assert.NotEqual(FindAltars(), FindAltars());

        DungeonAltarType[] FindAltars()
        {
            game.RegisterEnemyDeath();
            own.Advance(game);
            var altars = game.AvaliableAltars!;
            game.ClearAvailableAltars();
            return altars;
        }
    }

    [Theory]
    [InlineData(DungeonAltarType.Healing)]
    [InlineData(DungeonAltarType.Protection)]
    public void AnAltarGivesWhatItSays(DungeonAltarType altar)
    {
        using var host = Begin(Dungeon);
        var game = GameOf(host);
        var hero = GameOf(host).PlayerCharacter;
        var level = host.Instance.GetBattleLevel();
        hero.CharacterProgress!.CurrentStats!.HealingBoost = 50;
        hero.RecalculateStats();
        hero.LifePoints.Current = 1;
        hero.Armor.Current = 1;
        var told = new DungeonAltarMenu.InitData([altar], level, _ => { }, [], hero.Stats).GetAmount(altar);
        host.Do(new BattleActionSetPlayerAltarChoice(game, level, altar, DungeonAltarType.War));
        host.Do(new BattleActionAltarPowerSelected(game, level, altar));
        Assert.Equal(1 + told, (altar == DungeonAltarType.Healing ? hero.LifePoints : hero.Armor).Current);
    }

    /// <summary>As all coins of the battle.</summary>
    [Theory]
    [InlineData(1, 270)]
    [InlineData(4, 324)]
    public void AnAltarOfWealthTellsWhatThisHeroBringsHome(int partySize, int coins)
    {
        var hero = new CharacterStats { CoinBonus = 20 };
        Assert.Equal(coins, new DungeonAltarMenu.InitData([], 10, _ => { }, [], hero, partySize).GetAmount(DungeonAltarType.Wealth));
    }

    /// <summary>A slow hand has as many matches as where moves are counted, a quick one more.</summary>
    [Theory]
    [InlineData(1, 2, 2)]
    [InlineData(1, 1.2, 3)]
    [InlineData(1, 0.8, 4)]
    [InlineData(50, 1.5, 3)]
    [InlineData(50, 1, 4)]
    [InlineData(50, 0.8, 5)]
    public void TheClockLeavesTimeForMoreThanOneMatch(int level, double secondsForEach, int expected)
    {
        using var host = new BattleHost(
            DataManager<BattleData>.Get(Single)!, GearScoreDataManager.GetDataByLevel(1), fixture.Content, seed: 5);
        var game = host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, level), GameplayType.Timer);
        using var clock = new LaterClock(TimeSpan.Zero);
        var hero = game.PlayerCharacter;
        var matches = 0;
        for (; !game.PuzzleBoard.ShouldTurnEnd(hero.CharacterId, ignoreHasPotentialMatch: true); matches++)
        {
            game.PuzzleBoard.UseAction(hero.CharacterId, 1, hero.Stats.SpeedValue);
            clock.Lead += TimeSpan.FromSeconds(secondsForEach);
        }
        Assert.Equal(expected, matches);
    }

    /// <param name="matches">Colour and size of what the hero matches, move by move.</param>
    /// <param name="stacks">After each of them.</param>
    [Theory]
    [InlineData(HighTide, "HighTide", "G3 B3 R3 G4 R3 Y3 P3", "1 2 2 3 4 5 1")]
    [InlineData(Tusk, "WhoIsLoud", "B3 B4 G5 G3 R3 R3", "1 2 3 2 1 1")]
    [InlineData(Cloakroom, "HungUp", "P3 R3 P4 P3 P3", "2 2 1 0 0")]
    [InlineData(Choir, "TwoVoices", "P3 R3 P4", "2 3 4")]
    public void MatchesAreCounted(int battleId, string effect, string matches, string stacks)
    {
        using var host = Begin(battleId);
        var counted = new List<int>();
        foreach (var match in matches.Split(' '))
        {
            var game = GameOf(host);
            var color = (GemColor)Colors.IndexOf(match[0], StringComparison.Ordinal);
            var size = match[1] - '0';
            game.PlayerCharacter.InvokeOnMatchGems(1, color, size, new StringBuilder());
            game.EnemyCharacter.InvokeOnOpponentMatchGems(1, color, size, new StringBuilder());
            host.Renew();
            counted.Add(GameOf(host).PlayerCharacter.GetStatusEffectStackCount(effect)
                + GameOf(host).EnemyCharacter.GetStatusEffectStackCount(effect));
        }
        Assert.Equal(stacks, string.Join(' ', counted));
        Assert.Equal(battleId == HighTide, GameOf(host).EnemyCharacter.IsStunned);
    }

    /// <summary>All matches of a turn are cleared in one moment. Some rules count each, and some say that they hear one.</summary>
    /// <param name="colors">Of two large matches.</param>
    [Theory]
    [InlineData(Cloakroom, "HungUp", "PP", 1)]
    [InlineData(HighTide, "HighTide", "BG", 2)]
    [InlineData(Tusk, "WhoIsLoud", "BG", 2)]
    public void MatchesOfOneMomentAreCounted(int battleId, string effect, string colors, int stacks)
    {
        using var host = Begin(battleId);
        var game = GameOf(host);
        var board = game.PuzzleBoard;
        var hero = game.PlayerCharacter.CharacterId;
        Match(colors[0], row: 0);
        Match(colors[1], row: board.BoardHeight - 1);
        List<int> counted = [];
        host.Instance.OnClientActionExecute = action =>
        {
            if (action is PuzzleBoardActionDropGems)
                counted.Add(game.PlayerCharacter.GetStatusEffectStackCount(effect) + game.EnemyCharacter.GetStatusEffectStackCount(effect));
        };
        host.Do(new PuzzleBoardActionEndTurn(hero, board));
        Assert.Equal(stacks, counted[0]);

        void Match(char letter, int row)
        {
            int[] gems = [.. Enumerable.Range(1, 4).Select(column => board.GetGemId(column, row))];
            host.Do(new PuzzleBoardActionTransformGems(gems, Colors.IndexOf(letter, StringComparison.Ordinal), true, 0, hero, board));
        }
    }

    /// <summary>What was matched before the turn began: by the hero, or by the foe.</summary>
    /// <param name="matches">Of the hero, and in small letters of the foe; each new turn of the hero begins with a line.</param>
    /// <param name="again">The hero's matches that did more than match.</param>
    /// <param name="told">The colours that stand beside the rule's icon at the beginning of a turn.</param>
    [Theory]
    [InlineData(Letters, "SaidTwice", "BRB|BBGRr|BYR", "000 1001 101", " BR BGR")]
    [InlineData(Queue, "SameAgain", "Bbrr|BGRRg|BRG", "0 1011 001", " BR G")]
    public void AColourOfTheLastTurnCountsAgain(int battleId, string rule, string matches, string again, string told)
    {
        using var host = Begin(battleId, level: 48);
        var done = new StringBuilder();
        var shown = new StringBuilder();
        foreach (var match in matches)
        {
            var game = GameOf(host);
            var color = (GemColor)Colors.IndexOf(char.ToUpperInvariant(match), StringComparison.Ordinal);
            if (char.IsLower(match))
            {
                // All of its turn come in one moment.
                game.PlayerCharacter.InvokeOnOpponentMatchGems(1, color, 3, new StringBuilder());
                continue;
            }
            host.Instance.PopAllActions();
            var isCounted = false;
            host.Instance.OnClientActionExecute = action => isCounted |= action is BattleActionDealDamage or BattleActionHeal;
            if (match == '|') game.PlayerCharacter.InvokeOnStartTurn(game.TurnCount);
            else game.PlayerCharacter.InvokeOnMatchGems(1, color, 3, new StringBuilder());
            host.Instance.PopAllActions();
            host.Renew();
            done.Append(match == '|' ? ' ' : isCounted ? '1' : '0');
            if (match == '|') shown.Append(' ').AppendJoin("", FindColors().Select(color => Colors[color]));
        }
        Assert.Equal((again, told), (done.ToString(), shown.ToString()));

        int[] FindColors()
        {
            var game = GameOf(host);
            return game.LoadedStatusEffectLuaObjects[rule].InvokeGetColors(game.PlayerCharacter.GetStatusEffectStackCount(rule));
        }
    }

    /// <summary>Whether the sign wants matches of a colour, or fewer gems of it.</summary>
    /// <param name="isLeft">Whether there are gems of that colour; in some battles none fall.</param>
    [Theory]
    [InlineData("RaisedToll", GemColor.Yellow, true)]
    [InlineData("DeepBreath", GemColor.Red, true)]
    [InlineData("Curtsy", GemColor.Purple, false)]
    public void WhatAnEnemyAnnouncesCanBeAnswered(string sign, GemColor answer, bool isLeft)
    {
        using var host = Begin(Bridge);
        var game = GameOf(host);
        var foe = GameOf(host).EnemyCharacter;
        GemColor[] colors = [isLeft ? answer : GemColor.Power, GemColor.Blue, GemColor.Green];
        foreach (var color in colors)
        {
            // Nothing can be matched where every third gem is alike, and each row begins two further on.
            int[] gems = [.. game.PuzzleBoard.BoardGems.Cast<PuzzleGemData>()
                .Where(gem => colors[(gem.BoardPosition.X + 2 * gem.BoardPosition.Y) % 3] == color).Select(gem => gem.Id)];
            game.PuzzleBoard.TransformGemsToType(gems, (int)color, false, 0, null);
        }
        Assert.False(CanAnswer());
        host.Do(new BattleActionCauseStatusEffect(
            foe.CharacterId, sign, -1, foe.CharacterId, 1, game, ElementType.None, canCleanse: false));
        Assert.True(CanAnswer());

        bool CanAnswer() => game.PuzzleBoard.GetPossibleMatches(false).Any(match => match.MatchColor == answer);
    }

    /// <summary>A strong spell stays as much better than a match as it is elsewhere.</summary>
    [Theory]
    [InlineData(5, 55)]
    [InlineData(20, 40)]
    [InlineData(45, 15)]
    public void VarnishHoldsAgainstHeroesWhoAreAhead(int level, int coats)
    {
        using BattleHost plain = MeetHeroWhoIsAhead(level, []), varnished = MeetHeroWhoIsAhead(level, [new("Varnish", "Enemy", 1)]);
        var hero = GameOf(varnished).PlayerCharacter;
        var foe = GameOf(varnished).EnemyCharacter;
        Assert.Equal(level, foe.CharacterProgress!.Level);
        Assert.Equal(coats, foe.GetStatusEffectStackCount("Varnish"));
        foreach (var amount in new[] { 1000, 100_000 })
        {
            Assert.Equal(Foresee(GameOf(plain), GameOf(plain).PlayerCharacter, GameOf(plain).EnemyCharacter, amount) / (1 + 0.15 * coats),
                Foresee(GameOf(varnished), hero, foe, amount), tolerance: 1);
            Assert.Equal(Foresee(GameOf(plain), GameOf(plain).EnemyCharacter, GameOf(plain).PlayerCharacter, amount) * (1 + 0.1 * coats),
                Foresee(GameOf(varnished), foe, hero, amount), tolerance: 1);
        }
    }

    /// <summary>In whichever order the effects come: it is another one for who comes back to the battle.</summary>
    [Theory]
    [InlineData("Varnish", "GetsUpOnce")]
    [InlineData("GetsUpOnce", "Varnish")]
    public void AVarnishedFoeWhoGetsUpOnceStillFalls(string first, string second)
    {
        using var host = MeetHeroWhoIsAhead(level: 5, [new(first, "Enemy", 1), new(second, "Enemy", 1)]);
        var foe = GameOf(host).EnemyCharacter;
        var life = foe.LifePoints.TotalMax;
        Assert.InRange(Foresee(GameOf(host), GameOf(host).PlayerCharacter, foe, life), 1, life / 5);
        Assert.Equal(life - 1, Foresee(GameOf(host), GameOf(host).PlayerCharacter, foe, 100 * life));
    }

    BattleHost MeetHeroWhoIsAhead(int level, BattleData.BattleMod[] modifiers)
    {
        var host = new BattleHost(DataManager<BattleData>.Get(Single)!, GearScoreDataManager.GetDataByLevel(level), fixture.Content,
            seed: 5) { Modifiers = modifiers };
        host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, 50), GameplayType.ActionPoints);
        return host;
    }

    static int Foresee(BattleGame game, PuzzleCharacter attacker, PuzzleCharacter target, int amount) =>
        target.ForeseeDamage(attacker.CalculateDamageData(target, amount, DamageType.True, ElementType.None, isCriticalHit: false,
            BattleActionDealDamage.SourceType.Spell), attacker, game);

    /// <summary>Only hits miss.</summary>
    [Fact]
    public void WhatBurnsAlreadyBurnsOnWhenTheHeroIsBlind()
    {
        using var host = Begin(Single, level: 20);
        var game = GameOf(host);
        var hero = game.PlayerCharacter;
        var foe = game.EnemyCharacter;
        foreach (var (target, effect) in new[] { (hero, "Blind"), (foe, "Burning") })
            host.Do(new BattleActionCauseStatusEffect(
                target.CharacterId, effect, -1, target.CharacterId, 1, game, ElementType.None, canCleanse: true));
        for (var turn = 0; turn < 12; turn++)
        {
            var before = foe.LifePoints.Current;
            foe.InvokeOnStartTurn(turn);
            host.Instance.PopAllActions();
            Assert.InRange(foe.LifePoints.Current, 0, before - 1);
        }
    }

    /// <summary>However often it strikes.</summary>
    [Theory]
    [InlineData(FrostLance)]
    [InlineData(FallingCup)]
    public void ATicketIsForOneSpell(int spell)
    {
        using var host = BeginWithSpell(Bridge, spell);
        var game = GameOf(host);
        var hero = game.PlayerCharacter;
        var foe = game.EnemyCharacter;
        var withoutTicket = Cast();
        for (var tickets = 0; tickets < 2; tickets++)
        {
            hero.InvokeOnMatchGems(1, GemColor.Yellow, 3, new StringBuilder());
            host.Instance.PopAllActions();
        }
        double[] atFullDamage = [.. withoutTicket.Select(damage => damage * 2)];
        Assert.Equal<double>([.. atFullDamage, .. atFullDamage, .. withoutTicket], [.. Cast(), .. Cast(), .. Cast()], IsAbout);

        double[] Cast()
        {
            var strikes = new List<BattleActionDealDamage>();
            host.Instance.OnClientActionExecute = action =>
            {
                if (action is BattleActionDealDamage strike) strikes.Add(strike);
            };
            hero.FillAllManaPools();
            foe.LifePoints.Current = foe.LifePoints.TotalMax;
            host.Do(new BattleActionCastSpell(game, hero.CharacterId, 0, foe.CharacterId, null));
            return [.. strikes.Select(strike => (double)strike.DamageData!.TotalAppliedDamage())];
        }

        static bool IsAbout(double expected, double actual) => Math.Abs(expected - actual) <= 1;
    }

    /// <summary>It makes the foe miss turns, so it is none of its blessings.</summary>
    [Fact]
    public void WhoWritesOverWhatTheFoeIsUpToStillHearsTheHighTide()
    {
        using var host = BeginWithSpell(HighTide, SnowWriting);
        var game = GameOf(host);
        var foe = game.EnemyCharacter;
        host.Do(new BattleActionCauseStatusEffect(
            foe.CharacterId, "Vespers", -1, foe.CharacterId, 1, game, ElementType.None, canCleanse: false));
        game.PlayerCharacter.FillAllManaPools();
        host.Do(new BattleActionCastSpell(game, game.PlayerCharacter.CharacterId, 0, foe.CharacterId, null));
        Assert.Equal((false, true), (foe.HasStatusEffect("Vespers"), foe.HasStatusEffect("HighTide")));
    }

    /// <summary>Adventures and live events put these on every foe, and say that they can't be dispelled.</summary>
    [Theory]
    [InlineData("Varnish")]
    [InlineData("OtherGarden")]
    public void WhoWritesOverTheFoesBlessingsLeavesTheRulesOfTheFight(string rule)
    {
        using var host = BeginWithSpell(Single, SnowWriting);
        var game = GameOf(host);
        var foe = game.EnemyCharacter;
        foe.LifePoints.Current = foe.LifePoints.TotalMax;
        Cause(rule, canCleanse: false);
        Cause("Strong", canCleanse: true);
        game.PlayerCharacter.FillAllManaPools();
        host.Do(new BattleActionCastSpell(game, game.PlayerCharacter.CharacterId, 0, foe.CharacterId, null));
        Assert.Equal((true, false), (foe.HasStatusEffect(rule), foe.HasStatusEffect("Strong")));

        void Cause(string effect, bool canCleanse) => host.Do(new BattleActionCauseStatusEffect(
            foe.CharacterId, effect, -1, foe.CharacterId, 1, game, ElementType.None, canCleanse));
    }

    /// <summary>They are made with much patience, and placed with care.</summary>
    [Fact]
    public void WhatTurnsGemsIntoOthersLeavesSpecialOnesAlone()
    {
        using var host = BeginWithSpell(Single, StokeFire);
        var game = GameOf(host);
        var board = game.PuzzleBoard;
        int[] lamps = [.. board.BoardGems.Cast<PuzzleGemData>().Where(gem => gem.Color == GemColor.Red).Select(gem => gem.Id)];
        board.TransformGemsToType(lamps, Lamp, false, 0, null);
        for (var cast = 0; cast < 3; cast++)
        {
            game.PlayerCharacter.FillAllManaPools();
            host.Do(new BattleActionCastSpell(game, game.PlayerCharacter.CharacterId, 0, game.EnemyCharacter.CharacterId, null));
        }
        Assert.Equal(lamps.Length, board.CountGemsOfType(Lamp));
    }

    /// <summary>There may be no gem of the colour, or no other spell.</summary>
    [Theory]
    [InlineData(DawnShift)]
    [InlineData(CoinTrick)]
    public void WhoCastsASpellOnNothingKeepsTheMana(int spellId)
    {
        using var host = BeginWithSpell(Single, spellId);
        var game = GameOf(host);
        var (hero, board) = (game.PlayerCharacter, game.PuzzleBoard);
        TurnPurpleGreen(board);
        hero.FillAllManaPools();
        var mana = hero.SpellManaPools[0].Current;
        host.Do(new BattleActionCastSpell(game, hero.CharacterId, 0, game.EnemyCharacter.CharacterId, null));
        Assert.Equal(mana, hero.SpellManaPools[0].Current);
        Assert.IsNotType<BattleActionCastSpell>(new AutoPlayer(game, seed: 1).NextMove());
    }

    /// <summary>The first one needs a purple gem.</summary>
    [Fact]
    public void ARivalCastsWhatIsReadyBehindASpellThatFindsNothing()
    {
        var duel = new BattleData(DataManager<BattleData>.Get(Single)!) { EnemyIds = [], BattleType = BattleData.Type.PvP };
        using var host = new BattleHost(duel, GearScoreDataManager.GetDataByLevel(50), fixture.Content, seed: 5) { AsksPlayer = true };
        var rival = SampleHeroes.Create(1, 50);
        rival.AIScriptFileBase = "Planner";
        rival.Spells = [.. new[] { DawnShift, FrostLance }.Select(id => new SpellDataProgress(id, 50, 0, 0, 0, 0, 0))];
        host.Do(new BattleInstanceAction_CreateCharacter(host.Instance, rival, isPlayer: false, "Rival"));
        var game = host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, 50), GameplayType.ActionPoints);
        var (hero, foe, board) = (game.PlayerCharacter, game.EnemyCharacter, game.PuzzleBoard);
        TurnPurpleGreen(board);
        // So it wants to cast both.
        (hero.Armor.Current, hero.Resistance.Current, foe.LifePoints.Current) = (0, 0, foe.LifePoints.TotalMax / 2);
        foe.FillAllManaPools();
        foe.InvokeOnDoTurn(hero.CharacterId);
        Assert.Equal(1, Assert.IsType<BattleActionCastSpell>(host.Instance.PeekAction()).SpellIndex);
    }

    /// <summary>Also where fewer small ones lie there than are to become large.</summary>
    [Fact]
    public void WhatMakesGemsLargeLeavesLargerOnesAsTheyAre()
    {
        const int askRain = 200032;
        var hero = SampleHeroes.Create(1, 50);
        hero.Spells = [new SpellDataProgress(askRain, 50, 0, 0, 0, 0, 0)];
        using var host = new BattleHost(
            DataManager<BattleData>.Get(Single)!, GearScoreDataManager.GetDataByLevel(20), fixture.Content, seed: 5);
        var game = host.Join(memberId: 1, "Hero", hero, GameplayType.ActionPoints);
        var (owner, board) = (game.PlayerCharacter, game.PuzzleBoard);
        int[] green = [.. board.BoardGems.Cast<PuzzleGemData>().Where(gem => gem.Color == GemColor.Green).Select(gem => gem.Id)];
        board.TransformGemsToType(green[1..], (int)GemColor.Green, false, 3, null);

        owner.FillAllManaPools();
        host.Do(new BattleActionCastSpell(game, owner.CharacterId, 0, game.EnemyCharacter.CharacterId, null));
        Assert.Equal([1, .. green[1..].Select(_ => 3)], green.Select(id => board.GetGem(id)!.GemLevel));

        host.Do(new BattleActionCauseStatusEffect(
            owner.CharacterId, "OtherGarden", -1, owner.CharacterId, 1, game, ElementType.None, canCleanse: false));
        owner.InvokeOnStartTurn(game.TurnCount);
        host.Instance.PopAllActions();
        Assert.Equal([2, .. green[1..].Select(_ => 4)], green.Select(id => board.GetGem(id)!.GemLevel));
    }

    [Theory]
    [InlineData(DamageType.Physical)]
    [InlineData(DamageType.Elemental)]
    [InlineData(DamageType.Physical | DamageType.Elemental)]
    [InlineData(DamageType.True)]
    public void NothingTakesTheLastPointOfLifeFromWhomAnEffectSpares(DamageType types)
    {
        foreach (var effect in new[] { "GetsUpOnce", "DownButNotOut" })
        {
            using var host = Begin(Single, level: 20);
            var game = GameOf(host);
            var hero = GameOf(host).PlayerCharacter;
            var foe = GameOf(host).EnemyCharacter;
            foe.Armor.Current = 50;
            foe.Resistance.Current = 60;
            host.Do(new BattleActionCauseStatusEffect(
                foe.CharacterId, effect, -1, foe.CharacterId, 1, game, ElementType.None, canCleanse: false));
            for (var hits = 0; hits < 2; hits++)
                host.Do(new BattleActionDealDamage(
                    [new PuzzleBattleDamageData(100_000, types, ElementType.None, false, false,
                        BattleActionDealDamage.SourceType.StatusEffect, 0, ElementAffinityType.Normal)],
                    foe.CharacterId, hero.CharacterId, game, BattleActionDealDamage.SourceType.StatusEffect));
            Assert.Equal(1, foe.LifePoints.Current);
        }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void TheBellTollsOnlyForWhoStands(bool isDown, int tolls)
    {
        using var host = Begin(Single, level: 20);
        var game = GameOf(host);
        var hero = GameOf(host).PlayerCharacter;
        var foe = GameOf(host).EnemyCharacter;
        host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, "Knell", 1, foe.CharacterId, 1, game, ElementType.None, canCleanse: true));
        if (isDown) host.Do(new BattleActionKill(hero.CharacterId, foe.CharacterId, game));
        var heard = 0;
        host.Instance.OnClientActionExecute = action => heard += action is BattleActionDealDamage ? 1 : 0;
        host.Do(new BattleActionRemoveStatusEffect(
            hero.CharacterId, "Knell", -1, checkDuration: false, game, BattleActionRemoveStatusEffect.RemovalType.Normal));
        Assert.Equal(tolls, heard);
    }

    /// <summary>Whoever fells a foe goes on at once: an ill was for the turn that is over, a blessing is for the next foe's.</summary>
    [Theory]
    [InlineData("Silence", false)]
    [InlineData("Ward", true)]
    public void AnIllLastsNoLongerBecauseAFoeHasFallen(string effect, bool isLeft)
    {
        using var host = new BattleHost(
            DataManager<BattleData>.Get(Dungeon)!, GearScoreDataManager.GetDataByLevel(1), fixture.Content, seed: 5);
        var game = host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, 50), GameplayType.ActionPoints);
        var hero = game.PlayerCharacter;
        var first = game.EnemyCharacter;
        host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, effect, 1, first.CharacterId, 1, game, ElementType.None, canCleanse: true));
        host.Do(new BattleActionKill(first.CharacterId, hero.CharacterId, game));
        host.Advance(game);
        Assert.NotSame(first, game.EnemyCharacter);
        Assert.Equal(isLeft, hero.HasStatusEffect(effect));
    }

    /// <summary>Mana comes at the end of a turn, so the next spell may be ready before the foe's turn all the same.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0.75)]
    public void TheChoirFreezesOnlyWhatIsHeldBack(bool casts, double expected)
    {
        using var host = BeginWithSpell(HighTide, FrostLance);
        var game = GameOf(host);
        var hero = game.PlayerCharacter;
        var foe = game.EnemyCharacter;
        for (var turn = 0; turn < 3; turn++)
        {
            foe.LifePoints.Current = foe.LifePoints.TotalMax;
            if (casts && turn > 0) host.Do(new BattleActionCastSpell(game, hero.CharacterId, 0, foe.CharacterId, null));
            hero.ReduceStatusEffectDuration(host.Instance, game, "", 1);
            hero.FillAllManaPools();
            foe.InvokeOnStartTurn(game.TurnCount);
            host.Instance.PopAllActions();
        }
        Assert.Equal(expected, (double)hero.SpellManaPools[0].Current / hero.SpellManaPools[0].TotalMax, tolerance: 0.01);
    }

    /// <summary>One of them needs a purple gem.</summary>
    [Theory]
    [InlineData(FrostLance, true, 2)]
    [InlineData(DawnShift, false, 1)]
    public void TheChoirMindsOnlySpellsThatCanBeCast(int spellId, bool isRimed, int tide)
    {
        var hero = SampleHeroes.Create(1, 50);
        hero.Spells = [new SpellDataProgress(spellId, 50, 0, 0, 0, 0, 0)];
        using var host = Begin(new BattleData(DataManager<BattleData>.Get(Single)!) { EnemyIds = [TideOrganist] }, level: 50, hero);
        var game = GameOf(host);
        var (caster, foe) = (game.PlayerCharacter, game.EnemyCharacter);
        TurnPurpleGreen(game.PuzzleBoard);
        caster.FillAllManaPools();
        foe.InvokeOnStartTurn(game.TurnCount);
        foe.InvokeOnPostDoTurn(caster.CharacterId);
        host.Instance.PopAllActions();
        Assert.Equal((isRimed, tide), (caster.HasStatusEffect("Rime"), foe.GetStatusEffectStackCount("RisingTide")));
    }

    /// <summary>The hero plays on at once when the next enemy comes.</summary>
    [Fact]
    public void WhatPromisesAMoveGoesWithTheTurnThatHasIt()
    {
        using var host = Begin(new BattleData(DataManager<BattleData>.Get(Single)!) { EnemyIds = [SomeEnemy, SomeEnemy] });
        var game = GameOf(host);
        var hero = game.PlayerCharacter;
        host.Do(new BattleActionCauseStatusEffect(
            hero.CharacterId, "HeroicEffort", 1, hero.CharacterId, 1, game, ElementType.None, canCleanse: false));
        host.Do(new BattleActionKill(game.EnemyCharacter.CharacterId, hero.CharacterId, game));
        host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, game.PuzzleBoard));
        host.Advance(game);
        host.Do(new BattleActionSetPlayerEnemy(game));
        Assert.False(hero.HasStatusEffect("HeroicEffort"));
    }

    /// <summary>It would end with the turn that has earned it, before anybody could read it.</summary>
    [Fact]
    public void WhatPromisesAMoveStaysWhileTheFoePlays()
    {
        using var host = Begin(Single);
        var game = GameOf(host);
        var hero = game.PlayerCharacter;
        var isThere = false;
        host.Instance.OnClientActionExecute = action => isThere |= action is BattleActionAITurn && hero.HasStatusEffect("HeroicEffort");
        host.Do(new PuzzleBoardActionHeroicEffort(hero.CharacterId, game));
        host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, game.PuzzleBoard));
        Assert.Equal((true, false), (isThere, hero.HasStatusEffect("HeroicEffort")));
    }

    /// <summary>Both may have lost their light, and one finds it again before the other.</summary>
    [Fact]
    public void SkullsBringEachSideItsLightBack()
    {
        using var host = Begin(Single);
        var game = GameOf(host);
        PuzzleCharacter[] sides = [game.EnemyCharacter, game.PlayerCharacter];
        foreach (var side in sides)
            host.Do(new BattleActionCauseStatusEffect(
                side.CharacterId, "Dimmed", -1, side.CharacterId, 1, game, ElementType.None, canCleanse: true));
        foreach (var side in sides)
        {
            Assert.True(side.HasStatusEffect("Dimmed"));
            side.InvokeOnMatchGems(1, GemColor.Power, 3, new StringBuilder());
            host.Instance.PopAllActions();
            Assert.False(side.HasStatusEffect("Dimmed"));
        }
    }

    [Fact]
    public void WhatIsLeftOutInAKingdomsBattleIsPutAway()
    {
        using var host = Begin(new BattleData
        {
            EnemyIds = GameVariables.Inst.KingdomDefenseBossCharacterIds, BattleType = BattleData.Type.Boss,
            BattleLuaScript = "Game/BattleGameSeasonOne.lua",
        });
        var game = GameOf(host);
        var hero = GameOf(host).PlayerCharacter;
        int[] gems = [.. game.PuzzleBoard.BoardGems.Cast<PuzzleGemData>().Take(3).Select(gem => gem.Id)];
        host.Do(new PuzzleBoardActionChangeBigGemLevel(gems, [0, 0, 0], [1, 2, 3], game.PuzzleBoard));
        foreach (var blessing in new[] { "Strong", "Tough", "Ward" })
            host.Do(new BattleActionCauseStatusEffect(
                hero.CharacterId, blessing, 9, hero.CharacterId, 1, game, ElementType.None, canCleanse: true));
        Assert.Equal((3, 3), LeftOut());
        var timesTold = 0;
        host.Instance.LuaManager.GetVM(game.PuzzleGameId).Callback_CharacterPassiveActivates_Enemy += _ => timesTold++;
        // In the last turn nothing lies about, and nothing is told.
        foreach (var (blessings, told) in new[] { (2, 1), (1, 2), (0, 3), (0, 3) })
        {
            game.EnemyCharacter.InvokeOnStartTurn(game.TurnCount);
            host.Instance.PopAllActions();
            Assert.Equal((0, blessings), LeftOut());
            Assert.Equal(told, timesTold);
        }

        (int BigGems, int Blessings) LeftOut() => (game.PuzzleBoard.BoardGems.Cast<PuzzleGemData>().Count(gem => gem.GemLevel > 0),
            hero.GetStatusEffectsList(debuffs: false, cleanseableOnly: true, visibleOnly: true).Count);
    }

    [Fact]
    public void LampsAreBlownOutWithoutAMoveAndComeToAnEnd()
    {
        using var host = Begin(Lanterns);
        var game = GameOf(host);
        var pressed = 0;
        var moves = game.PuzzleBoard.MoveCounters[game.PlayerCharacter.CharacterId];
        for (; new AutoPlayer(game, 1).NextMove() is PuzzleBoardActionActivateGem press; pressed++) host.Do(press);
        Assert.InRange(pressed, 1, 30);
        Assert.Equal(moves, game.PuzzleBoard.MoveCounters[game.PlayerCharacter.CharacterId]);
    }

    [Fact]
    public void ALampBurnsAwayWhatIsRoundIt()
    {
        using var host = Begin(Lanterns);
        var game = GameOf(host);
        var before = Columns();
        host.Do(Assert.IsType<PuzzleBoardActionActivateGem>(new AutoPlayer(game, 1).NextMove()));
        Assert.InRange(before.Except(Columns()).Count(), 2, 3);

        string[] Columns() => [.. game.PuzzleBoard.BoardGems.Cast<PuzzleGemData>().GroupBy(gem => gem.BoardPosition.X)
            .Select(column => $"{column.Key}: {string.Join(' ', column.OrderBy(gem => gem.BoardPosition.Y).Select(gem => gem.Type))}")];
    }
}
