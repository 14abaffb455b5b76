namespace Ostrevan.Server.Battles;

/// <summary>A battle of one sample hero, played move by move.</summary>
public sealed class PlayedBattle : IDisposable
{
    readonly BattleHost host;

    public PlayedBattle(BattleSetup setup, ITextAssets scripts)
    {
        var battle = DataManager<BattleData>.Get(setup.BattleId)
            ?? throw new KeyNotFoundException($"There is no battle {setup.BattleId}.");
        host = new BattleHost(battle, battle.GetGearScore(difficulty: 0), scripts, setup.Seed);
        var hero = SampleHeroes.Create(setup.HeroId, setup.HeroLevel);
        Game = host.Join(memberId: 1, "Hero", hero, GameplayType.ActionPoints);
    }

    public BattleGame Game { get; }
    public BattleInstance Instance => host.Instance;

    /// <summary>None while the battle goes on.</summary>
    public bool? IsVictory => host.IsVictory;

    public void Play(PuzzleGameAction move)
    {
        Instance.QueueAction(move);
        Instance.PopAllActions();
        host.Advance(Game);
    }

    /// <summary>Lets the automatic player finish the battle.</summary>
    /// <param name="onMove">Learns of each move before it is made.</param>
    public void PlayToEnd(AutoPlayer player, Action<PuzzleGameAction>? onMove = null)
    {
        while (IsVictory == null)
        {
            var move = player.NextMove()
                ?? throw new InvalidOperationException($"Nobody can move: {Game.GetGameDebugInfo()}");
            onMove?.Invoke(move);
            Play(move);
        }
    }

    public void Dispose() => host.Dispose();
}
