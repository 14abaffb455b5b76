namespace Ostrevan.Game.Tests.Simulation;

/// <summary>A hero against one enemy, each with 100 life and nothing else, in the hero's first turn.</summary>
sealed class Duel : IDisposable
{
    /// <summary>Hits at once, and a second time one step later.</summary>
    const string Spell = """
        IsSpellCastLegal = function() return true end,
        OnCastSpell = function(_, caster, target)
          return function()
            DEAL_DAMAGE(caster, target, 6, DAMAGE_TYPE_ELEMENTAL, ELEMENT_ICE)
            coroutine.yield()
            DEAL_DAMAGE(caster, target, 4, DAMAGE_TYPE_ELEMENTAL, ELEMENT_ICE)
          end
        end
        """;

    readonly TestBattle battle;

    public Duel(
        TestScripts? scripts = null, CharacterStats? heroStats = null, CharacterStats? enemyStats = null,
        int enemyCount = 1, GameVariables? variables = null)
    {
        scripts ??= new TestScripts();
        scripts["Spells/Frost.lua"] = scripts["Spells/Sleet.lua"] = scripts["Spells/Ember.lua"] = Spell;
        scripts.AddStatusEffect("Stun", "");
        battle = new TestBattle(scripts, variables: variables);
        for (var i = 0; i < enemyCount; i++) battle.AddEnemy(WithStats(TestBattle.Enemy(200002), enemyStats));
        Game = Join(memberId: 1, heroStats);
    }

    public BattleInstance Instance => battle.Instance;
    public BattleGame Game { get; }
    public PuzzleCharacter Hero => Game.PlayerCharacter;
    public PuzzleCharacter Enemy => Game.EnemyCharacter;

    /// <summary>The enemy as all members share it.</summary>
    public PuzzleCharacter SharedEnemy => Instance.PuzzleCharacters[0];

    public static CharacterStats Stats(Action<CharacterStats>? change = null)
    {
        var stats = new CharacterStats(new CharacterStats()) { Vitality = 10 };
        change?.Invoke(stats);
        return stats;
    }

    /// <summary>The hero has two blue spells, a red one and one for all gems.</summary>
    public BattleGame Join(long memberId, CharacterStats? heroStats = null)
    {
        var game = battle.Join(memberId, WithStats(TestBattle.Hero(200000, 200001, 200002, 200003), heroStats));
        Instance.PopAllActions();
        return game;
    }

    /// <summary>Lets an action happen with everything that follows from it.</summary>
    public T Run<T>(T action) where T : PuzzleInstanceAction
    {
        battle.Play(action);
        return action;
    }

    public BattleActionDealDamage Hit(
        PuzzleCharacter target, PuzzleCharacter attacker, params PuzzleBattleDamageData[] hits) =>
        Run(new BattleActionDealDamage(
            hits, target.CharacterId, attacker.CharacterId, Game, BattleActionDealDamage.SourceType.Spell));

    public BattleActionCauseStatusEffect Afflict(
        PuzzleCharacter target, string effectId, int duration = -1, int stackCount = 1, bool canCleanse = true) =>
        Run(new BattleActionCauseStatusEffect(
            target.CharacterId, effectId, duration, -1, stackCount, Game, ElementType.None, canCleanse));

    public int CountExecuted<T>() where T : PuzzleInstanceAction => Instance.GetActionQueue(out _).OfType<T>().Count();

    public void Dispose() => battle.Dispose();

    /// <summary>Without a script of its own.</summary>
    static CharacterDataProgress WithStats(CharacterDataProgress character, CharacterStats? stats)
    {
        character.MonsterAbilityFileBase = null;
        character.CurrentStats = stats ?? Stats();
        return character;
    }
}
