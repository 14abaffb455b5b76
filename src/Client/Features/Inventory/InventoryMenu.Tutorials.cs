using System.Numerics;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

// What players are told when they come here: at most one thing at a time.
public partial class InventoryMenu
{
    TaskHandle activeTutorialHandle;

    protected bool CanTeach => !activeTutorialHandle.IsRunning && !TutorialActive && Owner is { LoadingNewMenu: false };

    public virtual void RunTutorialOnPushComplete()
    {
        if (!CanTeach || NetMember is not { } member || member.GetActiveHero() is not { } hero) return;
        if (!member.HasCompletedTutorial(Tutorials.Id.Inventory) && RunFirstVisit(member, hero)) return;
        if (!member.HasCompletedTutorial(Tutorials.Id.NewSpellSlot)
            && GameVariables.Inst.IsSpellSlotUnlockedAtLevel(hero.Level, out var slot)
            // Spells are also learned where they are won.
            && hero.ActiveLoadout?.GetSpellAtEquipSlotIndex(slot) == 0)
            activeTutorialHandle = Engine.Tasks.Start(RunNewSpellSlotTutorial(slot), under: Object);
        else if (!member.HasCompletedTutorial(Tutorials.Id.GearSets)
            && member.GetHighestHeroLevel(false) >= GameVariables.Inst.Tutorial.GearSetTutorialLevel
            && LoadoutDisplay.SetScroller is { } sets && LoadoutDisplay.GetNumberOfCells(sets) > 0)
            Engine.Tasks.Start(RunGearSetTutorial(sets), under: Object);
    }

    /// <summary>Whoever has put on armour or improved a spell has found the way already.</summary>
    /// <returns>Whether there is something to read.</returns>
    bool RunFirstVisit(Member member, HeroResource hero)
    {
        if (member.HasCompletedTutorial(Tutorials.Id.EquipArmor) || member.HasCompletedTutorial(Tutorials.Id.LevelSpell))
        {
            Send(MenuMessages.CompleteTutorial, Tutorials.Id.Inventory);
            return false;
        }
        var pages = AssetAddressUtility.HowToPlayMenu(Tutorials.Id.Inventory);
        if (hero.StoryQuestProgress is not { QuestId: StoryQuestDataManager.FirstChapterId } story
            || story.PartIndex == 0 && !story.IsCurrentPartComplete())
            return false;
        MenuSystem.Get(MenuSystem.LayerType.Utility)!.TryGetMenu<SystemBarMenuFull>(out var bar);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, pages, new HowToPagedMenu.InitData(Tutorials.Id.Inventory)
        {
            CloseEffectTargetTransform = bar?.Pause.Rectangle,
        });
        return true;
    }

    public IEnumerator<Wait> RunNewSpellSlotTutorial(int spellEquipSlot)
    {
        yield return Wait.For(GuideToDisplayMode(Tutorials.StepId.NewSpellSlot2, DisplayModeType.Spell, mandatory: false));
        if (DisplayMode != DisplayModeType.Spell) yield break;
        var cell = GetSpellLoadoutButton(spellEquipSlot)
            ?? throw new InvalidOperationException($"No Spell button for equip slot {spellEquipSlot} on the inventory spells tab?!");
        SetUpgradeTarget(cell, isOn: false);
        var place = PlaceOf(cell.Transform);
        // Towards the middle there is room for the words.
        var (side, aside) = place.X > 0 ? (HorizontalAlignments.Left, -cell.Rectangle!.Width)
            : (HorizontalAlignments.Right, cell.Rectangle!.Width);
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.NewSpellSlot3, place with { X = place.X + aside }, this, [cell.Object], side, VerticalAlignments.Center,
            tutorialDismissButtons: [cell.CollectableButton!.Selectable!], tutorialCompleteId: Tutorials.Id.NewSpellSlot, mandatory: true));
        SetUpgradeTarget(cell, isOn: true);
    }

    /// <summary>Ends when the menu shows that kind, or the player does not want to see it.</summary>
    public IEnumerator<Wait> GuideToDisplayMode(Tutorials.StepId tutorialStepId, DisplayModeType displayModeType, bool mandatory)
    {
        if (DisplayMode == displayModeType) yield break;
        var toggle = LoadoutDisplay.GetModeToggle(displayModeType);
        // The toggles stand at the top of the screen.
        var place = PlaceOf(toggle.Transform) - new Vector3(0, toggle.Rectangle!.Height, 0);
        yield return Wait.For(InteractTutorial(
            tutorialStepId, this, [toggle], place, hAlign: HorizontalAlignments.Center,
            vAlign: VerticalAlignments.Below, mandatory: mandatory));
        yield return Wait.While(() => IsSwapping);
    }

    /// <summary>Every set that is seen ends the lesson when it is pressed.</summary>
    IEnumerator<Wait> RunGearSetTutorial(ListView sets)
    {
        yield return Wait.While(() => sets.ActiveCells.Count == 0);
        var buttons = sets.ActiveCells.Select(cell => ((GearSetBonusDisplay)cell).Selectable!).ToArray();
        var first = buttons[0].Rectangle!.GetWorldArea();
        var place = Rectangle!.TransformWorldPositionToLocalSpace(new Vector3(first.Center.X, first.Top, 0));
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.GearSets1, place, this, [LoadoutDisplay.SetScrollGroup ?? sets], HorizontalAlignments.Center,
            VerticalAlignments.Above, showArrow: true, tutorialDismissButtons: buttons, tutorialCompleteId: Tutorials.Id.GearSets,
            overrideArrowPosition: place));
    }

    protected Vector3 PlaceOf(Transform thing) => Rectangle!.TransformWorldPositionToLocalSpace(thing.Position);

    /// <summary>A press on the slot must not lead to improving what it holds.</summary>
    protected static void SetUpgradeTarget(LoadoutCollectableCellView cell, bool isOn)
    {
        if (cell.InstantUpgradeRaycastTarget is { } target) target.RaycastTarget = isOn;
    }
}
