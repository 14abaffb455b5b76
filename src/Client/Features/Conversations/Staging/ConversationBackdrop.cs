namespace Ostrevan.Client;

/// <summary>The place behind a conversation, and the camera that looks at it.</summary>
sealed class ConversationBackdrop(ConversationMenu menu, Template cameraTemplate)
{
    SceneObject? camera;

    /// <param name="environment">-1 for the usual one.</param>
    /// <param name="onReady">Called in any case: a conversation can be held without a place.</param>
    public void Load(int environment, bool skipsOpeningBlend, Action onReady)
    {
        if (environment < 0) environment = ConversationManager.Inst?.FindEnvironment() ?? StructureController.GetCurrentEnvironmentId();
        // A place that is on its way can't be asked for twice.
        MecUtility.DoActionWhenFalse(
            menu, MenuEnvironmentController.GetIsLoadingScene, () => MenuEnvironmentController.LoadScene(environment, scene =>
            {
                if (scene != null && menu.Exists()) Look(skipsOpeningBlend);
                onReady();
            }));
    }

    void Look(bool skipsOpeningBlend)
    {
        camera = cameraTemplate.Instantiate();
        if (GameManager.BaseCamera is not { } blender) return;
        ReferenceHandle.Get<VirtualCameraPriority>("CM_Conversations")?.SetAsHighestPriority(blender);
        if (skipsOpeningBlend) menu.DoWithBusyRef(CameraBlendUtility.SkipActiveCameraTransition(blender));
        MenuSystem.Get(MenuSystem.LayerType.Anchor)?.BroadcastControllerEvent(MenuMessages.HideCharacterPreview.Name);
    }

    public void Remove() => camera?.Destroy();
}
