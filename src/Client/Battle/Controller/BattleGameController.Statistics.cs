namespace Ostrevan.Client;

// What the player has done so far; lessons read it to know whether they are needed.
public sealed partial class BattleGameController
{
    int SpellReadyTurnCount { get; set; }
    int LastSpellCastTurnCount { get; set; }
    int SpellsCast { get; set; }
    int TurnMatchCount { get; set; }
    int SkullMatchCount { get; set; }
    int GoodManaMatchCount { get; set; }
    bool HasMadeDiagonalMatch { get; set; }
    bool OurColorBigGemMadeLastTurn { get; set; }
    bool StunMatchMadeLastTurn { get; set; }

    /// <summary>A lesson is about to open, and what it tells of must not be over by then.</summary>
    bool PendingTutorial { get; set; }

    public bool HasMadeSkullMatch => SkullMatchCount > 0;
    public bool HasMadeManaMatch => GoodManaMatchCount > 0;

    void OnResolveAction(PuzzleInstanceAction action)
    {
        if (Game.ActiveCharacter != PlayerCharacter) return;
        switch (action)
        {
            case BattleActionCastSpell:
                (SpellReadyTurnCount, LastSpellCastTurnCount, SpellsCast) = (0, Game.TurnCount, SpellsCast + 1);
                break;
            case PuzzleBoardActionSwapGems { SwapResultCode: PuzzleBoard.SwapCode.Valid } swap:
                CountMatch(swap);
                break;
            case PuzzleBoardActionEndTurn:
                OurColorBigGemMadeLastTurn = StunMatchMadeLastTurn = false;
                break;
            case PuzzleBoardActionDestroyMatches { MatchesToDestroy: { } matches }:
                StunMatchMadeLastTurn |= matches.Any(match => match.HasCompleteRow);
                OurColorBigGemMadeLastTurn |= matches.Any(match => match.ConvertToBigGem && IsOfOwnSpell(match.MatchColor));
                break;
        }
        TeachAfter(action);
    }

    void CountMatch(PuzzleBoardActionSwapGems swap)
    {
        TurnMatchCount++;
        var (from, to) = (swap.OriginPoint, swap.SwapPoint);
        if (Game.TurnCount > 0 || Engine.Mapping.LastActive != ActiveController.Controller) HasMadeDiagonalMatch |= from.X != to.X && from.Y != to.Y;
        if (!TeachesBasics) return;
        var colors = (swap.LockedGemIds ?? []).Select(id => Game.PuzzleBoard.GetGem(id)?.Color).OfType<GemColor>().ToArray();
        if (colors.Contains(GemColor.Power)) MarkLearned(++SkullMatchCount, Tutorials.Id.Prologue_MatchSkulls, Tutorials.StepId.Prologue_MatchSkulls);
        if (colors.Any(IsOfOwnSpell)) MarkLearned(++GoodManaMatchCount, Tutorials.Id.Prologue_MatchColor, Tutorials.StepId.Prologue_MatchColor);
    }

    bool IsOfOwnSpell(GemColor color) => PlayerCharacter.GetNumSpellsOfColor((int)color) > 0;

    /// <summary>Who has done it often enough needs no lesson.</summary>
    void MarkLearned(int times, Tutorials.Id lesson, Tutorials.StepId step)
    {
        if (times >= Variables.Tutorial.MarkMatchTutorialsAsCompleteAfterNumMatches && NetMember?.HasCompletedTutorial(lesson) == false)
            SendMenuControllerEvent("SetTutorialComplete", new Tutorials.UpdateData(step, lesson, IsPrologueBattle, mandatory: false));
    }
}
