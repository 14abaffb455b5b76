using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Leads the player on in the story: to the next talk, the next battle or the rewards of a part.</summary>
public static class StoryUtility
{
    const string FocusMenu = AssetAddressConstants.Menu_WorldMap_Focus, ConversationAddress = AssetAddressConstants.Menu_Converstaion;
    const float LongestWaitForMenus = 0.5f;

    /// <summary>Where the camera stands when a battle begins.</summary>
    static readonly Vector3 battleView = new(0, 1.1f, -5);

    static Engine Engine => Engine.Current;

    /// <summary>Shows on the map where the story goes on, and goes there.</summary>
    public static IEnumerator<Wait> BeginContinueStory(
        VyrnMenu owningMenu, QuestProgressResource? questProgress, int questId, int partIndex, float loadingScreenDuration,
        float delayBeforeZooming)
    {
        WorldMapZoomInFocusMenu? focus = null;
        var push = MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, FocusMenu,
            new WorldMapZoomInFocusMenu.InitData(
                questId, partIndex, fadeToBlackOnComplete: true, WorldMapController.GetQuestPartLocatorName(questId, partIndex)),
            menu => focus = menu as WorldMapZoomInFocusMenu);
        yield return Wait.Seconds(loadingScreenDuration);
        yield return Wait.For(push);
        Engine.Tasks.Start(WorldMapZoomToLocationAsync(owningMenu, questProgress, focus, questId, partIndex, delayBeforeZooming));
    }

    public static IEnumerator<Wait> WorldMapZoomToLocationAsync(
        VyrnMenu owningMenu, QuestProgressResource? questProgress, WorldMapZoomInFocusMenu? focusMenu, int questId, int partIndex,
        float delayBeforeZooming)
    {
        // The menu that the story begins from would stand before the map.
        var controls = owningMenu.RootCanvasGroup;
        var alpha = owningMenu.RootCanvasGroup?.Alpha ?? 1;
        if (focusMenu.Exists()) controls?.SetAlpha(0);
        try
        {
            yield return Wait.Seconds(delayBeforeZooming);
            AudioManager.PostEvent("BossAnnouncement_End");
            if (focusMenu.Exists()) yield return Wait.For(focusMenu.BeginFocusOnLocation(questId, partIndex));
            yield return Wait.For(WaitForNextStoryMenuAsync(owningMenu, questProgress));
        }
        finally
        {
            if (controls.Exists()) controls.SetAlpha(alpha);
        }
        if (focusMenu.Exists()) focusMenu.CloseMenu();
    }

    /// <summary>Ends when the menus have changed, or when it is clear that they won't.</summary>
    public static IEnumerator<Wait> WaitForNextStoryMenuAsync(VyrnMenu owningMenu, QuestProgressResource? questProgress)
    {
        ContinueStoryForced(owningMenu, questProgress);
        yield return Wait.NextFrame;
        MenuSystem? primary = MenuSystem.Get(MenuSystem.LayerType.Primary), own = owningMenu.Owner;
        for (var left = LongestWaitForMenus; left > 0 && !(IsMoving(primary) && IsMoving(own)); left -= Engine.Clock.Delta)
            yield return Wait.NextFrame;
        yield return Wait.While(() => IsMoving(primary) || IsMoving(own));

        static bool IsMoving(MenuSystem? menus) => menus.Exists() && menus.Transitioning;
    }

    public static void ContinueStoryForced(VyrnMenu owningMenu, QuestProgressResource? questProgress)
    {
        if (questProgress == null) return;
        questProgress.GetNextProgress(out var questId, out var flags);
        QuestData.GetProgressIndiciesFromFlags(flags, out var partIndex, out var stepIndex);
        if (questId == -1 || partIndex == -1) return;
        var part = DataManager<ChapterQuestData>.Get(questId)?.GetPart(partIndex);
        if (part?.CanCollectRewards(stepIndex - 1) == true)
        {
            if (owningMenu is IStoryMenu own) own.CollectRewards(questProgress, questId, partIndex);
            else Engine.Tasks.Start(StoryHandler.CollectRewardsAsync(questProgress.ResourceId, questId, partIndex));
            return;
        }
        var step = part?.Steps is { } steps && stepIndex < steps.Length ? steps[stepIndex] : -1;
        if (!BattleData.IsInBattleIdRange(step))
            Talk(
                step, StructureController.GetEnvironmentId(questProgress.QuestId, questProgress.ProgressFlags, conversationStep: -1),
                isFirst: stepIndex == 0, owningMenu is IStoryMenu own ? own.EndTalk : StoryHandler.EndTalk);
        else if (owningMenu.NetClient?.InParty == true) RefuseInParty();
        else BeginBattle(owningMenu, step);
    }

    /// <param name="onEnd">Gets what the server wants to know.</param>
    internal static TaskHandle Talk(
        int conversation, int environmentId, bool isFirst, Action<ConversationMenu.ConversationCompleteData> onEnd) =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, ConversationAddress, new ConversationMenu.InitData
        {
            Id = conversation, EnvironmentId = environmentId, SkipOpeningCameraBlend = isFirst, OnEnd = (_, data) => onEnd(data),
        });

    internal static void RefuseInParty()
    {
        RoomController.ExplainParty();
        ConversationMenu.CloseCurrent();
    }

    internal static void BeginBattle(VyrnMenu owningMenu, int battle)
    {
        owningMenu.SendMenuControllerEvent(AnchorRoomController.EventMessage.GetStartQuestBattleEventName(battle));
        if (ReferenceHandle.Get<Camera>("BaseCamera") is { } camera)
            MenuEnvironmentController.BeginCameraTransition(Quaternion.Identity, battleView, camera.FieldOfView);
    }

    // What kind of step comes.

    /// <param name="offset">Steps further on within the part.</param>
    public static StructureController.QuestStepType GetCurrentQuestStepType(QuestProgressResource? questProgress, int offset = 0) =>
        questProgress == null
            ? StructureController.QuestStepType.Prologue : GetStepType(questProgress.QuestId, questProgress.ProgressFlags, offset);

    /// <inheritdoc cref="GetCurrentQuestStepType"/>
    public static StructureController.QuestStepType GetNextQuestStepType(QuestProgressResource? questProgress, int offset = 0)
    {
        if (questProgress == null) return StructureController.QuestStepType.Prologue;
        questProgress.GetNextProgress(out var questId, out var flags);
        return GetStepType(questId, flags, offset);
    }

    static StructureController.QuestStepType GetStepType(int questId, int flags, int offset)
    {
        QuestData.GetProgressIndiciesFromFlags(flags, out var part, out var step);
        if (questId == -1 || part == -1) return StructureController.QuestStepType.Battle;
        var steps = DataManager<ChapterQuestData>.Get(questId)?.GetPart(part)?.Steps ?? [];
        step += offset;
        if (step >= steps.Length) return StructureController.QuestStepType.Reward;
        if (BattleData.IsInBattleIdRange(steps[step])) return StructureController.QuestStepType.Battle;
        return step + 1 < steps.Length
            ? StructureController.QuestStepType.Conversation : StructureController.QuestStepType.LastConversation;
    }
}
