using System.Numerics;

namespace Ostrevan.Client;

// The first battles, and lessons about what has just happened.
sealed partial class BattleLessons
{
    const int FramesBetweenSteps = 5;
    /// <summary>A blow is seen before it is talked about.</summary>
    const float SecondsToWatch = 0.9f;

    bool Prologue_OnPlayerTurnStart()
    {
        var ready = FindReadySpell();
        if (ShowPagedTutorial(Tutorials.Id.BasicBattle, showControllerGemMatchTutorial: true)) return true;
        // Before the first cast.
        var teachesSpells = ready != null || battle.GetCurrentBattleData!.Id == Variables.BasicSpellsBattleId;
        if (teachesSpells && ShowPagedTutorial(Tutorials.Id.BasicSpells)) return true;
        var matches = battle.Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false);
        return TeachSkulls(matches) || TeachColors(matches) || TeachDiagonals(matches)
            || ready is { } spell && Deeds.SpellReadyTurnCount >= Variables.SpellCastReminderTurnCount
            && TeachSpell(Tutorials.Id.Prologue_SpellCastable, Tutorials.StepId.Prologue_SpellCastable, spell);
    }

    /// <summary>One that can be cast without aiming.</summary>
    int? FindReadySpell()
    {
        var spells = battle.PlayerCharacter.CharacterProgress!.Spells!;
        var ready = Array.FindIndex(battle.PlayerCharacter.SpellManaPools, static pool => pool.Value >= 1);
        for (; ready >= 0 && ready < spells.Length; ready++)
            if (battle.PlayerCharacter.SpellManaPools[ready].Value >= 1 && spells[ready].InvokeGetTarget() == TargetGemType.None)
                return ready;
        return null;
    }

    bool HasMadeSkullMatch => Deeds.SkullMatchCount > 0;
    bool HasMadeManaMatch => Deeds.GoodManaMatchCount > 0;
    bool IsOfOwnSpell(GemColor color) => battle.PlayerCharacter.GetNumSpellsOfColor((int)color) > 0;

    bool TeachSkulls(List<MatchData> matches) => !HasMadeSkullMatch
        && TeachMatch(Tutorials.Id.Prologue_MatchSkulls, Tutorials.StepId.Prologue_MatchSkulls, mandatory: true,
            TurnsBeforeReminder(HasMadeManaMatch || !IsDue(Tutorials.Id.Prologue_MatchColor)),
            matches.Find(static match => match.MatchColor == GemColor.Power));

    /// <summary>A straight swap is easier to see.</summary>
    bool TeachColors(List<MatchData> matches)
    {
        if (HasMadeManaMatch) return false;
        var useful = matches.FindAll(match => IsOfOwnSpell(match.MatchColor));
        return TeachMatch(Tutorials.Id.Prologue_MatchColor, Tutorials.StepId.Prologue_MatchColor, mandatory: true,
            TurnsBeforeReminder(HasMadeSkullMatch || !IsDue(Tutorials.Id.Prologue_MatchSkulls)),
            useful.Find(IsStraight) ?? useful.FirstOrDefault());

        static bool IsStraight(MatchData match) =>
            match.OriginBoardLocation.X == match.ToMatchGemLocation.X || match.OriginBoardLocation.Y == match.ToMatchGemLocation.Y;
    }

    bool TeachDiagonals(List<MatchData> matches) => !Deeds.HasMadeDiagonalMatch
        && TeachMatch(Tutorials.Id.Prologue_DiagonalMatch, Tutorials.StepId.Prologue_DiagonalMatch, mandatory: false,
            Variables.DiagonalMatchTurnCount,
            BattleGameUtility.GetPossibleDiagonalMatch(matches, GemColor.Power) ?? BattleGameUtility.GetPossibleDiagonalMatch(matches));

    int TurnsBeforeReminder(bool knowsOther) => knowsOther ? Variables.MatchReminderTurnCount : Variables.BadMatchesReminderTurnCount;

    bool TeachMatch(Tutorials.Id lesson, Tutorials.StepId step, bool mandatory, int afterTurns, MatchData? match)
    {
        if (match == null || MissesTurn || battle.PlayerCharacter.TurnsTaken < afterTurns || !IsDue(lesson)) return false;
        ShowGemMatchTutorial(step, lesson, match, mandatory);
        return true;
    }

    // After an action.

    public void OnResolveAction(PuzzleInstanceAction action)
    {
        if (battle.Game.ActiveCharacter != battle.PlayerCharacter) return;
        Deeds.Count(action);
        if (TeachesBasics && action is (PuzzleBoardActionSwapGems or BattleActionCastSpell))
        {
            var often = Variables.MarkMatchTutorialsAsCompleteAfterNumMatches;
            SkipWhen(Deeds.SkullMatchCount >= often, Tutorials.Id.Prologue_MatchSkulls, Tutorials.StepId.Prologue_MatchSkulls);
            SkipWhen(Deeds.GoodManaMatchCount >= often, Tutorials.Id.Prologue_MatchColor, Tutorials.StepId.Prologue_MatchColor);
            SkipWhen(Deeds.HasMadeDiagonalMatch, Tutorials.Id.Prologue_DiagonalMatch, Tutorials.StepId.Prologue_DiagonalMatch);
            SkipWhen(Deeds.HasCastSpell, Tutorials.Id.Prologue_SpellCastable, Tutorials.StepId.Prologue_SpellCastable);
        }
        TeachAfter(action);
    }

    /// <summary>Who has done it needs no lesson, in later battles neither.</summary>
    void SkipWhen(bool isKnown, Tutorials.Id lesson, Tutorials.StepId step)
    {
        if (isKnown && IsDue(lesson)) Complete(step, lesson, mandatory: false);
    }

    void TeachAfter(PuzzleInstanceAction action)
    {
        var enemy = battle.UI.EnemyHealthDisplay.HealthBarArea!;
        switch (action)
        {
            // A spell that only protects strikes nobody, and some damage goes past all resistance.
            case BattleActionDealDamage { DamageSource: BattleActionDealDamage.SourceType.Spell, DamageData: { } hits }
                when TeachesBasics && !Array.TrueForAll(hits, static hit => hit.Types.HasFlag(DamageType.True)):
                TeachWhenSettled(Tutorials.Id.Prologue_CastSpellReinforce, Tutorials.StepId.Prologue_CastSpellReinforce, () => [enemy]);
                break;
            case BattleActionDealDamage { DamageSource: BattleActionDealDamage.SourceType.MatchResolution, DamageData: { } hits }
                when TeachesBasics && Array.Exists(hits, static hit => hit.Source == BattleActionDealDamage.SourceType.WeaponAttack):
                TeachWhenSettled(Tutorials.Id.Prologue_MatchSkullsReinforce, Tutorials.StepId.Prologue_MatchSkullsReinforce, () => [enemy]);
                break;
            case PuzzleBoardActionDropGems { ResolvingTurn: true }
                when TeachesBasics && IsDue(Tutorials.Id.Prologue_MatchManaReinforce)
                    && battle.GameInstance.HasActionQueued<BattleActionDoMatchEffect>():
                // Who has cast a spell knows where the mana goes.
                const Tutorials.StepId step = Tutorials.StepId.Prologue_MatchManaReinforce;
                if (!IsDue(Tutorials.Id.Prologue_CastSpellReinforce))
                    Complete(step, Tutorials.Id.Prologue_MatchManaReinforce, mandatory: false);
                else if (battle.UI.SpellUIs.Where(slot => battle.UI.HasStagingManaEffect(slot.SpellIndex))
                    .Select(static slot => slot.Object).ToArray() is { Length: > 0 } fed)
                    TeachWhenSettled(Tutorials.Id.Prologue_MatchManaReinforce, step, () => [.. fed, battle.SpellButtons.Pointer.Object],
                        onClose: RefreshSpellPointer);
                break;
            case BattleActionCauseStatusEffect { StatusEffectId: Constants.HEROIC_EFFORT_STATUS_ID } cause
                when cause.TargetCharacterId == battle.PlayerCharacter.CharacterId:
                TeachWhenSettled(Tutorials.Id.HeroicEffort, Tutorials.StepId.HeroicEffort, () => SignOf(cause.StatusEffectId),
                    showArrow: true, isMandatory: true);
                break;
        }
    }

    /// <param name="find">Asked only then, for much is not to be seen before.</param>
    void TeachWhenSettled(Tutorials.Id lesson, Tutorials.StepId step, Func<SceneObject[]> find, bool showArrow = false,
        bool isMandatory = false, Action? onClose = null)
    {
        if (!IsDue(lesson) || PendingTutorial || TutorialMenu.TutorialActive || battle.AutoPlay.IsGameAIRunning) return;
        PendingTutorial = true;
        Engine.Tasks.Start(TeachWhenSettledAsync(), under: battle.Object);

        IEnumerator<Wait> TeachWhenSettledAsync()
        {
            yield return Wait.NextFrame;
            yield return Wait.Until(() => battle.EnemyCharacter.IsDead || battle.Show.IsFree(Part.All), mayLast: true);
            yield return Wait.Seconds(SecondsToWatch);
            // The player may have opened something to read.
            yield return Wait.Until(() => battle.EnemyCharacter.IsDead || battle.IsOwnersActiveMenu(), mayLast: true);
            if (!battle.EnemyCharacter.IsDead && !battle.PlayerCharacter.IsDead)
                ShowHighlightTutorial(step, lesson, find(), showArrow, isMandatory, isBlocking: true, onClose: onClose);
            HoldActionsWhileTeaching();
        }
    }

    /// <summary>A lesson that cannot be shown holds nobody up.</summary>
    void HoldActionsWhileTeaching()
    {
        PendingTutorial = true;
        Engine.Tasks.Start(HoldAsync(), under: battle.Object);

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
