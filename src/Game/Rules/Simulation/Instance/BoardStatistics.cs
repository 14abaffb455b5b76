/*
 * Tallies one character's play from the actions of a game and hands the totals out under the keys
 * a record asks for. Count is fed the actions one at a time and adds to running fields, so each
 * action must come once and in the order of play. RaisePowerUp lets a caller report a level that
 * no destroyed match has shown. Write can then fill a record at any point, leaving the keys
 * unknown here to the caller.
 */
namespace Ostrevan;

/// <summary>What one character did on the board of one game, counted from the actions.</summary>
class BoardStatistics(PuzzleGame game, int characterId)
{
    int gemsLinked;
    int highestGemLink;
    /// <summary>
    /// 0 means that no swap has been counted since the last end of a turn.
    /// </summary>
    long firstSwapTime;
    long matchTime;
    int diagonalSwaps;
    int swaps;
    int turns;
    int skippedTurns;
    int matches;
    int highestPowerUp;
    float frameTime;
    int excellentFrames;
    int goodFrames;
    int criticalFrames;
    float battleSpeed = 1;
    bool isAutoBattle;
    readonly int[] gemsByColor = new int[(int)GemColor.BaseGemTypeCount];

    public void Count(PuzzleGameAction action)
    {
        switch (action)
        {
            // A swap without a list of locked gems matches no case and leaves all counts as they
            // were.
            case PuzzleBoardActionSwapGems { LockedGemIds: { } linked } swap
                when swap.ActiveTurnCharacterId == characterId:
                highestGemLink = Math.Max(highestGemLink, linked.Count);
                gemsLinked += linked.Count;
                if (firstSwapTime == 0) firstSwapTime = swap.ExecuteTimeMs;
                if (swap.OriginPoint.X != swap.SwapPoint.X && swap.OriginPoint.Y != swap.SwapPoint.Y) diagonalSwaps++;
                swaps++;
                break;
            case PuzzleBoardActionSwapGemsUndo { UnlockedGemIds: { } unlinked }:
                gemsLinked -= unlinked.Count;
                swaps--;
                break;
            case PuzzleBoardActionStartTurn start when start.CharacterId == characterId:
                turns++;
                break;
            case PuzzleBoardActionEndTurn end:
                CountEndOfTurn(end);
                break;
            case PuzzleBoardActionDestroyMatches destruction when destruction.ActiveTurnCharacterId == characterId:
                matches += destruction.MatchesToDestroy.Length;
                foreach (var match in destruction.MatchesToDestroy)
                {
                    // The colour is the index, so it must lie below BaseGemTypeCount; any other
                    // throws.
                    gemsByColor[(int)match.MatchColor] += match.Size;
                    if (match.ConvertToBigGem) RaisePowerUp(match.BigGemLevel);
                }
                break;
        }
    }

    public void RaisePowerUp(int level) => highestPowerUp = Math.Max(highestPowerUp, level);

    /// <summary>Sets the values in the order of <paramref name="keys"/>.</summary>
    public void Write(Dictionary<string, object> record, IEnumerable<string> keys, Func<string, object> otherValues)
    {
        // A count of 0 is still a value, so only unknown keys reach otherValues. The colour counts
        // go in as the live array, which later actions keep changing; the numbers are copies.
        foreach (var key in keys) record[key] = ValueOf(key) ?? otherValues(key);
    }

    object? ValueOf(string key) =>
        key switch
        {
            "totalGemsLinked" => gemsLinked,
            "highestGemLink" => highestGemLink,
            "totalGemMatchTime" => matchTime,
            "highestPowerUp" => highestPowerUp,
            "totalGemMatches" => matches,
            "totalDiagonalMatches" => diagonalSwaps,
            "averageFramerate" => frameTime == 0 ? 0f : 1 / frameTime,
            "excellentFrames" => excellentFrames,
            "goodFrames" => goodFrames,
            "criticalFrames" => criticalFrames,
            "totalPlayerTurns" => turns,
            "totalTurnsSkipped" => skippedTurns,
            "totalAPUsed" => game.TurnBasedPuzzleBoard == null ? 0 : swaps,
            "battleSpeed" => battleSpeed,
            "autoBattleEnabled" => isAutoBattle,
            "gemsDestroyedPerColor" => gemsByColor,
            _ => null,
        };

    void CountEndOfTurn(PuzzleBoardActionEndTurn end)
    {
        if (end.StatsData is { } frames)
        {
            // The newest report weighs half and each older one half as much as the one after it,
            // so this is no plain mean. ValueOf inverts it: 0.02 becomes 50.
            frameTime = (frameTime + frames.GetAverageFrameRateTime()) * 0.5f;
            excellentFrames += frames.ExcellentFrames;
            goodFrames += frames.GoodFrames;
            criticalFrames += frames.CriticalFrames;
        }
        // A first swap at 1000 and an end at 4500 add 3500; a turn without swaps adds nothing.
        if (firstSwapTime != 0) matchTime += end.ExecuteTimeMs - firstSwapTime;
        firstSwapTime = 0;
        if (end.CharacterId != characterId) return;
        if (end.PlayerSkipped) skippedTurns++;
        battleSpeed = end.BattleSpeed;
        isAutoBattle = end.AutoBattleEnabled;
    }
}
