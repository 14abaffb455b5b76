namespace Ostrevan.Game.Tests.Simulation;

public class SpellTests
{
    static int[] ManaOf(PuzzleCharacter character) => Array.ConvertAll(character.SpellManaPools, pool => pool.Current);

    static BattleActionCastSpell Cast(Duel duel, int spellIndex) =>
        new(duel.Game, duel.Hero.CharacterId, spellIndex, duel.Enemy.CharacterId, null);

    /// <summary>The charges cost 10, 12 and 15.</summary>
    [Theory]
    [InlineData(9, false, 1, 9)]
    [InlineData(10, true, 1, 0)]
    [InlineData(36, true, 2, 9)]
    public void ACastSpendsEveryFullCharge(int mana, bool isCast, int charges, int left)
    {
        using var duel = new Duel();
        duel.Hero.SpellManaPools[0].Current = mana;

        var cast = duel.Run(Cast(duel, 0));

        Assert.Equal((isCast, charges, left), (cast.CastedSpell, cast.Charges, duel.Hero.SpellManaPools[0].Current));
        Assert.Equal(isCast ? 90 : 100, duel.Enemy.LifePoints.Current);
    }

    [Fact]
    public void TheScriptsHearOfASpellWhenItIsDone()
    {
        TestScripts scripts = new();
        scripts["AI/Enemy.lua"] = "OnEnemyCastSpell = function(_, me) HEAL(me, me, 5) end";
        using var duel = new Duel(scripts);
        duel.Hero.FillAllManaPools();

        duel.Run(Cast(duel, 2));

        Assert.Equal(
            [
                typeof(BattleActionCastSpell), typeof(BattleActionCastSpellContinue), typeof(BattleActionDealDamage),
                typeof(BattleActionCastSpellContinue), typeof(BattleActionDealDamage), typeof(BattleActionHeal),
            ],
            duel.Instance.GetActionQueue(out _).SkipWhile(action => action is not BattleActionCastSpell)
                .Select(action => action.GetType()));
        Assert.Equal(95, duel.Enemy.LifePoints.Current);
    }

    [Fact]
    public void ManaStopsAtTheCostOfAllCharges()
    {
        using var duel = new Duel();
        var hero = duel.Hero;
        var game = duel.Game;
        hero.SetAllManaPools(5);

        duel.Run(new BattleActionGiveSpellsMana(hero.CharacterId, [0, 2], [50, 3], game));
        Assert.Equal([37, 5, 8, 5], ManaOf(hero));

        duel.Run(new BattleActionAdjustManaPercentage(hero.CharacterId, [0, 2], [0.5f, 2], game));
        Assert.Equal([18, 5, 9, 5], ManaOf(hero));

        duel.Run(new BattleActionManaDrain(hero, 0.25f, game));
        Assert.Equal([13, 3, 6, 3], ManaOf(hero));

        Assert.Throws<ArgumentException>(() => new BattleActionGiveSpellsMana(hero.CharacterId, [0], [1, 2], game));
    }

    [Fact]
    public void ADrainNeedsTheConsentOfTheScripts()
    {
        TestScripts scripts = new();
        scripts.AddStatusEffect("Dam", "CanBeManaDrained = function() return false end");
        using var duel = new Duel(scripts);
        duel.Hero.FillAllManaPools();
        duel.Afflict(duel.Hero, "Dam");

        Assert.True(duel.Run(new BattleActionManaDrain(duel.Hero, duel.Game)).Immune);
        Assert.Equal([37, 8, 9, 5], ManaOf(duel.Hero));
    }

    [Fact]
    public void ACharacterWithoutSpellsHasNothingToDrain()
    {
        using var duel = new Duel();
        var progress = new CharacterDataProgress { CurrentStats = Duel.Stats() };
        var character = new PuzzleCharacter(progress, 1, isPlayer: false, null, "", initialise: true);

        Assert.Empty(new BattleActionManaDrain(character, duel.Game).SpellIndicies!);
    }

    /// <summary>80 percent of the first charge is the most to start with.</summary>
    [Fact]
    public void ABattleStartsWithTheManaOfTheStats()
    {
        var stats = Duel.Stats(stats => stats.StartMana = [50, 0, 100, 0, 0, 0, 0]);

        using var duel = new Duel(heroStats: stats);

        Assert.Equal([5, 4, 7, 0], ManaOf(duel.Hero));
    }
}
