using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Opens a chest before the player's eyes, and then shows what was in it.</summary>
public partial class OpenChestMenu : VyrnMenu
{
    const string RewardList = AssetAddressConstants.Menu_RewardsDisplay, ListBackground = AssetAddressConstants.ChestPreviewBackground;
    /// <summary>A computer without a graphics card paints the empty stage over as many.</summary>
    const int FramesToPaint = 20;
    const float RumbleIntensity = 0.5f, RumbleSeconds = 0.2f, NoLength = 1e-5f;

    static readonly Vector3 stagePlace = new(0, 0, -10);

    OpenChestData data = null!;
    TaskHandle loadHandle, openHandle, showHandle;
    RewardChest chestObject = null!;
    SceneObject? chestPreviewArea;
    Camera? defaultChestCamera;
    CameraPicture? view;
    Transform? defaultBackground;

    /// <summary>Shows what the camera of the chest sees.</summary>
    public required RawImage Stage { get; init; }

    /// <summary>Of the sound that ends when the opening is skipped; 0 for none.</summary>
    public uint OpenChestAudioId { get; set; }
    public bool AnimationComplete { get; private set; }
    public bool RewardsShown { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        data = menuData as OpenChestData ?? throw new ArgumentException("Invalid menu data passed into Open Chest Menu!");
        loadHandle = Engine.Tasks.StartSingle(LoadDataAsync(), loadHandle, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> LoadDataAsync()
    {
        Template? chest = null, stage = null;
        ClientAssetManager.Inst.BeginLoadPrefab(data.ChestPrefabAddress, template => chest = template, this);
        ClientAssetManager.Inst.BeginLoadPrefab(AssetAddressConstants.ChestPreview, template => stage = template, this);
        yield return Wait.While(() => chest == null || stage == null);

        chestPreviewArea = stage!.Instantiate(StructureController.Inst?.Transform);
        chestPreviewArea.Transform.Position = stagePlace;
        chestPreviewArea.Transform.Rotation = Quaternion.Identity;
        defaultChestCamera = ReferenceHandle.Get<Camera>("ChestPreviewCamera");
        defaultBackground = ReferenceHandle.Get("ChestPreviewBackdrop")?.Transform;
        chestObject = Place(chest!, chestPreviewArea);
        RewardAudio.InitCache(data.ChestPrefabAddress, data.ChestRarityIndex, data.ChestRewards.Count);
        OnDataLoaded();
    }

    RewardChest Place(Template template, SceneObject area)
    {
        var chest = template.Build();
        chest.SetActive(false);
        chest.SetLayerDown(area.Layer);
        chest.Transform.SetParent(area.Transform, keepWorldPlacement: false);
        return chest.GetComponent<RewardChest>()
            ?? throw new InvalidOperationException($"No reward chest component on the reward chest prefab at {data.ChestPrefabAddress}?!");
    }

    public override void OnPush()
    {
        openHandle = Engine.Tasks.StartSingle(OpenAsync(), openHandle, SingleRule.Keep, under: Object);
        base.OnPush();
    }

    IEnumerator<Wait> OpenAsync()
    {
        AnimationComplete = false;
        if (defaultChestCamera is { } camera) LookThrough(camera);
        // Nobody would see the chest fall before.
        for (var frame = 0; frame < FramesToPaint; frame++) yield return Wait.NextFrame;
        chestObject.Object.SetActive(true);
        if (chestObject.OwnCamera is { } own)
        {
            LookThrough(own);
            defaultChestCamera?.Object.SetActive(false);
            PlaceBackdrop(own);
        }
        RewardAudio.OpenCache();
        yield return Wait.For(chestObject.BeginWaitForAnimationToFinish());
        ControllerManager.Inst?.VibrateController(RumbleIntensity, RumbleSeconds);
        BeginShowRewards();
        AnimationComplete = true;
    }

    void LookThrough(Camera camera)
    {
        if (view == null) view = Stage.Object.AddComponent(new CameraPicture { Camera = camera });
        else view.Camera = camera;
    }

    /// <summary>It goes where this camera sees it behind the chest.</summary>
    void PlaceBackdrop(Camera own)
    {
        if (defaultBackground is not { } backdrop) return;
        var eye = own.Transform.Position;
        var ahead = own.Transform.Forward;
        var direction = ahead.Length() > NoLength ? Vector3.Normalize(ahead) : Vector3.Zero;
        backdrop.Position = eye + direction * (Vector3.Distance(eye, chestObject.Transform.Position) + backdrop.LocalPosition.Length());
        backdrop.Rotation = own.Transform.Rotation;
    }

    public void ButtonSkip()
    {
        if (!openHandle.IsRunning) return;
        openHandle.Kill();
        if (OpenChestAudioId != 0) AudioManager.StopPlayingID(OpenChestAudioId);
        BeginShowRewards();
    }

    public void BeginShowRewards() => showHandle = Engine.Tasks.StartSingle(ShowRewardsAsync(), showHandle, SingleRule.Keep, under: Object);

    IEnumerator<Wait> ShowRewardsAsync()
    {
        var list = new RewardListData(data.ChestRewards)
        {
            OpenRarityColor = chestObject.Rarity, BackgroundImageAddress = ListBackground,
            OnCloseOverride = data.OnRewardListCloseOverride, RunTutorial = data.RewardListTutorial,
            OnPushAudioEvent = data.IsFromRewardsList ? "" : "Play_OpenLoot",
        };
        yield return Wait.For(Owner!.BeginPushChildMenu(RewardList, list, _ => RewardsShown = true));
        CloseMenu();
    }

    /// <summary>Not before there is something to see instead.</summary>
    public override void CloseMenu()
    {
        if (RewardsShown) base.CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? eventData)
    {
        switch (message)
        {
            case ControllerEvent_Back or ControllerEvent_Okay:
            case ControllerEvent_ButtonDown when eventData is InputActionEvent { Action: InputAction.WestButton }:
                ButtonSkip();
                return true;
            case MenuEvent_OnPushComplete:
                if (ReferenceHandle.Get<Camera>("BaseCamera") is { } camera) camera.Enabled = false;
                return true;
            default:
                return base.OnControllerEvent(message, eventData);
        }
    }

    public override void OnPop()
    {
        chestPreviewArea?.Destroy();
        chestPreviewArea = null;
        // Otherwise the list of what was in it does so when it closes.
        if (!RewardsShown && ReferenceHandle.Get<Camera>("BaseCamera") is { } camera) camera.Enabled = !WorldMapController.IsShown;
        base.OnPop();
    }

    protected override void OnEnabled()
    {
        if (RewardsShown) chestPreviewArea?.SetActive(true);
    }

    protected override void OnDisabled() => chestPreviewArea?.SetActive(false);
}
