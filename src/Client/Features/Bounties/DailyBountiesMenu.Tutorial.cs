using System.Numerics;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

// The first bounty is taken together.
public sealed partial class DailyBountiesMenu
{
    /// <summary>The words stand beside a card, on the side that has room.</summary>
    const int FirstSlotOnTheRight = 2;

    void TryRunTutorial()
    {
        if (NetMember?.HasCompletedTutorial(Tutorials.Id.Bounties) != false) return;
        var slot = Array.FindIndex(ActiveTasks, task => task == null);
        if (slot >= 0) tutorial = Engine.Tasks.StartSingle(ExplainAsync(slot), tutorial, SingleRule.Keep, under: Object);
        else Send(MenuMessages.CompleteTutorial, Tutorials.Id.Bounties);
    }

    IEnumerator<Wait> ExplainAsync(int slot)
    {
        yield return Wait.While(() => Owner!.Transitioning || InputBlocked);
        Scroller.IsFrozen = true;
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.Bounties1, this, [CardAt(slot).ItemToggle], BesideCard(slot), hAlign: SideOf(slot),
            vAlign: BelowRows, mandatory: true));
        Scroller.IsFrozen = false;

        yield return Wait.While(() => Owner!.Transitioning || Owner.CurrentMenu is not SelectDailyBountyMenu { InputBlocked: false });
        var choice = (SelectDailyBountyMenu)Owner!.CurrentMenu!;
        choice.BountyScroller.IsFrozen = true;
        Selectable[] offers = [.. choice.BountyScroller.ActiveCells.Select(cell => ((PanelTaskData)cell).ItemToggle)];
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.Bounties2, this, offers, new Vector3(0, -Engine.Screen.Height * 0.5f, 0), hAlign: HorizontalAlignments.Center,
            vAlign: VerticalAlignments.Below, showArrow: false,
            mandatory: true));
        choice.BountyScroller.IsFrozen = false;
        // Until an offer is chosen there is nothing to press.
        yield return Wait.While(() => choice.Exists() && !choice.SelectButton!.IsInteractable, mayLast: true);
        if (!choice.Exists()) yield break;
        var button = choice.SelectButton!.Rectangle!;
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.Bounties3, choice, [choice.SelectButton],
            choice.Rectangle!.TransformWorldPositionToLocalSpace(button.Position) + new Vector3(-button.Width * 0.5f, button.Height, 0),
            hAlign: HorizontalAlignments.Left, mandatory: true));

        yield return Wait.While(() => Owner!.Transitioning || Owner.CurrentMenu != this || InputBlocked);
        if (ActiveTasks[slot] == null) yield break;
        var tokens = BountyTokensGroup.Transform as RectTransform;
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Bounties4, PlaceOf(tokens!) - new Vector3(tokens!.Width, tokens.Height, 0), this, [BountyTokensGroup],
            showArrow: true, mandatory: true));
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Bounties5, PlaceOf(CardAt(slot).Rectangle!) - new Vector3(0, CardAt(slot).Rectangle!.Height * 0.5f, 0), this,
            [CardAt(slot).BountyMedalIconGroup], showArrow: true, mandatory: true));
        Scroller.IsFrozen = true;
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Bounties6, BesideCard(slot), this, [CardAt(slot).Object], SideOf(slot), BelowRows, enableInputBlocker: true,
            tutorialCompleteId: Tutorials.Id.Bounties, mandatory: true));
        Scroller.IsFrozen = false;
    }

    PanelTaskData CardAt(int slot) =>
        Scroller.GetCellAt(slot) as PanelTaskData ?? throw new InvalidOperationException($"Could not get the task details at index {slot}");

    HorizontalAlignments SideOf(int slot) =>
        !Scroller.Horizontal ? HorizontalAlignments.Center : slot < FirstSlotOnTheRight
            ? HorizontalAlignments.Right : HorizontalAlignments.Left;

    /// <summary>A card that is as wide as the window has no room beside it.</summary>
    VerticalAlignments BelowRows => Scroller.Horizontal ? VerticalAlignments.Automatic : VerticalAlignments.Below;

    Vector3 BesideCard(int slot)
    {
        var card = CardAt(slot).Rectangle!;
        if (!Scroller.Horizontal) return PlaceOf(card) - new Vector3(0, card.Height, 0);
        return PlaceOf(card) + new Vector3(slot < FirstSlotOnTheRight ? card.Width : -card.Width, 0, 0);
    }

    Vector3 PlaceOf(RectTransform thing) => Rectangle!.TransformWorldPositionToLocalSpace(thing.Position);
}
