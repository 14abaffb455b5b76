using SourceType = Ostrevan.BattleActionDealDamage.SourceType;

namespace Ostrevan.Game.Tests.Simulation;

public class DamageTests
{
    static PuzzleBattleDamageData Hit(int amount, DamageType types, SourceType source = SourceType.Spell) =>
        new(amount, types, ElementType.None, false, false, source, 0, ElementAffinityType.Normal);

    static PuzzleCharacter Create(int life, int armor, int resistance, CharacterStats? stats = null)
    {
        var progress = new CharacterDataProgress { CurrentStats = stats ?? Duel.Stats(), GearSetBonuses = [] };
        progress.InitialiseItemCallbacks(null, false);
        var character = new PuzzleCharacter(progress, 1, isPlayer: false, null, "", initialise: true);
        character.LifePoints.Current = life;
        character.Armor.Init(armor, true, true);
        character.Resistance.Init(resistance, true, true);
        return character;
    }

    static (int Life, int Armor, int Resistance, int Overflow) PoolsOf(PuzzleCharacter character) =>
        (character.LifePoints.Current, character.Armor.Current, character.Resistance.Current, character.SyncOverflow);

    [Theory]
    [InlineData(DamageType.Physical, 30, 90, 0, 10, 0)]
    [InlineData(DamageType.Missile, 15, 100, 5, 10, 0)]
    [InlineData(DamageType.Elemental, 30, 80, 20, 0, 0)]
    [InlineData(DamageType.Physical | DamageType.Elemental, 35, 95, 0, 0, 0)]
    [InlineData(DamageType.Physical | DamageType.True, 30, 70, 20, 10, 0)]
    [InlineData(DamageType.Elite, 30, 70, 20, 10, 0)]
    [InlineData(DamageType.True, 150, 0, 0, 0, -20)]
    public void DamageTakesWhatGuardsAgainstItFirst(
        DamageType types, int amount, int life, int armor, int resistance, int overflow)
    {
        var character = Create(100, 20, 10);

        character.DealDamage([Hit(amount, types)], null, ignoreEvents: true, null);

        Assert.Equal((life, armor, resistance, overflow), PoolsOf(character));
    }

    [Theory]
    [InlineData(DamageType.Physical | DamageType.Melee, 40, true, 1)]
    [InlineData(DamageType.Physical | DamageType.Missile, 50, true, 1)]
    [InlineData(DamageType.Physical | DamageType.Melee, 80, false, 0, SourceType.Spell)]
    public void ProtectionsAndTheBlockReduceWhatTheOthersHaveLeft(
        DamageType types, int applied, bool isBlocked, int draws, SourceType source = SourceType.WeaponAttack)
    {
        var rng = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        rng.seed(1);
        var seeds = rng.GetSeedCount();
        var stats = Duel.Stats(stats => (stats.MeleeDamageProtection, stats.Block) = (20, 500));
        var target = Create(100, 0, 0, stats);
        var hit = Hit(100, types, source);

        target.CalculateDamageReduction(hit, rng);

        Assert.Equal((applied, 100 - applied, isBlocked), (hit.AppliedDamage, hit.BlockedDamage, hit.BlockTriggered));
        Assert.Equal(draws, rng.GetSeedCount() - seeds);
    }

    [Fact]
    public void AStunnedTargetDoesNotTryToBlock()
    {
        var target = Create(100, 0, 0, Duel.Stats(stats => stats.Block = 500));
        target.CurrentStatusEffects["Stun"] = [new StatusEffectTracker("Stun", 1, 1, -1, true, 1)];
        var hit = Hit(100, DamageType.Physical, SourceType.WeaponAttack);

        target.CalculateDamageReduction(hit, null!);

        Assert.Equal(100, hit.AppliedDamage);
    }

    [Theory]
    [InlineData(BattleActionHeal.HealType.Life, 90, 30, 100, 20)]
    [InlineData(BattleActionHeal.HealType.Life, 30, -50, 0, -20)]
    [InlineData(BattleActionHeal.HealType.Armor, 90, 30, 120, 0)]
    [InlineData(BattleActionHeal.HealType.Resistance, 10, -30, 0, -20)]
    public void HealingStopsAtTheLimitsOfItsPool(
        BattleActionHeal.HealType type, int before, int amount, int after, int overflow)
    {
        var isLife = type == BattleActionHeal.HealType.Life;
        var isArmor = type == BattleActionHeal.HealType.Armor;
        var character = Create(isLife ? before : 100, isArmor ? before : 0, isLife || isArmor ? 0 : before);

        Assert.Equal(amount, character.HealAmount(type, amount, out var bonus, addBonusHealing: false));

        var (life, armor, resistance, _) = PoolsOf(character);
        Assert.Equal(after, isLife ? life : isArmor ? armor : resistance);
        Assert.Equal((0, overflow), (bonus, character.SyncOverflow));
    }

    [Fact]
    public void HealingGrowsWithTheBoostAndRevivesNobody()
    {
        var character = Create(10, 0, 0, Duel.Stats(stats => stats.HealingBoost = 25));
        var healed = character.HealAmount(BattleActionHeal.HealType.Life, 40, out var bonus, addBonusHealing: true);
        Assert.Equal((50, 10, 60), (healed, bonus, character.LifePoints.Current));

        character.DealDamage([Hit(60, DamageType.True)], null, ignoreEvents: true, null);
        character.HealAmount(BattleActionHeal.HealType.Armor, 40, out _, addBonusHealing: false);

        Assert.Equal((0, 0, 0, 40), PoolsOf(character));
        Assert.Throws<ArgumentOutOfRangeException>(
            () => character.HealAmount(BattleActionHeal.HealType.Count, 1, out _, addBonusHealing: false));
    }

    [Fact]
    public void AWeaponStrikesWithDamagePowerAndBoosts()
    {
        var attacker = Create(100, 0, 0, Duel.Stats(stats =>
        {
            stats.Damage = 30;
            stats.Power = 10;
            stats.DamageBoost = 50;
            stats.CriticalHitChance = 42;
            stats.CriticalHitDamage = 100;
            stats.EliteDamageBonus = 10;
        }));
        var target = Create(100, 0, 0);
        target.CharacterProgress!.TypeTags = ["Boss"];
        var rng = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        rng.seed(1);

        // The draw is 41: (30 + 10) × 1.5 = 60, twice that for the critical hit, 0.66 of it, and a tenth more.
        var hit = attacker.DoWeaponAttack(rng, target, 0.66f, canRollCrit: true, SourceType.WeaponAttack);

        Assert.Equal((87, true), (hit.TotalDamage, hit.CriticalHitTriggered));
        Assert.Equal(DamageType.Physical | DamageType.Melee, hit.Types);
    }

    [Fact]
    public void AHitReachesTheSharedEnemyAndADeathIsToldOnce()
    {
        using var duel = new Duel(enemyStats: Duel.Stats(stats => stats.Armor = 20));

        var hit = duel.Hit(duel.Enemy, duel.Hero, Hit(50, DamageType.Physical));

        Assert.Equal((100, 70, 20, 0), (hit.LifePointsBefore, hit.LifePointsAfter, hit.ArmorBefore, hit.ArmorAfter));
        Assert.Equal(PoolsOf(duel.Enemy), PoolsOf(duel.SharedEnemy));

        duel.Hit(duel.Enemy, duel.Hero, Hit(80, DamageType.Physical));
        duel.Hit(duel.Enemy, duel.Hero, Hit(5, DamageType.Physical));

        Assert.Equal((0, 0, 0, -15), PoolsOf(duel.SharedEnemy));
        Assert.Equal((1, 1), (duel.Game.EnemyKillCount, duel.CountExecuted<BattleActionCharacterDied>()));
    }

    [Fact]
    public void AnAttackerMustBePartOfTheBattle()
    {
        using var duel = new Duel();
        var action = new BattleActionDealDamage(
            [Hit(5, DamageType.True)], duel.Hero.CharacterId, 9, duel.Game, SourceType.Spell);

        var error = Assert.Throws<InvalidOperationException>(() => duel.Run(action));

        Assert.Equal("attackingCharacter (Id: 9) is null!", error.Message);
        Assert.Equal(100, duel.Hero.LifePoints.Current);
    }

    [Theory]
    [InlineData("damage.AppliedDamage = 7 return damage", 93)]
    [InlineData("return damage", 90)]
    public void ScriptsChangeAHit(string reaction, int life)
    {
        TestScripts scripts = new();
        scripts.AddStatusEffect("Ward", $"OnTakeDamage = function(_, _, _, _, damage) {reaction} end");
        using var duel = new Duel(scripts);
        duel.Afflict(duel.Hero, "Ward");

        duel.Hit(duel.Hero, duel.Enemy, Hit(10, DamageType.Physical));

        Assert.Equal(life, duel.Hero.LifePoints.Current);
    }

    [Fact]
    public void AKillNeedsTheConsentOfTheScripts()
    {
        TestScripts scripts = new();
        scripts.AddStatusEffect("Anchor", "CanBeInstantKilled = function() return false end");
        using var duel = new Duel(scripts);
        duel.Afflict(duel.Enemy, "Anchor");

        duel.Run(new BattleActionKill(duel.Enemy.CharacterId, duel.Hero.CharacterId, duel.Game));
        Assert.Equal(100, duel.Enemy.LifePoints.Current);

        duel.Run(new BattleActionKill(duel.Hero.CharacterId, duel.Enemy.CharacterId, duel.Game));
        Assert.Equal((true, 1), (duel.Hero.IsDead, duel.Game.DeathCount));
    }

    [Fact]
    public void ACopyOfAHitChangesOnlyItsOwnGame()
    {
        using var duel = new Duel();
        var other = duel.Join(memberId: 2);

        var hit = duel.Hit(duel.Enemy, duel.Hero, Hit(30, DamageType.Physical));
        duel.Run(new PuzzleGameAction_SequencedExecute(other, duel.Game.PuzzleGameId, hit.SequentialId));

        PuzzleCharacter[] enemies = [duel.Enemy, other.EnemyCharacter, duel.SharedEnemy];
        Assert.All(enemies, enemy => Assert.Equal(70, enemy.LifePoints.Current));
    }
}
