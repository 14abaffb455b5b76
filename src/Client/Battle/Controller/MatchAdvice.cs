namespace Ostrevan.Client;

/// <summary>Finds the match that helps a fighter most.</summary>
sealed class MatchAdvice(PuzzleCharacter fighter)
{
    /// <summary>Best are skulls and the colours of the fighter's spells, then the larger match.</summary>
    public MatchData? FindBest(PuzzleBoard board)
    {
        MatchData? best = null;
        foreach (var match in board.GetPossibleMatches(endOnceFound: false))
            if (best == null || IsBetter(match, best)) best = match;
        return best;
    }

    bool IsBetter(MatchData match, MatchData best)
    {
        var isGood = IsGood(match);
        var isBestGood = IsGood(best);
        if (isGood != isBestGood) return isGood;
        if (match.Size != best.Size) return match.Size > best.Size;
        return best.MatchColor != GemColor.Power && (match.MatchColor == GemColor.Power || Random.Shared.NextSingle() < 0.5f);
    }

    bool IsGood(MatchData match) => match.MatchColor == GemColor.Power || fighter.GetNumSpellsOfColor((int)match.MatchColor) > 0;
}
