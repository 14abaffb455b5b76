using System.Numerics;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

/// <summary>What the battle teaches when a turn begins: the first lesson that is due, and one at a time.</summary>
sealed partial class BattleLessons(BattleGameController battle)
{
    const float HelpButtonSeconds = 0.4f, HelpLightSeconds = 2, HelpLightFadeSeconds = 1;

    TaskHandle teaching, pagedTutorial;

    static Engine Engine => Engine.Current;
    GameVariables.TutorialVariables Variables => battle.Variables.Tutorial;

    PlayerStatistics Deeds => field ??= new PlayerStatistics(battle.Game);

    /// <summary>A lesson is about to open, and what it tells of must not be over by then.</summary>
    public bool PendingTutorial { get; private set; }

    public void OnPlayerTurnStart() => teaching = Engine.Tasks.StartSingle(TeachAsync(), teaching, SingleRule.Keep, under: battle.Object);

    IEnumerator<Wait> TeachAsync()
    {
        yield return Wait.Until(() => battle.IsOwnersActiveMenu() && !TutorialActive, mayLast: true);
        if (battle.EnemyCharacter.IsDead) yield break;
        Deeds.BeginTurn(isSpellReady: FindReadySpell() != null);
        TryShowTutorial();
    }

    /// <summary>What a lesson leads on to would lie over the results.</summary>
    bool IsOver => !battle.Exists() || battle.IsGameOver;

    /// <summary>Nobody can make a match any more, and results or a question must not lie under a lesson. It is taught later.</summary>
    public void Stop()
    {
        teaching.Kill();
        Engine.Tasks.Start(CloseLessonsAsync(), under: battle.Object);
    }

    /// <summary>One may still be loading. Those of the results are not meant.</summary>
    IEnumerator<Wait> CloseLessonsAsync()
    {
        while (TutorialActive && battle.IsOwnersActiveMenu())
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.TryGetMenu<TutorialMenu>(out var lesson) == true) lesson!.CloseMenu();
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Who has tried again and won needs none, least of all after a later defeat. The prologue is lost by another hero.</summary>
    public void EndConsolation()
    {
        if (StructureController.Inst?.LastBattleResult is { Victory: false, BattleType: not BattleData.Type.Tutorial }
            && IsDue(Tutorials.Id.FirstLoss))
            battle.Send(MenuMessages.CompleteTutorial, Tutorials.Id.FirstLoss);
    }

    /// <summary>A story without a prologue teaches in its first chapter.</summary>
    bool TeachesBasics => battle.IsPrologueBattle || battle.NetMember?.GetHighestCompletedChapterIndex() < 1;

    /// <summary>What a lesson asks for can't be done then.</summary>
    bool MissesTurn => battle.PlayerCharacter.IsStunned;

    bool IsDue(Tutorials.Id lesson) => battle.NetMember?.HasCompletedTutorial(lesson) == false;

    void TryShowTutorial()
    {
        if (battle.AutoPlay.IsGameAIRunning || TeachesBasics && Prologue_OnPlayerTurnStart()) return;
        if (battle.GetCurrentBattleData?.Id == Variables.AdvancedBattleMechanicsBattleId && ShowPagedTutorial(Tutorials.Id.AdvancedBattle))
            return;
        if (TeachWounds() || TeachMultipleMatches() || battle.IsPrologueBattle) return;
        _ = TeachElements() || TeachDungeons() || TeachUltimateSpell() || TeachStatusEffects() || TeachAutoPlay();
    }

    bool TeachWounds()
    {
        var hero = battle.PlayerCharacter;
        var bar = battle.UI.PlayerHealthDisplay;
        return hero.LifePoints.Value <= Variables.LowHealthTutorialHealthValue
            && Teach(Tutorials.Id.LowHealth, Tutorials.StepId.LowHealth, bar.HealthBarArea)
            || IsGone(hero.Armor) && Teach(Tutorials.Id.NoArmor, Tutorials.StepId.NoArmor, bar.ArmorBar?.Object)
            || IsGone(hero.Resistance) && Teach(Tutorials.Id.NoResistance, Tutorials.StepId.NoResistance, bar.ResistanceBar?.Object);
    }

    /// <summary>What a hero has never had is not missed, nor what the turn begins with giving back.</summary>
    bool IsGone(ProgressMaxValue value) =>
        value is { Current: <= 0, TotalMax: > 0 } && !battle.GameInstance.HasActionQueued<BattleActionHeal>();

    /// <summary>Who does it already needs no lesson. The time for reading is given back.</summary>
    bool TeachMultipleMatches()
    {
        const Tutorials.StepId step = Tutorials.StepId.MultipleMatches;
        if (battle.Game.TimedPuzzleBoard == null || battle.Game.TurnCount < Variables.MultipleMatchMinimumTurnCount
            || !IsDue(Tutorials.Id.MultipleMatches)) return false;
        if (Deeds.TurnsWithMultipleMatches >= Variables.MultipleMatchTurnsWithMultipleMatchesToIgnore)
        {
            Complete(step, Tutorials.Id.MultipleMatches, mandatory: false);
            return false;
        }
        if (MissesTurn || Deeds.LastTurnMatchCount > 1 || battle.Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false).Count < 2
            || battle.FindSuggestedMatch() is not { } first) return false;
        battle.SetPuzzleHintsActive(false);
        PointAtMatch(step, first, () =>
        {
            if (IsOver) return;
            battle.StopPlayerTimer();
            if (!battle.PlayerCharacter.IsDead && battle.FindSuggestedMatch() is { } second)
                ShowGemMatchTutorial(step, Tutorials.Id.MultipleMatches, second, mandatory: false);
            else battle.SetPuzzleHintsActive(true);
        });
        return true;
    }

    bool TeachElements()
    {
        if (battle.EnemyCharacter.CharacterProgress!.ElementAffinity < 0 || !IsDue(Tutorials.Id.ElementalDamage)) return false;
        // What spells are comes first.
        if (TeachesBasics && IsDue(Tutorials.Id.BasicSpells)) return false;
        if (battle.NetMember!.GetHighestCompletedChapterIndex() < 1) return ShowPagedTutorial(Tutorials.Id.ElementalDamage);
        battle.Send(MenuMessages.CompleteTutorial, Tutorials.Id.ElementalDamage);
        return false;
    }

    bool TeachDungeons()
    {
        const Tutorials.Id lesson = Tutorials.Id.DungeonIntroduction;
        if (battle.GetCurrentBattleData is not { BattleType: BattleData.Type.Dungeon, IsMiniDungeon: false } || !IsDue(lesson))
            return false;
        if (battle.NetMember!.GetFurthestQuestProgress() is not { } quest) return false;
        if (StoryQuestDataManager.GetChapterIndexFromQuestId(quest.QuestId) != 1)
        {
            Complete(Tutorials.StepId.DungeonIntroduction1, lesson, mandatory: true);
            return false;
        }
        ShowHighlightTutorial(Tutorials.StepId.DungeonIntroduction1, Tutorials.Id.Invalid, [], isMandatory: true, onClose: () =>
            ShowHighlightTutorial(Tutorials.StepId.DungeonIntroduction2, lesson, [battle.UI.EnemyPortraitsParent],
                showArrow: true, isMandatory: true, isBlocking: true));
        return true;
    }

    bool TeachUltimateSpell()
    {
        const Tutorials.Id lesson = Tutorials.Id.UltimateSpell;
        const Tutorials.StepId step = Tutorials.StepId.UltimateSpell1;
        if (!IsDue(lesson)) return false;
        if (!TeachesBasics)
        {
            Complete(step, lesson, mandatory: false);
            return false;
        }
        var hero = battle.PlayerCharacter;
        var ultimate = Array.FindLastIndex(hero.CharacterProgress!.Spells!, static spell => spell.SpellData is { IsUltimateSpell: true });
        return ultimate >= 0 && hero.SpellManaPools[ultimate].Value >= 1 && TeachSpell(lesson, step, ultimate);
    }

    bool TeachStatusEffects()
    {
        if (FindEffect(isDebuff: true) is { } ill && IsDue(Tutorials.Id.PlayerDebuff))
        {
            HoldActionsWhileTeaching();
            ShowHighlightTutorial(Tutorials.StepId.PlayerDebuff1, Tutorials.Id.PlayerDebuff, [], isMandatory: true, onClose: () =>
                ShowHighlightTutorial(Tutorials.StepId.PlayerDebuff2, Tutorials.Id.Invalid, SignOf(ill),
                    showArrow: true, isMandatory: true, isBlocking: true));
            return true;
        }
        if (FindEffect(isDebuff: false) is not { } boon || !IsDue(Tutorials.Id.PlayerBuff)) return false;
        ShowHighlightTutorial(Tutorials.StepId.PlayerBuff, Tutorials.Id.PlayerBuff, SignOf(boon),
            showArrow: true, isMandatory: true, isBlocking: true);
        return true;
    }

    string? FindEffect(bool isDebuff) => battle.PlayerCharacter.GetStatusEffectsList(isDebuff, cleanseableOnly: true, visibleOnly: true)
        .Find(id => id != Constants.HEROIC_EFFORT_STATUS_ID && battle.PlayerCharacter.GetStatusEffectTurnsRemaining(id) > 0);

    /// <summary>The row is wider than what stands in it, so its icon comes first.</summary>
    SceneObject[] SignOf(string effect)
    {
        var row = battle.UI.PlayerStatusEffects;
        return row.Icons.TryGetValue(effect, out var icon) ? [icon.Object, row.Object] : [row.Object];
    }

    bool TeachAutoPlay()
    {
        if (battle.AutoPlayToggle is not { Object: { ActiveSelf: true } toggle } || !IsDue(Tutorials.Id.AutoPlayUnlocked)) return false;
        if (!battle.NetMember!.IsAccountFlagSet(AccountFlag.AutoPlayUnlocked)) return false;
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
        if (MissesTurn || !IsDue(lesson)) return false;
        var slot = battle.UI.SpellUIs[spell];
        ShowHighlightTutorial(step, lesson, [slot.Object, battle.SpellButtons.Pointer.Object], showArrow: true, buttons: [slot.Button],
            onClose: RefreshSpellPointer, controllerEventHandler: battle.SpellButtons.OnSpellCastControllerDelegate);
        battle.SpellButtons.Selector.Select(slot.Button);
        return true;
    }

    /// <summary>It glides along when the spells have been lifted out of the dark, or put back.</summary>
    void RefreshSpellPointer() => battle.SpellButtons.Selector.IncrementSpellIndex(0, shouldShowHelp: false);

    void ShowGemMatchTutorial(Tutorials.StepId step, Tutorials.Id lesson, MatchData match, bool mandatory)
    {
        BeginLesson();
        PointAtMatch(step, match, () => EndLesson(step, lesson, mandatory, null));
    }

    /// <summary>The text stands beside the board, and in upright windows above it.</summary>
    void PointAtMatch(Tutorials.StepId step, MatchData match, Action onClose)
    {
        var (place, vertical) = battle.Rectangle!.Width > battle.Rectangle.Height
            ? (new Vector3(1000, -350, 0), VerticalAlignments.Automatic)
            : FindFreeSide(battle, battle.UI3DRawImage.Object);
        TutorialMenu.ShowGemMatchTutorial(
            step, battle, match, place, action => battle.OnNextMatchMade += action, onClose, fadeEnabled: true, vertical);
    }

    /// <summary>The text stands beside the first thing.</summary>
    void ShowHighlightTutorial(Tutorials.StepId step, Tutorials.Id lesson, SceneObject[] things,
        bool showArrow = false, bool isMandatory = false, bool isBlocking = false, Selectable[]? buttons = null, Action? onClose = null,
        OnTutorialControllerEventDelegate? controllerEventHandler = null)
    {
        BeginLesson();
        var (place, vertical) = things.Length == 0 ? (Vector3.Zero, VerticalAlignments.Center)
            : FindFreeSide(battle, things[0]);
        TutorialMenu.ShowHighlightTutorial(
            step, things, place, HorizontalAlignments.Center, vertical, showArrow, tutorialDismissButtons: buttons,
            enableInputBlocker: isBlocking, controllerEventHandler: controllerEventHandler, onTutorialClose: () =>
                EndLesson(step, lesson, isMandatory, onClose));
    }

    void BeginLesson()
    {
        battle.Send(MenuMessages.ClosePages);
        battle.SetPuzzleHintsActive(false);
        battle.OptionsButton.Interactable = false;
    }

    void EndLesson(Tutorials.StepId step, Tutorials.Id lesson, bool mandatory, Action? onClose)
    {
        if (IsOver) return;
        battle.SetPuzzleHintsActive(true);
        battle.OptionsButton.Interactable = true;
        // Whoever has fallen meanwhile is taught later.
        if (battle.PlayerCharacter.IsDead) return;
        Complete(step, lesson, mandatory);
        onClose?.Invoke();
    }

    /// <summary>Whoever does what a lesson asks for may have learned it before the lesson closes.</summary>
    void Complete(Tutorials.StepId step, Tutorials.Id lesson, bool mandatory)
    {
        if (lesson != Tutorials.Id.Invalid && !IsDue(lesson)) return;
        battle.Send(MenuMessages.CompleteLesson, new Tutorials.UpdateData(step, lesson, battle.IsPrologueBattle, mandatory));
    }

    // Pages to read.

    /// <param name="showControllerGemMatchTutorial">Whether those who play without a mouse are shown how to make a match, too.</param>
    /// <returns>False while there are no such pages, or when they have been read.</returns>
    bool ShowPagedTutorial(Tutorials.Id lesson, bool showControllerGemMatchTutorial = false)
    {
        if (!IsDue(lesson) || !Engine.Templates.Exists(AssetAddressUtility.HowToPlayMenu(lesson))) return false;
        battle.HelpTutorialId = lesson;
        battle.Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(lesson) { ShrinkOnPop = true });
        pagedTutorial = Engine.Tasks.StartSingle(
            WaitForPagedTutorialCloseAndShowHelp(showControllerGemMatchTutorial), pagedTutorial, under: battle.Object);
        return true;
    }

    /// <summary>What has been read can be found again behind the help button.</summary>
    IEnumerator<Wait> WaitForPagedTutorialCloseAndShowHelp(bool showControllerGemMatchTutorial)
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        // Whoever opens something else in that moment reads it next time.
        yield return Wait.Until(popups.HasMenuOfType<HowToPagedMenu>, mayLast: true);
        yield return Wait.While(popups.HasMenuOfType<HowToPagedMenu>, mayLast: true);
        battle.UI.PlayAPTrailEffect(
            Vector3.Zero, battle.UI.EffectsArea.ToLocal(battle.HelpGuideButton.Transform.Position), isPlayer: true, ShowHelpButton);
        if (showControllerGemMatchTutorial && IsDue(Tutorials.Id.Prologue_MakeMatchController) && Deeds.TurnMatchCount == 0
            && (Engine.Navigator.IsInUse || ControllerManager.GetCurrentInputType() == InputType.Controller)
            && battle.FindSuggestedMatch() is { } match)
            ShowGemMatchTutorial(
                Tutorials.StepId.Prologue_MakeMatchController, Tutorials.Id.Prologue_MakeMatchController, match, mandatory: false);
    }

    void ShowHelpButton()
    {
        var button = battle.HelpGuideButton.Object;
        button.SetActive(true);
        Engine.Tweens.Start(
            button.Transform, Tweened.LocalScale, Vector3.Zero, Vector3.One, HelpButtonSeconds, new TweenOptions(Ease.BounceOut));
        var light = FlyingEffects.New.Instantiate(button.Transform);
        Engine.Tweens.Start(light.Transform, Tweened.LocalScale, Vector3.Zero, HelpLightFadeSeconds,
            new TweenOptions(Ease.CubicIn, Delay: HelpLightSeconds, OnDone: light.Destroy));
    }
}
