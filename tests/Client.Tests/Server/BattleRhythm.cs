using System.Globalization;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Measures how long a player waits in a battle, in seconds that are seen: from the last swap of a turn to the next own
/// move.</summary>
sealed class BattleRhythm
{
    readonly PlayedGame game;
    readonly BattleOnScreen battle;
    readonly Dictionary<Kind, List<float>> waits = new() { [Kind.Plain] = [], [Kind.WithSpells] = [], [Kind.WithNextEnemy] = [] };
    double? since;
    double lastStir;
    PuzzleCharacter? enemy;
    int spellsCast;

    enum Kind { Plain, WithSpells, WithNextEnemy }

    public BattleRhythm(PlayedGame game, BattleOnScreen battle)
    {
        this.game = game;
        this.battle = battle;
        game.Mishap = Look;
    }

    public float Usual => Middle(Kind.Plain);
    public float UsualWithSpells => Middle(Kind.WithSpells);
    public float UsualWithNextEnemy => Middle(Kind.WithNextEnemy);
    public int Turns => waits.Values.Sum(static times => times.Count);

    /// <summary>While the player waits, and nothing moves.</summary>
    public float LongestStillness { get; private set; }

    BattleGameController Screen => battle.Controller;
    double Now => game.Engine.Clock.RealTime;

    void Look()
    {
        if (Screen is not { IsGameOver: false, Game: { EnemyCharacter: var foe } }) return;
        if (!foe.IsDead && Screen is { CurrentState: BaseGameState.PlayerInput, Busy: false })
        {
            if (since is { } start)
                waits[foe != enemy ? Kind.WithNextEnemy : foe.SpellsCast != spellsCast ? Kind.WithSpells : Kind.Plain]
                    .Add((float)(Now - start));
            since = null;
            enemy = foe;
            spellsCast = foe.SpellsCast;
            return;
        }
        if (since == null && (foe.IsDead || Screen.CurrentState == BaseGameState.ResolvingActions)) (since, lastStir) = (Now, Now);
        if (since == null) return;
        if (IsStirring) lastStir = Now;
        else LongestStillness = MathF.Max(LongestStillness, (float)(Now - lastStir));
    }

    bool IsStirring => Screen.Busy || Screen.UI.Busy || !Screen.GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false)
        || Screen.PlayerBattleCharacter?.IsPlayingIdleAnimation() == false
        || Screen.EnemyBattleCharacter?.IsPlayingIdleAnimation() == false;

    float Middle(Kind of) => waits[of].Order().ElementAtOrDefault(waits[of].Count / 2);

    public override string ToString() =>
        string.Join(", ", waits.Where(static of => of.Value.Count > 0).Select(of => string.Create(CultureInfo.InvariantCulture,
            $"{of.Key} {Middle(of.Key):0.0} s (longest {of.Value.Max():0.0}, {of.Value.Count} turns)")))
            + string.Create(CultureInfo.InvariantCulture, $", still for {LongestStillness:0.0} s");
}
