/*
 * Runs a real BattleInstance on a LuaManager of its own, with scripts that come from memory, so
 * that tests can drive a battle action by action. The first constructor starts a fresh battle; the
 * second rebuilds one from the packed bytes of another, which tests what survives the transfer.
 * Characters and games enter through queued actions: AddEnemy runs the queue until it is empty,
 * while Join stops right after the game exists. Log then reads what the scripts of one game have
 * written, from the VM with that game's id. Dispose must be called at the end to release the games
 * and their VMs.
 */
namespace Ostrevan.Game.Tests.Simulation;

/// <summary>A battle whose scripts stand in the test, by address; all others are empty. What they write into the global
/// text <c>log</c> is what <see cref="Log"/> returns.</summary>
sealed class TestBattle : IDisposable
{
    readonly LuaManager luaManager = new();

    public TestBattle(TestScripts? scripts = null, BattleData.Type type = BattleData.Type.Regular, GameVariables? variables = null)
    {
        // Without scripts given, each address still answers with an empty table, so a battle can
        // start with nothing set up.
        Scripts = scripts ?? new TestScripts();
        Instance = new BattleInstance(
            new BattleData { BattleType = type }, new GearScoreData { Level = 5 }, luaManager, Scripts, "Rules.lua",
            PuzzleInstance.MultiplayerModeType.SinglePlayer, 1, variables);
    }

    /// <summary>The same battle on the other side.</summary>
    public TestBattle(TestBattle origin)
    {
        // Both sides share one TestScripts object, so a script added later through either of them
        // is there for both.
        Scripts = origin.Scripts;
        // The origin is packed at this moment; what happens to it afterwards does not reach the
        // copy.
        Instance = new BattleInstance(luaManager, Scripts, origin.Packed());
    }

    public TestScripts Scripts { get; }

    public BattleInstance Instance { get; }

    public static CharacterDataProgress Hero(params int[] spells) => Character(0, "Hero", spells);

    public static CharacterDataProgress Enemy(params int[] spells) => Character(100001, "Enemy", spells);

    /// <summary>
    /// Runs all waiting actions as well, since it goes through Play. The result is the last entry
    /// of PuzzleCharacters, so it relies on the new character being added at the end.
    /// </summary>
    public PuzzleCharacter AddEnemy(CharacterDataProgress? enemy = null)
    {
        Play(new BattleInstanceAction_CreateCharacter(Instance, enemy ?? Enemy(), isPlayer: false, "Foe"));
        return Instance.PuzzleCharacters[^1];
    }

    /// <summary>Adds a game without playing its first turn.</summary>
    public BattleGame Join(
        long memberId = 1, CharacterDataProgress? hero = null, params BattleData.BattleMod[] modifiers)
    {
        // PopAction below takes a single action. Anything still waiting has to run first, or that
        // one would be taken in place of the creation and the lookup by id would find no game.
        Instance.PopAllActions();
        var id = ++Instance.LastPuzzleGameId;
        Instance.QueueAction(
            new BattleInstanceAction_CreateBattleGame(
                Instance, id, memberId, $"Member {memberId}", $"Hero {memberId}", hero ?? Hero(),
                GameVariables.Inst.GetDefaultGameplayBoardData(GameplayType.ActionPoints),
                new PlayerSocialData("Someone", 3), modifiers, ElementType.Fire, initialiseEnemyStartingValues: true));
        // Just the creation runs. What it queues in turn stays in the queue, where Waiting can
        // show it and a later Play or PopAllActions will run it.
        Instance.PopAction();
        return (BattleGame)Instance.GetPuzzleGame(id)!;
    }

    public void Play(PuzzleInstanceAction action)
    {
        Instance.QueueAction(action);
        Instance.PopAllActions();
    }

    /// <summary>The kinds of the actions that wait.</summary>
    public IEnumerable<string> Waiting() =>
        Instance.GetActionQueue(out var current).Skip(current).Select(action => action.GetType().Name);

    /// <summary>What the scripts have written since the last call.</summary>
    public string Log(BattleGame game)
    {
        // The text is looked up in the VM of this game, by its id, so games with different ids are
        // read one by one.
        var globals = luaManager.GetVM(game.PuzzleGameId).State.Environment;
        // The global is missing as long as no script with the log prelude has run; that reads as
        // an empty text.
        var log = globals["log"].TryRead<string>(out var text) ? text : "";
        // Emptied rather than removed, so that scripts already loaded can go on appending to a
        // string.
        globals["log"] = "";
        return log;
    }

    /// <summary>What the battle would send to the other side.</summary>
    public Blob Packed()
    {
        var blob = new Blob();
        Instance.Pack(blob);
        // Packing leaves the offset behind the last byte written; a reader has to start at the
        // first.
        blob.SetOffset(0);
        return blob;
    }

    public void Dispose()
    {
        // The games are cleaned up while their VMs still exist; the manager comes last, once no VM
        // is left.
        Instance.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }

    /// <summary>
    /// The ability scripts and the AI scripts get the same base name, "Hero" or "Enemy", so a test
    /// addresses both through it. No spell ids give an empty spell list, not null.
    /// </summary>
    static CharacterDataProgress Character(int id, string scripts, int[] spells) =>
        new()
        {
            Id = id,
            MonsterAbilityFileBase = scripts,
            AIScriptFileBase = scripts,
            Spells = Array.ConvertAll(spells, spell => new SpellDataProgress(spell, 1, 0, 0, 0, 0, 0)),
            GearSetBonuses = [],
            CurrentStats = new CharacterStats { Vitality = 100, Armor = 50, Resistance = 40, Damage = 20, Speed = 120 },
        };
}
