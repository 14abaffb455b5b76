using System.Numerics;
using static Ostrevan.Tutorials;

namespace Ostrevan.Client;

// The first chests come with a word about what can be done with them.
public partial class ChestActionSingleMenu
{
    void RunTutorialOnPush()
    {
        switch (RunTutorial)
        {
            case StepId.OpenChest1: ExplainActions(); break;
            case StepId.EquipAccessory1 or StepId.OpenChestLevelWeapon1 or StepId.OpenChestLevelGear1 or StepId.OpenChestLevelSpell1
                or StepId.AcquireMinion1 or StepId.OpenChestEvolveWeapon1:
                TeachToUnlock();
                break;
            case StepId.UseMinion1: Engine.Tasks.Start(UseMinionAsync(), under: Object); break;
        }
    }

    void ExplainActions()
    {
        var buttons = Actions.All.Select(button => button.Object).Where(button => button.ActiveSelf);
        Explain(StepId.OpenChest1, Id.Invalid, [.. buttons, ChestImage.Object], new Vector3(0, -Rectangle!.Height, 0), () =>
        {
            if (IsBeingOpened)
            {
                Complete(StepId.OpenChest2, Id.OpenChest);
                EndTutorial();
            }
            else if (IsOwnersActiveMenu()) ExplainOpening();
        });

        void ExplainOpening()
        {
            if (Chest!.IsUnlocked) AskToOpen(StepId.OpenChest2, Id.OpenChest);
            else Explain(StepId.OpenChest2, Id.OpenChest, ActionMinionGroup.ActiveSelf
                ? [ActionMinionGroup] : [Actions.OpenChestKeyButton.Object], PlaceOf(Actions.Transform), EndTutorial);
        }

        void Explain(StepId step, Id tutorial, SceneObject[] about, Vector3 place, Action then) => TutorialMenu.ShowHighlightTutorial(
            step, about, place, vAlign: TutorialMenu.VerticalAlignments.Above, enableInputBlocker: true, onTutorialClose: () =>
            {
                Complete(step, tutorial);
                then();
            });
    }

    /// <summary>Who is quick presses before the next step is there to ask for it.</summary>
    bool IsBeingOpened => BusyRef > 0 || NetMember?.GetChest(Chest.ResourceId) == null;

    void TeachToUnlock()
    {
        OpenChestTutorial = RunTutorial + 1;
        AskToOpen(RunTutorial, Id.Invalid);
    }

    /// <summary>The press that opens the chest ends the step. Above the button one reads what the chest is worth.</summary>
    void AskToOpen(StepId step, Id tutorial) => TutorialMenu.ShowInteractionTutorial(
        step, this, [Actions.OpenChestKeyButton.Button!], PlaceOf(Actions.OpenChestKeyButton.Transform, edge: -1), [ChestImage.Object],
        vAlign: TutorialMenu.VerticalAlignments.Below, onTutorialClose: () =>
        {
            Complete(step, tutorial);
            EndTutorial();
        });

    IEnumerator<Wait> UseMinionAsync()
    {
        const float ScrollSeconds = 0.15f;
        var index = ActionMinionList.Minions.ToList()
            .FindIndex(minion => minion.MinionId == GameVariables.Inst.Tutorial.MissionTutorialMinionId);
        if (index >= 0 && ActionMinionList.MinionScroller.BringIntoView(index, ScrollSeconds)) yield return Wait.Seconds(ScrollSeconds);
        if (index < 0 || ActionMinionList.MinionScroller.GetCellAt(index) is not MinionListEntry { Button: { } button })
        {
            EndTutorial();
            yield break;
        }
        yield return Wait.For(TutorialMenu.InteractTutorial(
            StepId.UseMinion8, this, [button], PlaceOf(button.Transform), [ChestImage.Object],
            vAlign: TutorialMenu.VerticalAlignments.Above, tutorialCompleteId: Id.UseMinion));
        EndTutorial();
    }

    void EndTutorial() => RunTutorial = StepId.Invalid;

    /// <param name="edge">1 is the upper one, -1 the lower.</param>
    Vector3 PlaceOf(Transform thing, int edge = 1) =>
        Transform.ToLocal(thing.Position) + new Vector3(0, edge * ((RectTransform)thing).Height / 2, 0);

    void Complete(StepId step, Id tutorial) =>
        Send(MenuMessages.CompleteLesson, new UpdateData(step, tutorial, initial: false, mandatory: true));
}
