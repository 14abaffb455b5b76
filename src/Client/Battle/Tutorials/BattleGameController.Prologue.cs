using System.Numerics;

namespace Ostrevan.Client;

// The first battles, and lessons about what has just happened.
public sealed partial class BattleGameController
{
    const int FramesBetweenSteps = 5;
    /// <summary>A blow is seen before it is talked about.</summary>
    const float SecondsToWatch = 0.9f;

    bool hadSpellReadyLastTurn;

    bool Prologue_OnPlayerTurnStart()
    {
        var ready = FindReadySpell();
        SpellReadyTurnCount = hadSpellReadyLastTurn && ready != null ? SpellReadyTurnCount + 1 : 0;
        if (ShowPagedTutorial(Tutorials.Id.BasicBattle, showControllerGemMatchTutorial: true)) return true;
        if (GetCurrentBattleData!.Id == Lessons.BasicSpellsBattleId && ShowPagedTutorial(Tutorials.Id.BasicSpells)) return true;
        var matches = Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false);
        return TeachSkulls(matches) || TeachColors(matches) || TeachDiagonals(matches)
            || ready is { } spell && SpellReadyTurnCount >= Lessons.SpellCastReminderTurnCount
            && TeachSpell(Tutorials.Id.Prologue_SpellCastable, Tutorials.StepId.Prologue_SpellCastable, spell);
    }

    /// <summary>One that can be cast without aiming.</summary>
    int? FindReadySpell()
    {
        var spells = PlayerCharacter.CharacterProgress!.Spells!;
        var ready = Array.FindIndex(PlayerCharacter.SpellManaPools, static pool => pool.Value >= 1);
        for (; ready >= 0 && ready < spells.Length; ready++)
            if (PlayerCharacter.SpellManaPools[ready].Value >= 1 && spells[ready].InvokeGetTarget() == TargetGemType.None) return ready;
        return null;
    }

    bool TeachSkulls(List<MatchData> matches) => !HasMadeSkullMatch
        && TeachMatch(Tutorials.Id.Prologue_MatchSkulls, Tutorials.StepId.Prologue_MatchSkulls, mandatory: true,
            TurnsBeforeReminder(HasMadeManaMatch || !IsDue(Tutorials.Id.Prologue_MatchColor)), matches.Find(static match => match.MatchColor == GemColor.Power));

    /// <summary>A straight swap is easier to see.</summary>
    bool TeachColors(List<MatchData> matches)
    {
        if (HasMadeManaMatch) return false;
        var useful = matches.FindAll(match => IsOfOwnSpell(match.MatchColor));
        return TeachMatch(Tutorials.Id.Prologue_MatchColor, Tutorials.StepId.Prologue_MatchColor, mandatory: true,
            TurnsBeforeReminder(HasMadeSkullMatch || !IsDue(Tutorials.Id.Prologue_MatchSkulls)), useful.Find(IsStraight) ?? useful.FirstOrDefault());

        static bool IsStraight(MatchData match) =>
            match.OriginBoardLocation.X == match.ToMatchGemLocation.X || match.OriginBoardLocation.Y == match.ToMatchGemLocation.Y;
    }

    bool TeachDiagonals(List<MatchData> matches) => !HasMadeDiagonalMatch
        && TeachMatch(Tutorials.Id.Prologue_DiagonalMatch, Tutorials.StepId.Prologue_DiagonalMatch, mandatory: false, Lessons.DiagonalMatchTurnCount,
            BattleGameUtility.GetPossibleDiagonalMatch(matches, GemColor.Power) ?? BattleGameUtility.GetPossibleDiagonalMatch(matches));

    int TurnsBeforeReminder(bool knowsOther) => knowsOther ? Lessons.MatchReminderTurnCount : Lessons.BadMatchesReminderTurnCount;

    bool TeachMatch(Tutorials.Id lesson, Tutorials.StepId step, bool mandatory, int afterTurns, MatchData? match)
    {
        if (match == null || PlayerCharacter.TurnsTaken < afterTurns || !IsDue(lesson)) return false;
        ShowGemMatchTutorial(step, lesson, match, mandatory);
        return true;
    }

    // After an action.

    void TeachAfter(PuzzleInstanceAction action)
    {
        var enemy = UI.EnemyHealthDisplay.HealthBarArea!;
        switch (action)
        {
            case BattleActionCastSpell { CastedSpell: true } when TeachesBasics:
                TeachWhenSettled(Tutorials.Id.Prologue_CastSpellReinforce, Tutorials.StepId.Prologue_CastSpellReinforce, [enemy]);
                break;
            case BattleActionDealDamage { DamageSource: BattleActionDealDamage.SourceType.MatchResolution, DamageData: { } hits }
                when TeachesBasics && Array.Exists(hits, static hit => hit.Source == BattleActionDealDamage.SourceType.WeaponAttack):
                TeachWhenSettled(Tutorials.Id.Prologue_MatchSkullsReinforce, Tutorials.StepId.Prologue_MatchSkullsReinforce, [enemy]);
                break;
            case PuzzleBoardActionDropGems { ResolvingTurn: true } when TeachesBasics && GameInstance.HasActionQueued<BattleActionDoMatchEffect>():
                // Who has cast a spell knows where the mana goes.
                const Tutorials.StepId step = Tutorials.StepId.Prologue_MatchManaReinforce;
                if (!IsDue(Tutorials.Id.Prologue_CastSpellReinforce)) Complete(step, Tutorials.Id.Prologue_MatchManaReinforce, mandatory: false);
                else if (UI.SpellUIs.Where(slot => UI.HasStagingManaEffect(slot.SpellIndex)).Select(static slot => slot.Object).ToArray() is { Length: > 0 } fed)
                    TeachWhenSettled(Tutorials.Id.Prologue_MatchManaReinforce, step, [.. fed, ControllerSpellPointer.Object], onClose: RefreshSpellPointer);
                break;
            case BattleActionCauseStatusEffect { StatusEffectId: "HeroicEffort" } cause when cause.TargetCharacterId == PlayerCharacter.CharacterId:
                TeachWhenSettled(Tutorials.Id.HeroicEffort, Tutorials.StepId.HeroicEffort, [UI.PlayerStatusEffects.Object], showArrow: true, isMandatory: true);
                break;
        }
    }

    void TeachWhenSettled(Tutorials.Id lesson, Tutorials.StepId step, SceneObject[] things, bool showArrow = false, bool isMandatory = false, Action? onClose = null)
    {
        if (!IsDue(lesson) || PendingTutorial || TutorialMenu.TutorialActive || IsGameAIRunning) return;
        PendingTutorial = true;
        Engine.Tasks.Start(TeachWhenSettledAsync(), under: Object);

        IEnumerator<Wait> TeachWhenSettledAsync()
        {
            yield return Wait.NextFrame;
            while (!EnemyCharacter.IsDead && !IsReady) yield return Wait.NextFrame;
            yield return Wait.Seconds(SecondsToWatch);
            if (!EnemyCharacter.IsDead) ShowHighlightTutorial(step, lesson, things, showArrow, isMandatory, isBlocking: true, onClose: onClose);
            HoldActionsWhileTeaching();
        }
    }

    /// <summary>A lesson that cannot be shown holds nobody up.</summary>
    void HoldActionsWhileTeaching()
    {
        PendingTutorial = true;
        Engine.Tasks.Start(HoldAsync(), under: Object);

        IEnumerator<Wait> HoldAsync()
        {
            for (var calm = 0; calm < FramesBetweenSteps; calm++)
            {
                yield return Wait.NextFrame;
                if (TutorialMenu.TutorialActive) calm = 0;
            }
            PendingTutorial = false;
        }
    }
}
