using System.Numerics;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

/// <summary>What the citadel teaches those who are new to it: who lives there, and what can be had from them.</summary>
sealed class TavernLessons(TavernMenu menu)
{
    TaskHandle lesson;

    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
    TavernTabPanelFollowers? Town => menu.ActivePanel as TavernTabPanelFollowers;

    public void TryBegin()
    {
        if (TutorialActive || menu.Owner is not { LoadingNewMenu: false } owner) return;
        if (owner.GetCurrentRoomController() is not { ShouldDayReset: false } || menu.NetMember is not { } member) return;
        if (!member.HasCompletedTutorial(Tutorials.Id.Followers) && member.FindFollower("Armorer") != null)
            lesson = Engine.Current.Tasks.StartSingle(TeachFollowersAsync(member), lesson, SingleRule.Keep, under: menu.Object);
    }

    IEnumerator<Wait> TeachFollowersAsync(Member member)
    {
        yield return Wait.While(() => menu.InputBlocked || menu.Owner!.Transitioning);
        if (Town == null)
            yield return Wait.For(Press(Tutorials.StepId.Followers2, menu, menu.TabButtons[(int)TavernMenu.TavernTabType.Followers]!));
        yield return Wait.While(() => Town?.Rounds.Find("Armorer") is not { Object.ActiveInHierarchy: true }, mayLast: true);
        yield return Wait.For(Press(
            Tutorials.StepId.Followers3, menu, Town!.Rounds.Find("Armorer")!, Town.GetTavernFollowerDisplay("Armorer")!.Object));

        yield return Wait.Until(() => Current is BuildingMenu { InputBlocked: false, ActivePanel: not null }, mayLast: true);
        var building = (BuildingMenu)Current!;
        if (building.ActivePanel is not BuildingCrafterMulti { Scroller: var recipes }) yield break;
        yield return Wait.For(Read(Tutorials.StepId.Followers4, building, recipes.Object));
        yield return Wait.For(Press(Tutorials.StepId.Followers5, building, building.PreviousButton));
        yield return Wait.While(() => building.Exists() && building.ActivePanel is not BuildingSeneschal, mayLast: true);
        if (!building.Exists()) yield break;

        if (CanGrow(building, member))
        {
            yield return Wait.For(Press(Tutorials.StepId.Followers6, building, building.ButtonUpgrade.Button!));
            yield return Wait.NextFrame;
            yield return Wait.Until(() => !building.Exists() || building.IsOwnersActiveMenu(), mayLast: true);
        }
        if (building is not { IsDestroyed: false, ActivePanel: BuildingSeneschal seneschal }) yield break;
        yield return Wait.For(Read(Tutorials.StepId.Followers10, building, seneschal.Details.Object));
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Followers13, Vector3.Zero, building, hAlign: HorizontalAlignments.Center, vAlign: VerticalAlignments.Center,
            tutorialCompleteId: Tutorials.Id.Followers, mandatory: true));
    }

    /// <summary>Who cannot pay for it is not made to.</summary>
    static bool CanGrow(BuildingMenu building, Member member) =>
        building.ButtonUpgrade.IsInteractable() && building.ActiveResource is { Level: 1 } seneschal
        && seneschal.CanUpgrade(member, member.GetDate());

    static IEnumerator<Wait> Press(Tutorials.StepId step, VyrnMenu menu, Selectable control, params SceneObject[] shown) =>
        InteractTutorial(step, menu, [control], PlaceOf(menu, control.Rectangle!), shown, mandatory: true);

    static IEnumerator<Wait> Read(Tutorials.StepId step, VyrnMenu menu, SceneObject about) => HighlightTutorial(
        step, PlaceOf(menu, (RectTransform)about.Transform), menu, [about], enableInputBlocker: true, mandatory: true);

    static Vector3 PlaceOf(VyrnMenu menu, RectTransform thing) => menu.Rectangle!.TransformWorldPositionToLocalSpace(thing.Position);
}
