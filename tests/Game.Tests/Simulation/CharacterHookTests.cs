using System.Text;

namespace Ostrevan.Game.Tests.Simulation;

public sealed class CharacterHookTests : IDisposable
{
    readonly TestScripts scripts = new();
    readonly TestBattle battle;

    public CharacterHookTests() => battle = new TestBattle(scripts);

    public void Dispose() => battle.Dispose();

    /// <summary>Gives each script of the hero the function, with its own name for "WHO".</summary>
    BattleGame JoinWith(string function)
    {
        scripts["Monster Abilities/Hero.lua"] = function.Replace("WHO", "own");
        scripts["AI/Hero.lua"] = function.Replace("WHO", "brain");
        scripts.AddStatusEffect("Aura", function.Replace("WHO", "effect"));
        battle.AddEnemy();
        var game = battle.Join();
        battle.Instance.PopAllActions();
        game.PlayerCharacter.CurrentStatusEffects["Aura"] = [new StatusEffectTracker("Aura", -1, 1, -1, true, 1)];
        battle.Log(game);
        return game;
    }

    [Fact]
    public void EffectsHearOfMatchesBeforeTheBrainAndOfTurnsAfterIt()
    {
        var game = JoinWith(
            """
            OnMatchGems = function() log = log .. 'WHO match ' end,
            OnStartTurn = function() log = log .. 'WHO turn ' end
            """);

        game.PlayerCharacter.InvokeOnMatchGems(1, GemColor.Red, 3, new StringBuilder());
        game.PlayerCharacter.InvokeOnStartTurn(1);

        Assert.Equal("own match effect match brain match own turn brain turn effect turn ", battle.Log(game));
    }

    [Fact]
    public void EachScriptGetsWhatTheOneBeforeHasReturned()
    {
        var game = JoinWith(
            """
            OnDoHeal = function(_, _, _, amount) log = log .. 'WHO ' .. amount .. ' ' return amount * 2 + 0.9 end,
            CanBeInstantKilled = function() log = log .. 'WHO ' return false end
            """);

        Assert.Equal(80, game.PlayerCharacter.InvokeOnDoHeal(666, 10, BattleActionHeal.HealType.Life));
        Assert.Equal("own 10 brain 20 effect 40 ", battle.Log(game));
        Assert.False(game.PlayerCharacter.InvokeCanBeInstantKilled());
        Assert.Equal("own brain effect ", battle.Log(game));
    }

    /// <summary>An answer that a brain doesn't give counts as "not done yet"; without a function there is none.</summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("OnDoTurn = function() end", false)]
    [InlineData("OnDoTurn = function() return 0 end", false)]
    [InlineData("OnDoTurn = function() return 'yes' end", false)]
    [InlineData("OnDoTurn = function() return 2 end", true)]
    [InlineData("OnDoTurn = function() return true end", true)]
    public void ABrainSaysWhetherItIsDone(string function, bool? expected)
    {
        var hero = JoinWith(function).PlayerCharacter;

        Assert.Equal(expected, hero.InvokeOnDoTurn(666));
        Assert.True(hero.DoesNeedSkullMatchesToAttack());
    }
}
