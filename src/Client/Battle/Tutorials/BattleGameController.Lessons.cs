using System.Numerics;
using static Ostrevan.Client.TransformExtensions;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

// What the battle teaches when a turn begins: the first lesson that is due, and one at a time.
public sealed partial class BattleGameController
{
    const float HelpButtonSeconds = 0.4f;

    TaskHandle teaching, pagedTutorial;
    int turnsWithMultipleMatches;

    GameVariables.TutorialVariables Lessons => Variables.Tutorial;

    protected override void OnPlayerTurnStart()
    {
        base.OnPlayerTurnStart();
        teaching = Engine.Tasks.StartSingle(TeachAsync(), teaching, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> TeachAsync()
    {
        while (!IsOwnersActiveMenu() || TutorialActive) yield return Wait.NextFrame;
        if (EnemyCharacter.IsDead) yield break;
        TryShowTutorial();
        (TurnMatchCount, hadSpellReadyLastTurn) = (0, FindReadySpell() != null);
    }

    /// <summary>A story without a prologue teaches in its first chapter.</summary>
    bool TeachesBasics => IsPrologueBattle || NetMember?.GetHighestCompletedChapterIndex() < 1;

    /// <summary>The account learns of it only when the server has answered.</summary>
    readonly HashSet<Tutorials.Id> completedLessons = [];

    bool IsDue(Tutorials.Id lesson) => !completedLessons.Contains(lesson) && NetMember?.HasCompletedTutorial(lesson) == false;

    void TryShowTutorial()
    {
        if (TurnMatchCount > 1) turnsWithMultipleMatches++;
        if (IsGameAIRunning || TeachesBasics && Prologue_OnPlayerTurnStart()) return;
        if (GetCurrentBattleData?.Id == Lessons.AdvancedBattleMechanicsBattleId && ShowPagedTutorial(Tutorials.Id.AdvancedBattle)) return;
        if (TeachWounds() || TeachMultipleMatches() || IsPrologueBattle) return;
        _ = TeachElements() || TeachDungeons() || TeachUltimateSpell() || TeachStatusEffects() || TeachAutoPlay();
    }

    bool TeachWounds()
    {
        var (hero, bar) = (PlayerCharacter, UI.PlayerHealthDisplay);
        return hero.LifePoints.Value <= Lessons.LowHealthTutorialHealthValue && Teach(Tutorials.Id.LowHealth, Tutorials.StepId.LowHealth, bar.HealthBarArea)
            || IsGone(hero.Armor) && Teach(Tutorials.Id.NoArmor, Tutorials.StepId.NoArmor, bar.ArmorBar?.Object)
            || IsGone(hero.Resistance) && Teach(Tutorials.Id.NoResistance, Tutorials.StepId.NoResistance, bar.ResistanceBar?.Object);
    }

    /// <summary>What a hero has never had is not missed.</summary>
    static bool IsGone(ProgressMaxValue value) => value is { Current: <= 0, TotalMax: > 0 };

    /// <summary>Who does it already needs no lesson. The time for reading is given back.</summary>
    bool TeachMultipleMatches()
    {
        const Tutorials.StepId step = Tutorials.StepId.MultipleMatches;
        if (Game.TimedPuzzleBoard == null || Game.TurnCount < Lessons.MultipleMatchMinimumTurnCount || !IsDue(Tutorials.Id.MultipleMatches)) return false;
        if (turnsWithMultipleMatches >= Lessons.MultipleMatchTurnsWithMultipleMatchesToIgnore)
        {
            Complete(step, Tutorials.Id.MultipleMatches, mandatory: false);
            return false;
        }
        if (TurnMatchCount > 1 || Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false).Count < 2 || FindSuggestedMatch() is not { } first) return false;
        SetPuzzleHintsActive(false);
        PointAtMatch(step, first, () =>
        {
            StopPlayerTimer();
            if (FindSuggestedMatch() is { } second) ShowGemMatchTutorial(step, Tutorials.Id.MultipleMatches, second, mandatory: false);
            else SetPuzzleHintsActive(true);
        });
        return true;
    }

    bool TeachElements()
    {
        if (EnemyCharacter.CharacterProgress!.ElementAffinity < 0 || !IsDue(Tutorials.Id.ElementalDamage)) return false;
        if (NetMember!.GetHighestCompletedChapterIndex() < 1) return ShowPagedTutorial(Tutorials.Id.ElementalDamage);
        SendMenuControllerEvent("SetTutorialComplete", Tutorials.Id.ElementalDamage);
        return false;
    }

    bool TeachDungeons()
    {
        const Tutorials.Id lesson = Tutorials.Id.DungeonIntroduction;
        if (GetCurrentBattleData is not { BattleType: BattleData.Type.Dungeon, IsMiniDungeon: false } || !IsDue(lesson)) return false;
        if (NetMember!.GetFurthestQuestProgress() is not { } quest) return false;
        if (StoryQuestDataManager.GetChapterIndexFromQuestId(quest.QuestId) != 1)
        {
            Complete(Tutorials.StepId.DungeonIntroduction1, lesson, mandatory: true);
            return false;
        }
        ShowHighlightTutorial(Tutorials.StepId.DungeonIntroduction1, Tutorials.Id.Invalid, [], isMandatory: true, onClose: () =>
            ShowHighlightTutorial(Tutorials.StepId.DungeonIntroduction2, lesson, [UI.EnemyPortraitsParent],
                showArrow: true, isMandatory: true, isBlocking: true));
        return true;
    }

    bool TeachUltimateSpell()
    {
        var pools = PlayerCharacter.SpellManaPools;
        var ultimate = Array.FindLastIndex(pools, static pool => pool.MaxValues?.Length >= 2);
        return ultimate >= 0 && pools[ultimate].Value >= 1 && TeachSpell(Tutorials.Id.UltimateSpell, Tutorials.StepId.UltimateSpell1, ultimate);
    }

    bool TeachStatusEffects()
    {
        var effects = UI.PlayerStatusEffects.Object;
        if (HasEffect(isDebuff: true) && IsDue(Tutorials.Id.PlayerDebuff))
        {
            HoldActionsWhileTeaching();
            ShowHighlightTutorial(Tutorials.StepId.PlayerDebuff1, Tutorials.Id.PlayerDebuff, [], isMandatory: true, onClose: () =>
                ShowHighlightTutorial(Tutorials.StepId.PlayerDebuff2, Tutorials.Id.Invalid, [effects],
                    showArrow: true, isMandatory: true, isBlocking: true));
            return true;
        }
        if (!HasEffect(isDebuff: false) || !IsDue(Tutorials.Id.PlayerBuff)) return false;
        ShowHighlightTutorial(Tutorials.StepId.PlayerBuff, Tutorials.Id.PlayerBuff, [effects],
            showArrow: true, isMandatory: true, isBlocking: true);
        return true;
    }

    bool HasEffect(bool isDebuff) => PlayerCharacter.GetStatusEffectsList(isDebuff, cleanseableOnly: true, visibleOnly: true)
        .Exists(id => id != "HeroicEffort" && PlayerCharacter.GetStatusEffectTurnsRemaining(id) > 0);

    bool TeachAutoPlay()
    {
        if (AutoPlayToggle is not { Object: { ActiveSelf: true } toggle } || !IsDue(Tutorials.Id.AutoPlayUnlocked)) return false;
        if (!NetMember!.IsAccountFlagSet(AccountFlag.AutoPlayUnlocked)) return false;
        ShowHighlightTutorial(Tutorials.StepId.AutoPlayUnlocked, Tutorials.Id.AutoPlayUnlocked, [toggle],
            showArrow: true, isMandatory: true, isBlocking: true);
        return true;
    }

    // How a lesson is shown.

    /// <summary>Beside a part of the interface.</summary>
    bool Teach(Tutorials.Id lesson, Tutorials.StepId step, SceneObject? about)
    {
        if (about == null || !IsDue(lesson)) return false;
        ShowHighlightTutorial(step, lesson, [about]);
        return true;
    }

    /// <summary>Casting it is the best way on, also with a gamepad, which points at it already.</summary>
    bool TeachSpell(Tutorials.Id lesson, Tutorials.StepId step, int spell)
    {
        if (!IsDue(lesson)) return false;
        var slot = UI.SpellUIs[spell];
        ShowHighlightTutorial(step, lesson, [slot.Object, ControllerSpellPointer.Object], showArrow: true, buttons: [slot.Button],
            onClose: RefreshSpellPointer, controllerEventHandler: OnSpellCastControllerDelegate);
        SpellSelector.Select(slot.Button);
        return true;
    }

    /// <summary>It glides along when the spells have been lifted out of the dark, or put back.</summary>
    void RefreshSpellPointer() => SpellSelector.IncrementSpellIndex(0, shouldShowHelp: false);

    void ShowGemMatchTutorial(Tutorials.StepId step, Tutorials.Id lesson, MatchData match, bool mandatory)
    {
        BeginLesson();
        PointAtMatch(step, match, () => EndLesson(step, lesson, mandatory, null));
    }

    /// <summary>The text stands beside the board, and in upright windows above it.</summary>
    void PointAtMatch(Tutorials.StepId step, MatchData match, Action onClose)
    {
        var (place, vertical) = Rectangle!.Width > Rectangle.Height
            ? (new Vector3(1000, -350, 0), VerticalAlignments.Automatic)
            : (PlaceOf(UI3DRawImage.Object, RectEdge.TopCenter), VerticalAlignments.Above);
        TutorialMenu.ShowGemMatchTutorial(
            step, this, match, place, action => OnNextMatchMade += action, onClose, fadeEnabled: true, vertical);
    }

    /// <summary>The text stands on the side of the first thing that has more room.</summary>
    void ShowHighlightTutorial(Tutorials.StepId step, Tutorials.Id lesson, SceneObject[] things,
        bool showArrow = false, bool isMandatory = false, bool isBlocking = false, Selectable[]? buttons = null, Action? onClose = null,
        OnTutorialControllerEventDelegate? controllerEventHandler = null)
    {
        BeginLesson();
        var (place, vertical) = things.Length == 0 ? (Vector3.Zero, VerticalAlignments.Center)
            : PlaceOf(things[0], RectEdge.CenterMiddle).Y > 0 ? (PlaceOf(things[0], RectEdge.BottomCenter), VerticalAlignments.Below)
            : (PlaceOf(things[0], RectEdge.TopCenter), VerticalAlignments.Above);
        TutorialMenu.ShowHighlightTutorial(step, things, place, HorizontalAlignments.Center, vertical, showArrow, tutorialDismissButtons: buttons,
            enableInputBlocker: isBlocking, controllerEventHandler: controllerEventHandler, onTutorialClose: () => EndLesson(step, lesson, isMandatory, onClose));
    }

    void BeginLesson()
    {
        SendMenuControllerEvent("CloseActivePagedTutorial");
        SetPuzzleHintsActive(false);
        OptionsButton.Interactable = false;
    }

    void EndLesson(Tutorials.StepId step, Tutorials.Id lesson, bool mandatory, Action? onClose)
    {
        // The battle may be over by then.
        if (!this.Exists()) return;
        SetPuzzleHintsActive(true);
        OptionsButton.Interactable = true;
        Complete(step, lesson, mandatory);
        onClose?.Invoke();
    }

    void Complete(Tutorials.StepId step, Tutorials.Id lesson, bool mandatory)
    {
        completedLessons.Add(lesson);
        SendMenuControllerEvent("SetTutorialComplete", new Tutorials.UpdateData(step, lesson, IsPrologueBattle, mandatory));
    }

    // Pages to read.

    /// <param name="showControllerGemMatchTutorial">Whether those who play with a gamepad are shown how to make a match, too.</param>
    /// <returns>False while there are no such pages, or when they have been read.</returns>
    bool ShowPagedTutorial(Tutorials.Id lesson, bool showControllerGemMatchTutorial = false)
    {
        if (!IsDue(lesson) || !Engine.Templates.Exists(AssetAddressUtility.HowToPlayMenu(lesson))) return false;
        HelpTutorialId = lesson;
        SendMenuControllerEvent("ShowPagedTutorial", new HowToPagedMenu.InitData(lesson) { ShrinkOnPop = true });
        pagedTutorial = Engine.Tasks.StartSingle(WaitForPagedTutorialCloseAndShowHelp(showControllerGemMatchTutorial), pagedTutorial, under: Object);
        return true;
    }

    /// <summary>What has been read can be found again behind the help button.</summary>
    IEnumerator<Wait> WaitForPagedTutorialCloseAndShowHelp(bool showControllerGemMatchTutorial)
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        while (!popups.HasMenuOfType<HowToPagedMenu>()) yield return Wait.NextFrame;
        while (popups.HasMenuOfType<HowToPagedMenu>()) yield return Wait.NextFrame;
        UI.PlayAPTrailEffect(Vector3.Zero, UI.EffectsArea.ToLocal(HelpGuideButton.Transform.Position), isPlayer: true, () =>
        {
            HelpGuideButton.Object.SetActive(true);
            Engine.Tweens.Start(HelpGuideButton.Transform, Tweened.LocalScale, Vector3.Zero, Vector3.One, HelpButtonSeconds, new TweenOptions(Ease.BounceOut));
        });
        if (showControllerGemMatchTutorial && IsDue(Tutorials.Id.Prologue_MakeMatchController) && TurnMatchCount == 0
            && ControllerManager.GetCurrentInputType() == InputType.Controller && FindSuggestedMatch() is { } match)
            ShowGemMatchTutorial(Tutorials.StepId.Prologue_MakeMatchController, Tutorials.Id.Prologue_MakeMatchController, match, mandatory: false);
    }

    Vector3 PlaceOf(SceneObject thing, RectEdge edge) =>
        Transform.ToLocal(new Vector3((thing.Transform as RectTransform).GetWorldPositionFromRectTransform(edge), 0));
}
