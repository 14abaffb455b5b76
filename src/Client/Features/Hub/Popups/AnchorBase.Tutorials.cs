using System.Numerics;

namespace Ostrevan.Client;

// What the hub teaches, when the player has come home and nothing moves any more.
public sealed partial class AnchorBase
{
    /// <summary>Whoever goes on at once is taught when they come back.</summary>
    IEnumerator<Wait> TeachWhenIdleAsync()
    {
        yield return Wait.While(
            () => InputBlocked || Owner is { Transitioning: true } || LoadingScreenUtility.IsAnyLoadingScreenActive, mayLast: true);
        if (!IsOwnersActiveMenu() || !Object.ActiveInHierarchy) yield break;
        TryRunTutorialOnEnter();
        ShowPurchases();
        ShopManager.RestoreUnredeemedPurchases(ignoreTimer: false);
    }

    void TryRunTutorialOnEnter()
    {
        if (TutorialMenu.TutorialActive || Owner is not { LoadingNewMenu: false } || NetMember is not { } member) return;
        if (Owner.GetCurrentRoomController() is not { ShouldDayReset: false } || TeachBattles(member)) return;
        ConsoleFirstLoss(member);
        // The goals are there next time, too.
        if (!TutorialMenu.TutorialActive) NudgeToGoals(member);
        StructureController.Inst?.LastBattleResult.Clear();
    }

    /// <summary>Who learns of battles only now learns the new rules along with the others.</summary>
    /// <returns>Whether the player has something to read.</returns>
    bool TeachBattles(Member member)
    {
        const Tutorials.Id lesson = Tutorials.Id.BattleChangesAP;
        if (member.HasCompletedTutorial(lesson)) return false;
        if (member.HasCompletedTutorial(Tutorials.Id.BasicBattle))
        {
            Send(MenuMessages.CompleteTutorial, lesson);
            return false;
        }
        if (!Engine.Templates.Exists(AssetAddressUtility.HowToPlayMenu(lesson))) return false;
        Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(lesson));
        return true;
    }

    void NudgeToGoals(Member member)
    {
        if (member.HasCompletedTutorial(Tutorials.Id.GoalsNudge)) return;
        if (member.HasCompletedTutorial(Tutorials.Id.Goals)) Send(MenuMessages.CompleteTutorial, Tutorials.Id.GoalsNudge);
        else if (member.GetNumGoalsReadyToCollect("") >= GameVariables.Inst.Tutorial.GoalsTutorialNudgeGoalsReadyToCollectCount)
            HighlightWay(Tutorials.StepId.GoalsNudge1, Tutorials.Id.GoalsNudge, TavernButton.Object, TavernButton.Button);
    }

    /// <summary>Better gear helps, and so does another battle.</summary>
    void ConsoleFirstLoss(Member member)
    {
        const Tutorials.StepId step = Tutorials.StepId.FirstLossChapterOne;
        if (StructureController.Inst?.LastBattleResult.Victory != false || !member.IsAccountFlagSet(AccountFlag.DisplayNavigationBar))
            return;
        if (member.HasCompletedTutorial(Tutorials.Id.FirstLoss)) return;
        var (place, along) = TutorialMenu.FindFreeSide(this, AnchorGearButton.Object);
        TutorialMenu.ShowHighlightTutorial(
            step, [AnchorGearButton.Object], place, vAlign: along, showArrow: true, onTutorialClose: () =>
            {
                Send(MenuMessages.CompleteLesson, new Tutorials.UpdateData(step, Tutorials.Id.Invalid, initial: false, mandatory: false));
                // As long as there are no other battles, the story is the way on.
                var (way, button) = member.HasUnlockedBattles()
                    ? (BattlesButton.Object, BattlesButton.Button) : (FavouriteBattleButton.Object, FavouriteBattleButton.Button);
                HighlightWay(Tutorials.StepId.FirstLossLaterChapters, Tutorials.Id.FirstLoss, way, button);
            }, enableInputBlocker: true);
    }

    void HighlightWay(Tutorials.StepId step, Tutorials.Id tutorial, SceneObject way, Button button)
    {
        var (place, along) = TutorialMenu.FindFreeSide(this, way);
        TutorialMenu.ShowHighlightTutorial(
            step, [way], place, TutorialMenu.HorizontalAlignments.Center, along, showArrow: true, tutorialDismissButtons: [button],
            onTutorialClose: () =>
                Send(MenuMessages.CompleteLesson, new Tutorials.UpdateData(step, tutorial, initial: false, mandatory: false)));
    }
}
