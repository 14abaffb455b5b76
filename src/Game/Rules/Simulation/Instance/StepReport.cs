using System.Diagnostics;

namespace Ostrevan;

/// <summary>A step as the player's side tells the server of it.</summary>
/// <param name="Values">What the state is the hash of. Only builds that log tell it, to name what differs.</param>
public readonly record struct StepReport(int Game, Step Step, string Values) : ISelfPacked<StepReport>
{
    /// <summary>None for what belongs to no game, and for what only announces something: it may cross a move, and changes nothing before
    /// the player's side has answered.</summary>
    public static StepReport? Of(PuzzleInstanceAction action, PuzzleInstance instance)
    {
        if (action is BattleActionQueuePlayerEnemy or BattleActionSetPlayerAltarChoice or BattleActionShowConsumables
            || action is not PuzzleGameAction { PuzzleGameId: var id } || instance.GetPuzzleGame(id) is not { } game) return null;
        var values = "";
        Explain(game, ref values);
        return new(id, new(action.ActionType, game.GameRNGoddess.GetNextSeed(), BattleState.Hash(game)), values);
    }

    public void Pack(Blob blob)
    {
        blob.Pack(Game);
        blob.Pack(Step.Action);
        blob.Pack(Step.Seed);
        blob.Pack(Step.State);
        blob.Pack(Values);
    }

    public static StepReport Unpack(Blob blob) =>
        new(blob.UnpackInt(), new(blob.UnpackInt(), blob.UnpackUint(), blob.UnpackInt()), blob.UnpackString());

    [Conditional("LOGGING")]
    static void Explain(PuzzleGame game, ref string values) =>
        values = string.Join(';', BattleState.Of(game).Select(value => $"{value.Key}={value.Value}"));
}
