namespace Ostrevan.Server.Battles;

/// <summary>A battle of one sample hero, played move by move.</summary>
public sealed class PlayedBattle : IDisposable
{
    public PlayedBattle(BattleSetup setup, ITextAssets scripts)
    {
        var battle = DataManager<BattleData>.Get(setup.BattleId)
            ?? throw new KeyNotFoundException($"There is no battle {setup.BattleId}.");
        Host = new BattleHost(battle, battle.GetGearScore(difficulty: 0), scripts, setup.Seed);
        var hero = SampleHeroes.Create(setup.HeroId, setup.HeroLevel > 0 ? setup.HeroLevel : battle.PlayerFacingLevel);
        Game = Host.Join(memberId: 1, "Hero", hero, GameplayType.ActionPoints);
    }

    public BattleGame Game { get; }
    public BattleInstance Instance => Host.Instance;
    public BattleHost Host { get; }

    /// <summary>None while the battle goes on.</summary>
    public bool? IsVictory => Host.IsVictory;

    public void Play(PuzzleGameAction move)
    {
        Host.Do(move);
        Host.Advance(Game);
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

    public void Dispose() => Host.Dispose();
}
