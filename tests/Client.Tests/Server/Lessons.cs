using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A player who does what lessons ask for.</summary>
static class Lessons
{
    /// <summary>For an account that has had all others.</summary>
    public static IEnumerable<ResourceChange> AllBut(params Tutorials.Id[] left) =>
        Enumerable.Range(0, (int)Tutorials.Id.Count).Except(left.Cast<int>())
            .Select(static lesson => new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, lesson));

    /// <summary>False when there is none.</summary>
    public static bool Follow()
    {
        if (!TutorialMenu.TutorialActive) return false;
        if (IsServerThinking) return true;
        if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is not TutorialMenu { InputBlocked: false,
            CloseMenuCalled: false } lesson) return true;
        if (lesson.InteractionButtons is [Button button, ..]) button.Click();
        else if (lesson.InteractionButtons is [Toggle toggle, ..]) toggle.OnSubmit();
        else lesson.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
        return true;
    }

    /// <summary>Nobody can press anything then.</summary>
    static bool IsServerThinking => StructureController.Inst!.BlockInputCount > 0;

    /// <summary>From the results of a battle over the chest and its contents to whatever comes then.</summary>
    public static void PassRewards(VyrnMenu? menu)
    {
        if (Follow() || IsServerThinking) return;
        if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is HowToPagedMenu pages) pages.ButtonContinue();
        else if (menu is ChestActionSingleMenu { InputBlocked: false, Actions.OpenChestKeyButton.Button: { } key } && key.IsCallToAction())
            key.Click();
        else if (menu is RewardListGameResultMenu or RewardListMenu or RewardListStoryRewards or ChestActionSingleMenu or OpenChestMenu
            or DefeatMenu) menu.SendBackButtonEvent();
    }
}
