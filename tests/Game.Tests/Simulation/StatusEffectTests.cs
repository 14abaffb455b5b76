namespace Ostrevan.Game.Tests.Simulation;

public class StatusEffectTests
{
    /// <summary>Debuffs named A to E.</summary>
    static TestScripts WithEffects(string functions = "")
    {
        TestScripts scripts = new();
        foreach (var id in "ABCDE")
            scripts.AddStatusEffect($"{id}", $"IsDebuff = function() return true end, {functions}");
        return scripts;
    }

    /// <summary>Each effect with the stacks and the turns of its instances.</summary>
    static string EffectsOf(PuzzleCharacter character) =>
        string.Join(
            ' ', from effect in character.CurrentStatusEffects
                 let instances = effect.Value.Select(tracker => $"{tracker.StackValue}x{tracker.Duration}")
                 select $"{effect.Key}:{string.Join('+', instances)}");

    [Theory]
    [InlineData("STACK_BEHAVIOUR_ADD", "A:2x3+1x2", 3)]
    [InlineData("STACK_BEHAVIOUR_RESET_DURATION", "A:1x3", 1)]
    [InlineData("STACK_BEHAVIOUR_ADD_DURATION", "A:1x8", 1)]
    [InlineData("STACK_BEHAVIOUR_IGNORE", "A:1x3", 1)]
    [InlineData("STACK_BEHAVIOUR_ADD_STACK_NO_DURATION", "A:3x3", 3)]
    public void TheScriptSaysHowAnEffectStacks(string behaviour, string expected, int stacks)
    {
        using var duel = new Duel(WithEffects($"GetStackBehaviour = function() return {behaviour} end"));
        duel.Afflict(duel.Hero, "A", duration: 3, stackCount: 2);

        var second = duel.Afflict(duel.Hero, "A", duration: 2);

        Assert.Equal((expected, stacks), (EffectsOf(duel.Hero), second.NewStackCount));
    }

    [Fact]
    public void AddedDurationsKnowNoLimitOnceOneHasNone()
    {
        using var duel = new Duel(
            WithEffects("GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_DURATION end"));
        duel.Afflict(duel.Hero, "A", duration: 3);
        duel.Afflict(duel.Hero, "A", duration: -1);
        duel.Afflict(duel.Hero, "A", duration: 3);
        duel.Afflict(duel.Hero, "B", duration: -1, stackCount: 2);

        Assert.Equal("A:1x-1 B:1x-2", EffectsOf(duel.Hero));
    }

    [Theory]
    [InlineData(-1, 3)]
    [InlineData(3, -1)]
    public void WhatHasNoEndLastsWhateverIsAdded(int first, int second)
    {
        using var duel = new Duel(WithEffects("GetStackBehaviour = function() return STACK_BEHAVIOUR_RESET_DURATION end"));
        foreach (var duration in new[] { first, second }) duel.Afflict(duel.Hero, "A", duration);

        Assert.Equal("A:1x-1", EffectsOf(duel.Hero));
    }

    [Fact]
    public void AnEffectThatWillNotLastIsNotApplied()
    {
        using var duel = new Duel(
            WithEffects(
                "OnPreApplyStatusEffect = function(_, _, id, duration) return id == 'B' and 0 or duration end"));
        duel.Afflict(duel.Hero, "A");

        var refused = duel.Afflict(duel.Hero, "B", duration: 3);

        Assert.Equal(("A:1x-1", 0, 0), (EffectsOf(duel.Hero), refused.NewStackCount, refused.AppliedDuration));
    }

    [Fact]
    public void TurnsRunOutWhenTheOtherSideBegins()
    {
        using var duel = new Duel(WithEffects());
        foreach (var duration in new[] { 1, -1, 3 }) duel.Afflict(duel.Hero, "A", duration);
        duel.Afflict(duel.Enemy, "A", duration: 2);

        duel.Run(new PuzzleBoardActionEndTurn(duel.Hero.CharacterId, duel.Game.PuzzleBoard));

        // The enemy's turn has come and gone, and the hero has begun a new one.
        Assert.Equal((2, duel.Hero), (duel.Game.TurnCount, duel.Game.ActiveCharacter));
        Assert.Equal(("A:1x-1+1x2", "A:1x1"), (EffectsOf(duel.Hero), EffectsOf(duel.Enemy)));
    }

    /// <summary>The hero falls in their own turn, and gets up after the enemy's.</summary>
    [Fact]
    public void WhatEndsWhileAHeroIsDownIsGoneWhenTheyGetUp()
    {
        using var duel = new Duel(WithEffects());
        foreach (var (id, duration) in new[] { ("A", 1), ("B", 3), ("C", -1), ("D", -1) }) duel.Afflict(duel.Hero, id, duration);
        duel.Run(new BattleActionKill(duel.Hero.CharacterId, duel.Enemy.CharacterId, duel.Game));

        duel.Run(new BattleActionRemoveStatusEffect(
            duel.Hero.CharacterId, "C", -1, checkDuration: false, duel.Game, BattleActionRemoveStatusEffect.RemovalType.Normal));
        duel.Run(new BattleActionReduceStatusEffect(duel.Hero.CharacterId, "D", 1, duel.Game));
        duel.Run(new PuzzleBoardActionEndTurn(duel.Hero.CharacterId, duel.Game.PuzzleBoard));
        duel.Run(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, duel.Game));

        Assert.Equal("B:1x2", EffectsOf(duel.Hero));
    }

    [Theory]
    [InlineData(3, "A:1x5", 1)]
    [InlineData(5, "", 0)]
    [InlineData(-1, "", 0)]
    public void StacksGoFromTheOldest(int stacksToRemove, string expected, int left)
    {
        using var duel = new Duel(WithEffects());
        duel.Afflict(duel.Hero, "A", duration: 4, stackCount: 2);
        duel.Afflict(duel.Hero, "A", duration: 5, stackCount: 2);

        var action = duel.Run(
            new BattleActionReduceStatusEffect(duel.Hero.CharacterId, "A", stacksToRemove, duel.Game));

        Assert.Equal((expected, left), (EffectsOf(duel.Hero), action.RemainingStackCount));
    }

    [Fact]
    public void ANewEffectTakesThePlaceThatWasFreedLast()
    {
        using var duel = new Duel(WithEffects());
        foreach (var id in new[] { "A", "B", "C" }) duel.Afflict(duel.Hero, id);
        foreach (var id in new[] { "B", "A" })
            duel.Run(new BattleActionReduceStatusEffect(duel.Hero.CharacterId, id, -1, duel.Game));
        foreach (var id in new[] { "D", "E" }) duel.Afflict(duel.Hero, id);

        Assert.Equal("D:1x-1 E:1x-1 C:1x-1", EffectsOf(duel.Hero));
    }

    [Fact]
    public void ACleanseSkipsWhatHoldsAndDrawsForIt()
    {
        using var duel = new Duel(WithEffects());
        foreach (var id in new[] { "A", "B", "C" }) duel.Afflict(duel.Hero, id, canCleanse: id == "B");
        var draws = duel.Game.GameRNGoddess.GetSeedCount();

        duel.Run(new BattleActionCleanse(duel.Hero.CharacterId, 2, duel.Game));

        Assert.Equal("A:1x-1 C:1x-1", EffectsOf(duel.Hero));
        Assert.Equal(3, duel.Game.GameRNGoddess.GetSeedCount() - draws);
    }

    [Fact]
    public void ADispelTakesDebuffsFromOneAndBuffsFromTheOther()
    {
        var scripts = WithEffects();
        foreach (var id in new[] { "D", "E" }) scripts.AddStatusEffect(id, "");
        using var duel = new Duel(scripts);
        foreach (var id in new[] { "A", "B", "C", "D", "E" })
        {
            duel.Afflict(duel.Hero, id);
            duel.Afflict(duel.Enemy, id);
        }

        duel.Run(new BattleActionDispel(duel.Hero.CharacterId, duel.Enemy.CharacterId, 2, duel.Game));

        var hero = duel.Hero.CurrentStatusEffects;
        var enemy = duel.Enemy.CurrentStatusEffects;
        Assert.Equal(8, hero.Count + enemy.Count);
        Assert.True(hero.ContainsKey("D") && hero.ContainsKey("E"));
        Assert.True(enemy.ContainsKey("A") && enemy.ContainsKey("B") && enemy.ContainsKey("C"));
    }

    [Fact]
    public void EffectsChangeTheStatsWhileTheyLast()
    {
        using var duel = new Duel(
            WithEffects(
                """
                OnQueryStatModifiers = function(_, _, stats, stacks)
                  stats.Armor = stats.Armor + 10 * stacks
                  return stats
                end
                """));
        duel.Afflict(duel.Hero, "A", stackCount: 2);
        duel.Afflict(duel.Hero, "B");
        Assert.Equal(30, duel.Hero.Stats.Armor);

        duel.Run(new BattleActionReduceStatusEffect(duel.Hero.CharacterId, "A", -1, duel.Game));
        Assert.Equal(10, duel.Hero.Stats.Armor);
    }

    [Theory]
    [InlineData("nil")]
    [InlineData("5")]
    public void AStatHookMustReturnStats(string answer)
    {
        using var duel = new Duel(WithEffects($"OnQueryStatModifiers = function() return {answer} end"));

        var error = Assert.ThrowsAny<Exception>(() => duel.Afflict(duel.Hero, "A"));

        Assert.Equal("QueryStatModifiers did not return a CharacterStats object!", error.Message);
    }

    [Theory]
    [InlineData("", "", 0.8f)]
    [InlineData("GetStartManaCap = function() return 30 end", "", 0.3f)]
    [InlineData("GetStartManaCap = function() return 30 end", "GetStartManaCap = function() return 50 end", 0.5f)]
    public void TheHighestManaCapCounts(string brain, string effect, float expected)
    {
        var scripts = WithEffects(effect);
        scripts["AI/Hero.lua"] = brain;
        using var duel = new Duel(scripts);
        duel.Afflict(duel.Hero, "A");

        Assert.Equal(expected, duel.Hero.InvokeGetStartManaCap());
    }

    [Fact]
    public void AnIconMayBeNamedByANumber()
    {
        using var duel = new Duel(WithEffects("IconFileBase = function() return 7 end"));

        Assert.Equal("7", duel.Game.LoadedStatusEffectLuaObjects["A"].InvokeIconFileBase());
        Assert.Equal("Stun", duel.Game.LoadedStatusEffectLuaObjects["Stun"].InvokeIconFileBase());
    }
}
