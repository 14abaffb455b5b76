using System.Numerics;
using static Ostrevan.Client.TransformExtensions;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

/// <summary>What the citadel teaches those who are new to it: who lives there, and what can be had from them.</summary>
sealed class TavernLessons(TavernMenu menu)
{
    /// <summary>One first sees the town as it is.</summary>
    const float SecondsOfTown = 1;
    const float RoomForArrow = 70;

    TaskHandle lesson;
    bool hasLedToGoals;

    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
    TavernTabPanelFollowers? Town => menu.ActivePanel as TavernTabPanelFollowers;

    public void TryBegin()
    {
        if (TutorialActive || menu.Owner is not { LoadingNewMenu: false } owner) return;
        if (owner.GetCurrentRoomController() is not { ShouldDayReset: false } || menu.NetMember is not { } member) return;
        if (!member.HasCompletedTutorial(Tutorials.Id.Followers) && member.FindFollower("Armorer") != null)
            Begin(TeachFollowersAsync(member));
        else if (!member.HasCompletedTutorial(Tutorials.Id.Citadel) && member.HasUnlockedCitadel()
            && member.GetActiveHero()?.Level >= GameVariables.Inst.MaxHeroLevel) Begin(TeachCitadelAsync());
        else Begin(LeadToGoalsAsync(member));
    }

    /// <summary>After a goal has been paid: what it gives is for good.</summary>
    public void TryTeachGoals()
    {
        if (TutorialActive || menu.NetMember is not { GoalsBonusStats.HasAnyBonuses: true } member) return;
        if (menu.ActivePanel is TavernTabPanelGoals { GoalsToggles: var toggles } && !member.HasCompletedTutorial(Tutorials.Id.Goals))
            Begin(HighlightTutorial(
                Tutorials.StepId.Goals1, Vector3.Zero, menu, [.. toggles.Select(toggle => toggle.Object)], HorizontalAlignments.Right,
                VerticalAlignments.Center, tutorialDismissButtons: [.. toggles.Select(toggle => toggle.Toggle)],
                tutorialCompleteId: Tutorials.Id.Goals, mandatory: true));
    }

    void Begin(IEnumerator<Wait> next) =>
        lesson = Engine.Current.Tasks.StartSingle(next, lesson, SingleRule.Keep, under: menu.Object);

    /// <summary>The way into the town, if the player is on another page.</summary>
    IEnumerator<Wait> GoToTown(Tutorials.StepId step)
    {
        yield return Wait.While(() => menu.InputBlocked || !menu.IsOwnersActiveMenu(), mayLast: true);
        if (Town == null) yield return Wait.For(Press(step, menu, menu.TabButtons[(int)TavernMenu.TavernTabType.Followers]!));
        yield return Wait.While(IsOnTheWay, mayLast: true);
        yield return Wait.Seconds(SecondsOfTown);
        yield return Wait.While(IsOnTheWay, mayLast: true);
        yield return Wait.NextFrame;
    }

    /// <summary>What was collected meanwhile is counted first. Whoever goes on at once hears of it when they come back.</summary>
    bool IsOnTheWay() => Town == null || !menu.IsOwnersActiveMenu() || LoadingScreenUtility.IsAnyLoadingScreenActive
        || CitadelTown.Inst is not { Visited: null, IsFlying: false } || menu.InputBlocked
        || StructureController.Inst is { BlockInputCount: > 0 }
        || MenuSystem.Get(MenuSystem.LayerType.Popup) is { CurrentMenu: not null } or { InputBlocked: true };

    /// <summary>The hub has promised that they are paid for here, and then there was somebody to greet.</summary>
    IEnumerator<Wait> LeadToGoalsAsync(Member member)
    {
        if (hasLedToGoals || !member.HasCompletedTutorial(Tutorials.Id.GoalsNudge) || member.HasCompletedTutorial(Tutorials.Id.Goals)
            || member.GetNumGoalsReadyToCollect("") == 0) yield break;
        yield return Wait.While(() => menu.InputBlocked || !menu.IsOwnersActiveMenu(), mayLast: true);
        yield return Wait.Seconds(SecondsOfTown);
        yield return Wait.While(() => Town != null && IsOnTheWay(), mayLast: true);
        yield return Wait.NextFrame;
        // Who has turned to another page by then needs no guide.
        if (Town == null) yield break;
        hasLedToGoals = true;
        yield return Wait.For(Press(Tutorials.StepId.GoalsNudge1, menu, menu.TabButtons[(int)TavernMenu.TavernTabType.Goals]!));
    }

    IEnumerator<Wait> TeachCitadelAsync()
    {
        yield return Wait.For(GoToTown(Tutorials.StepId.Citadel1));
        // Who has turned to another page by then has another chance.
        if (Town == null) yield break;
        yield return Wait.For(Press(Tutorials.StepId.Citadel1, menu, Town.CitadelButton.Button));
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        yield return Wait.Until(() => popups.CurrentMenu is CitadelReportMenu { InputBlocked: false }, mayLast: true);
        var report = (CitadelReportMenu)popups.CurrentMenu!;
        yield return Wait.For(Read(Tutorials.StepId.Citadel3, report, report.XPProgress.Object));
        yield return Wait.For(Read(Tutorials.StepId.Citadel4, report, report.SkillsDisplay[0].Object, Tutorials.Id.Citadel));
    }

    IEnumerator<Wait> TeachFollowersAsync(Member member)
    {
        yield return Wait.For(GoToTown(Tutorials.StepId.Followers2));
        // Who has turned to another page by then has another chance.
        if (Town == null) yield break;
        yield return Wait.For(Press(
            Tutorials.StepId.Followers3, menu, Town.Rounds.Find("Armorer")!, Town.GetTavernFollowerDisplay("Armorer")!.Object));

        yield return Wait.Until(() => Current is BuildingMenu { InputBlocked: false, ActivePanel: not null }, mayLast: true);
        var building = (BuildingMenu)Current!;
        // Who has gone back may have come to another door.
        if (building is not { ActiveFollowerType: "Armorer", ActivePanel: BuildingCrafterMulti { Scroller: var recipes } }) yield break;
        yield return Wait.For(Read(Tutorials.StepId.Followers4, building, recipes.Object));
        yield return Wait.For(Press(Tutorials.StepId.Followers5, building, building.PreviousButton));
        yield return Wait.While(() => building.Exists() && building.ActivePanel is not BuildingSeneschal, mayLast: true);
        if (!building.Exists()) yield break;

        if (CanGrow(building, member))
        {
            yield return Wait.For(Press(Tutorials.StepId.Followers6, building, building.ButtonUpgrade.Button!));
            yield return Wait.Until(() => Current is FollowerUpgradeMenu { InputBlocked: false } || IsFree(building), mayLast: true);
            // Who has gone back instead does not ask for the price.
            if (Current is FollowerUpgradeMenu growth) yield return Wait.For(
                Offer(Tutorials.StepId.Followers7, growth, growth.ButtonAction.Button!, growth.UpgradeCostList.Object));
            yield return Wait.Until(() => IsFree(building) && !IsCelebrating(building), mayLast: true);
        }
        if (building is not { IsDestroyed: false, ActivePanel: BuildingSeneschal seneschal }) yield break;
        yield return Wait.For(Read(Tutorials.StepId.Followers10, building, seneschal.Details.Object));
        if (building.SideQuestButton is { Button: { Interactable: true } talk })
        {
            yield return Wait.For(Press(Tutorials.StepId.Followers11, building, talk));
            yield return Wait.Until(
                () => Current is SideQuestMenu { InputBlocked: false, QuestPanel.IsSliding: false } || IsFree(building), mayLast: true);
        }
        if (Current is SideQuestMenu quests)
            yield return Wait.For(Read(Tutorials.StepId.Followers12, quests, quests.QuestPanel.Card));
        // The last words are about what one sees of the town, also of Aldra's sign.
        yield return Wait.For(menu.Owner!.BeginPopToMenu(menu));
        yield return Wait.Until(() => Current == menu && !menu.InputBlocked, mayLast: true);
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Followers13, Vector3.Zero, menu, hAlign: HorizontalAlignments.Center, vAlign: VerticalAlignments.Below,
            tutorialCompleteId: Tutorials.Id.Followers, mandatory: true));
        yield return Wait.For(LeadToGoalsAsync(member));
    }

    /// <summary>Who cannot pay for it is not made to.</summary>
    static bool CanGrow(BuildingMenu building, Member member) =>
        building.ButtonUpgrade.IsInteractable() && building.ActiveResource is { Level: 1 } seneschal
        && seneschal.CanUpgrade(member, member.GetDate());

    /// <summary>Nothing lies over it. Nobody waits for one that is closed.</summary>
    static bool IsFree(BuildingMenu building) => !building.Exists() || building.IsOwnersActiveMenu() && !building.InputBlocked;

    static bool IsCelebrating(BuildingMenu building) =>
        building.Exists() && building.Owner!.Object.GetComponentInChildren<CollectableUpgradeEffect>() != null;

    static IEnumerator<Wait> Press(Tutorials.StepId step, VyrnMenu menu, Selectable control, params SceneObject[] shown)
    {
        var (place, across, along) = FindRoom(menu, control.Rectangle!, RoomForArrow);
        return InteractTutorial(step, menu, [control], place, shown, across, along, mandatory: true);
    }

    /// <summary>Whoever would rather keep the price has read it, and goes back as ever.</summary>
    static IEnumerator<Wait> Offer(Tutorials.StepId step, VyrnMenu menu, Selectable control, SceneObject price)
    {
        var (place, across, along) = FindRoom(menu, control.Rectangle!, RoomForArrow);
        SceneObject[] shown = [control.Object, price];
        if (along == VerticalAlignments.Above)
        {
            // There stands the price.
            place = FindEdge(menu, (RectTransform)price.Transform, RectEdge.TopCenter);
            shown = [price, control.Object];
        }
        return HighlightTutorial(
            step, place, menu, shown, across, along, showArrow: true, tutorialDismissButtons: [control], mandatory: true);
    }

    static IEnumerator<Wait> Read(
        Tutorials.StepId step, VyrnMenu menu, SceneObject about, Tutorials.Id completed = Tutorials.Id.Invalid)
    {
        var (place, across, along) = FindRoom(menu, (RectTransform)about.Transform);
        return HighlightTutorial(
            step, place, menu, [about], across, along, enableInputBlocker: true, tutorialCompleteId: completed, mandatory: true);
    }

    /// <summary>Beside it, where the window is wider, or else above or below it.</summary>
    /// <param name="gap">For an arrow, which the text would hide.</param>
    static (Vector3 Place, HorizontalAlignments Across, VerticalAlignments Along) FindRoom(
        VyrnMenu menu, RectTransform thing, float gap = 0)
    {
        const float RoomForText = 640;
        var area = menu.Rectangle!.Rect;
        var left = FindEdge(menu, thing, RectEdge.CenterLeft) - new Vector3(gap, 0, 0);
        var right = FindEdge(menu, thing, RectEdge.CenterRight) + new Vector3(gap, 0, 0);
        if (left.X + right.X < 0 && area.Right - right.X >= RoomForText)
            return (right, HorizontalAlignments.Right, VerticalAlignments.Center);
        if (left.X + right.X >= 0 && left.X - area.X >= RoomForText) return (left, HorizontalAlignments.Left, VerticalAlignments.Center);
        return left.Y < 0 ? (FindEdge(menu, thing, RectEdge.TopCenter), HorizontalAlignments.Center, VerticalAlignments.Above)
            : (FindEdge(menu, thing, RectEdge.BottomCenter), HorizontalAlignments.Center, VerticalAlignments.Below);
    }

    static Vector3 FindEdge(VyrnMenu menu, RectTransform thing, RectEdge edge) =>
        menu.Rectangle!.TransformWorldPositionToLocalSpace(new Vector3(thing.GetWorldPositionFromRectTransform(edge), 0));
}
