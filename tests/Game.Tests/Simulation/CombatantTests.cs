using Ostrevan.Game.Tests.Scripting;

namespace Ostrevan.Game.Tests.Simulation;

/// <summary>The life, mana and spells of one character.</summary>
public sealed class CombatantTests : ScriptFixture
{
    /// <summary>Spells of the sample tables: blue for 10, 12 and 15, blue for 8, red for 9.</summary>
    static PuzzleCharacter Caster(params int[] spells) =>
        new(TestBattle.Hero(spells), 666, isPlayer: true, battleGame: null, "Ada", initialise: true);

    PuzzleCharacter CasterWithPool(int mana, params int[] costs)
    {
        var caster = Caster(200000);
        caster.SpellManaPools[0].Init(mana, currentMatchesMax: true, uncapped: false, costs);
        caster.CharacterProgress!.Spells![0].LoadLuaScript(
            "return { IsSpellCastLegal = function(_, _, target) return target ~= 0 end }", "Spells/Frost.lua", manager,
            VmId, null);
        return caster;
    }

    [Fact]
    public void CharactersStartWithFullPoolsAndSomeMana()
    {
        var progress = TestBattle.Hero(200000, 200002);
        progress.CurrentStats!.LifeBonus = 5;
        progress.CurrentStats.StartMana = [25, 0, 50, 0, 0, 0, 0];

        var hero = new PuzzleCharacter(progress, 666, isPlayer: true, null, null, initialise: true);

        Assert.Equal((1050, 50, 40), (hero.LifePoints.Current, hero.Armor.Current, hero.Resistance.Current));
        Assert.Equal(
            (false, true, true), (hero.LifePoints.Uncapped, hero.Armor.Uncapped, hero.Resistance.Uncapped));

        // A quarter of 10 and half of 9, halves up.
        Assert.Equal([3, 5], hero.SpellManaPools.Select(pool => pool.Current));
        Assert.Equal(666, progress.OwnerId);
        Assert.True(hero.Initialised);
    }

    /// <summary>Enemies never see it: recorded battles rely on that.</summary>
    [Fact]
    public void WhoPlaysForAPlayerGathersNoManaForFullSpells()
    {
        var hero = Caster(200000);
        hero.SpellManaPools[0].Current = hero.SpellManaPools[0].TotalMax;
        Assert.Equal((1.25f, 1.05f), (WeighBlue(seesFullSpells: false), WeighBlue(seesFullSpells: true)));

        float WeighBlue(bool seesFullSpells)
        {
            List<float> weightings = [];
            BattleGameUtility.GeneratePriorityManaColorWeightingsForCharacter(
                weightings, hero, null, false, 1, seesFullSpells: seesFullSpells);
            return weightings[(int)ManaSourceType.Blue];
        }
    }

    [Fact]
    public void StatsMustBeCalculatedFirst() =>
        Assert.Equal(
            "_CachedStats not calculated yet!!",
            Assert.Throws<InvalidOperationException>(() => new PuzzleCharacter().Stats).Message);

    [Theory]
    [InlineData(25, 1, 9, 10, 20)]
    [InlineData(30, 2, 0, 10, 20)]
    [InlineData(10, 1, 0, 10)]
    [InlineData(12, 1, 2, 10, 20)]
    [InlineData(9, 1, 0, 10)]
    public void ACastSpendsEveryFullChargeAndLeavesLessThanOne(int mana, int charges, int left, params int[] costs)
    {
        var caster = CasterWithPool(mana, costs);

        Assert.True(caster.CastSpell(0, 1, null, out var steps, out var spentCharges, out var spell));

        Assert.Equal((charges, left), (spentCharges, caster.SpellManaPools[0].Current));
        Assert.Equal((200000, 1, 0), (spell!.SpellId, caster.SpellsCast, caster.CastingSpellIndex));
        Assert.Null(steps);
    }

    [Fact]
    public void AnIllegalCastChangesNothing()
    {
        var caster = CasterWithPool(25, 10, 20);

        Assert.False(caster.CastSpell(0, 0, null, out _, out _, out _));

        Assert.Equal((25, 0, -1), (caster.SpellManaPools[0].Current, caster.SpellsCast, caster.CastingSpellIndex));
        Assert.Equal(
            "Invalid spell index 1 for caster characterId 666",
            Assert.Throws<ArgumentException>(() => caster.CastSpell(1, 0, null, out _, out _, out _)).Message);
    }

    [Fact]
    public void PoolsTakeManaUpToTheirTotal()
    {
        var caster = Caster(200000, 200001, 200002);
        caster.ApplyManaToAllSpells(5);
        caster.ApplyManaToIndividualSpells([0, 2], [50, 2]);
        caster.AdjustManaPercentageForIndividualSpells([2, 1], [0.5f, 9]);
        Assert.Equal([37, 8, 3], caster.SpellManaPools.Select(pool => pool.Current));
        Assert.Equal((3, 37, 15), (caster.GetManaPoolValue(0), caster.GetManaPoolCurrent(0), caster.GetManaPoolMax(0)));

        caster.DrainMana(0, 30, drainAll: false);
        caster.DrainMana(1, 30, drainAll: false);
        caster.DrainMana(2, 0, drainAll: true);
        Assert.Equal([7, 0, 0], caster.SpellManaPools.Select(pool => pool.Current));

        caster.FillAllManaPools();
        Assert.Equal([37, 8, 9], caster.SpellManaPools.Select(pool => pool.Current));
    }

    [Fact]
    public void ManaForSpellsThatAreNotThereIsRefusedOrLost()
    {
        var caster = Caster(200000, 200002);
        caster.CharacterProgress!.Spells = [caster.CharacterProgress.Spells![0]];
        caster.ApplyManaToAllSpells(4);
        Assert.Equal([4, 0], caster.SpellManaPools.Select(pool => pool.Current));

        Assert.Equal(
            "spellIndicies length (1) does not match manaGainedPerSpell length (2)!",
            Assert.Throws<ArgumentException>(() => caster.ApplyManaToIndividualSpells([0], [1, 2])).Message);
        Assert.Equal(
            "spellIndicies length (1) does not match adjustManaPerSpell length (0)!",
            Assert.Throws<ArgumentException>(
                () => caster.AdjustManaPercentageForIndividualSpells([0], [])).Message);
        Assert.StartsWith(
            "666 - Max: Found '2', Expected 0-2",
            Assert.Throws<ArgumentOutOfRangeException>(() => caster.GetManaPoolMax(2)).Message);
    }

    [Fact]
    public void SpellsAreFoundByColourAndCastInTurn()
    {
        var caster = Caster(200002, 200000, 200001);
        Assert.False(caster.CanCastSpell(ManaSourceType.None));
        caster.ApplyManaToIndividualSpells([2], [8]);

        Assert.True(caster.CanCastSpell(ManaSourceType.None));
        Assert.True(caster.CanCastSpell(ManaSourceType.Blue));
        Assert.False(caster.CanCastSpell(ManaSourceType.Red));
        Assert.False(caster.CanCastNextSpell());
        caster.SpellsCast = 5;
        Assert.True(caster.CanCastNextSpell());
        Assert.Equal(1, caster.GetCurrentSpellManaPoolValue());

        Assert.Equal([1, 2], caster.GetSpellIndiciesOfColor((int)GemColor.Blue));
        Assert.Equal([2, 0], caster.GetSpellManaTypes());
        Assert.True(caster.CharacterProgress!.Spells!.HasSpellOfColor(2));
        Assert.False(caster.CharacterProgress.Spells!.HasSpellOfColor(4));
    }

    [Fact]
    public void ACharacterWithoutSpellsCastsNone()
    {
        var fighter = Caster();
        Assert.False(fighter.HasSpells || fighter.CanCastNextSpell() || fighter.CanCastSpell(ManaSourceType.None));
        Assert.Equal((0, 0), (fighter.CastSpellIndex, fighter.GetCurrentSpellManaPoolValue()));
    }

    [Fact]
    public void ARevivedCharacterKeepsArmourAboveItsShare()
    {
        var hero = Caster();
        hero.LifePoints.Init(101, true, false);
        hero.LifePoints.Current = 0;
        hero.Armor.Current = 30;
        hero.Resistance.Current = 0;

        hero.Revive(0.5f);

        Assert.Equal((51, 30, 20), (hero.LifePoints.Current, hero.Armor.Current, hero.Resistance.Current));
    }

    [Fact]
    public void BossesHitAsTheElite()
    {
        var boss = Caster();
        boss.CharacterProgress!.TypeTags = ["Dragon", "Boss"];
        Assert.Equal((DamageType)21, boss.AttackDamageType);
        Assert.True(boss.IsElite && boss.IsEpic && boss.IsPlayerClass);
        Assert.Equal("Ada", boss.GetName());
    }

    [Theory]
    [InlineData(DamageType.Missile | DamageType.Elite, true)]
    [InlineData(DamageType.Elemental | DamageType.Elite | DamageType.True, false)]
    public void WeaponsDoPhysicalDamage(DamageType types, bool expected) =>
        Assert.Equal(expected, types.IsPhysicalDamageType());
}
