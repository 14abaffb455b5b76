using System.Numerics;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

// The first gift is taken together.
public sealed partial class ShopMenu
{
    const int LevelsAfterUnlock = 2;

    public TaskHandle TutorialHandle { get; private set; }

    /// <summary>Only when there is something to take: every step has to be done.</summary>
    public void TryRunTutorialOnPushComplete()
    {
        if (TutorialActive || NetMember is not { } member || member.HasCompletedTutorial(Tutorials.Id.DailyShopFreebies)) return;
        var unlockLevel = GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.AllowShopNotifications);
        if (member.HighestHeroLevel < unlockLevel + LevelsAfterUnlock) return;
        if (FreeDailyCell.ConfirmationInitData is { Locked: false })
            TutorialHandle = Engine.Tasks.StartSingle(TeachGiftsAsync(), TutorialHandle, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> TeachGiftsAsync()
    {
        var gift = FreeDailyCell.Rectangle!;
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.DailyShopFreebies2, this, [FreeDailyCell.SelectableButton!], PlaceOf(gift) + new Vector3(gift.Width, 0, 0),
            hAlign: HorizontalAlignments.Right, vAlign: VerticalAlignments.Center));
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        // Who has gone back from the lesson may come to the gifts later.
        yield return Wait.While(
            () => popups.Transitioning || !popups.HasMenuOfType<PurchaseConfirmationDailyRewardsMenu>(), mayLast: true);
        var gifts = popups.GetMenu<PurchaseConfirmationDailyRewardsMenu>();
        var button = gifts.PurchaseButton!;
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.DailyShopFreebies3, PlaceOf(button.Rectangle!), gifts, [gifts.RewardsScroller], HorizontalAlignments.Center,
            VerticalAlignments.Below, enableInputBlocker: true));
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.DailyShopFreebies4, gifts, [button.Button!],
            PlaceOf(button.Rectangle!) + new Vector3(button.Rectangle!.Width, 0, 0),
            hAlign: HorizontalAlignments.Right, vAlign: VerticalAlignments.Center, tutorialCompleteId: Tutorials.Id.DailyShopFreebies));
    }

    Vector3 PlaceOf(RectTransform thing) => Rectangle!.TransformWorldPositionToLocalSpace(thing.Position);
}
