using System.Globalization;
using System.Text;

namespace Ostrevan;

/// <summary>Plays an action in this game that has happened in another one. The copy has been waiting here since then.
/// </summary>
public class PuzzleGameAction_SequencedExecute : PuzzleGameAction
{
    public PuzzleGameAction_SequencedExecute()
    {
    }

    public PuzzleGameAction_SequencedExecute(PuzzleGame puzzleGame, int originPuzzleGameId, int originSequentialId)
        : base(puzzleGame)
    {
        OriginPuzzleGameId = originPuzzleGameId;
        OriginSequentialId = originSequentialId;
    }

    [BlobPack] public int OriginPuzzleGameId { get; private set; }
    [BlobPack] public int OriginSequentialId { get; private set; }

    /// <summary>The copy that was played.</summary>
    public PuzzleGameAction? ExecutedAction { get; private set; }

    /// <summary>The number of the last copy that was looked at.</summary>
    public int ActualSequentialId { get; private set; }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame)
    {
        ExecutedAction = FindCopy(puzzleGame)
            ?? throw new InvalidOperationException($"origin game not found: {OriginPuzzleGameId}");
        if (ActualSequentialId != OriginSequentialId)
            throw new InvalidOperationException(ReportBadSequence(instance, puzzleGame));

        puzzleGame.SequencedPuzzleGameActions.Remove(ExecutedAction);
        puzzleGame.ExecutedSequencedActionIds.Add(OriginSequentialId);
        ExecutedAction.Execute(instance);
    }

    public override void StringifyInner(int indent, StringBuilder text) =>
        text.Append(
                CultureInfo.InvariantCulture,
                $"{{{OriginPuzzleGameId}}} [{ActualSequentialId} = {OriginSequentialId}]\n")
            .Append(ExecutedAction?.Stringify(indent));

    /// <summary>The oldest copy from the origin.</summary>
    PuzzleGameAction? FindCopy(PuzzleGame puzzleGame)
    {
        foreach (var copy in puzzleGame.SequencedPuzzleGameActions.Cast<PuzzleGameAction>())
        {
            ActualSequentialId = copy.SequentialId;
            if (copy.SequencedOriginPuzzleGameId == OriginPuzzleGameId) return copy;
        }
        return null;
    }

    /// <summary>The two sides do not play the same battle any more: keeps all that is known about it.</summary>
    string ReportBadSequence(PuzzleInstance instance, PuzzleGame puzzleGame)
    {
        var waiting = puzzleGame.SequencedPuzzleGameActions.Cast<PuzzleGameAction>()
            .Where(copy => copy.SequencedOriginPuzzleGameId == OriginPuzzleGameId)
            .Select(copy => copy.SequentialId);
        Console.WriteLine(
            $"Sequential IDs for Puzzle Game {puzzleGame.PuzzleGameId} are [{string.Join(", ", waiting)}]. "
            + $"We were trying to execute sequence {OriginSequentialId} but something else came first. Has this ID "
            + $"already been executed: {puzzleGame.ExecutedSequencedActionIds.Contains(OriginSequentialId)}");

        var log = instance.DeepActionLogging_Log;
        if (!instance.DeepActionLogging) log.Append("enable DeepActionLogging for better logs!!!!\n");
        log.Append("note that sequenced object may be weird\n").Append(Stringify(0));

        var dump = instance.DeepActionLogging_Blob;
        dump.Pack(this);
        var fileName = $"crash_{Utc.GetDateMs()}.bin";
        GameServices.CrashFiles.Write(fileName, dump.GetBuffer().AsSpan(0, dump.GetSize()));
        return $"bad sequential id? {ActualSequentialId} != {OriginSequentialId}\nDeep log starts here:\n{log}\n"
            + $"action dump saved to:{fileName}";
    }
}
