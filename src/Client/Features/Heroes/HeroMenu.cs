namespace Ostrevan.Client;

/// <summary>A screen of the hero room, behind which one character stands on the table.</summary>
public abstract class HeroMenu : VyrnMenu
{
    const float LoadingFade = 0.25f, ChangingFade = 0.2f;

    TaskHandle changeState, characterLoad;
    /// <summary>Whom the stage shows or is about to show; none while the menu has not asked for anybody.</summary>
    (long Id, int Skin)? shown;

    protected HeroMenu()
    {
        MenuRoomRequest = (int)RoomType.Hero;
        // Another hero is what players come here for; nothing of it could go on with the old one.
        CanSwapHero = false;
    }

    /// <summary>As long as it lasts, hero screens are only passed through, behind a loading screen.</summary>
    public static bool SkipCharacterLoad { get; set; }

    public required IntroStage Stage { get; init; }
    public CharacterPreviewDisplay HeroPortrait => Stage.HeroPortrait;
    /// <summary>All that stands beside the character.</summary>
    public required CanvasGroupController DetailsGroup { get; init; }
    public required MenuTransition ShowDetailsWhenAnimationCompleteTransition { get; init; }
    public required Button MainButton { get; init; }
    /// <summary>How much of their entrance first heroes have to themselves.</summary>
    public float NormalisedIntroAnimatorStateTimeToShowHeroDetails { get; init; } = 0.4f;
    public bool MenuLoaded { get; private set; }

    public override bool InputBlocked => base.InputBlocked || !MenuLoaded;

    /// <summary>The character that is shown; 0 for none.</summary>
    public abstract int DetailsCharacterId { get; }

    /// <summary>The look that it is shown in; -1 for the one that everybody has.</summary>
    protected virtual int ShownSkinId => -1;

    /// <summary>What it holds; none for what it was made with.</summary>
    protected virtual ItemDataProgress? ShownWeapon => null;

    /// <summary>Tells one figure from another that looks the same.</summary>
    protected virtual long ShownId => DetailsCharacterId;

    /// <summary>Nobody waits for a figure that has not come.</summary>
    bool IsMakingEntrance => HeroPortrait.CharacterAnimator.Exists()
        && HeroPortrait.CurrentAnimatorStateNormalisedTime < NormalisedIntroAnimatorStateTimeToShowHeroDetails;

    public bool HasLoadedCharacterPreview() => !characterLoad.IsRunning;

    public override void LoadData(MenuData? menuData)
    {
        DetailsGroup.Deactivate();
        DetailsGroup.SetAlpha(0);
        HeroPortrait.BeginInit(HoldInput().Dispose);
        MenuEnvironmentController.RegisterOnCurrentLoadedSceneActivatedEvent(PlaceHero);
        MecUtility.DoActionWhenFalse(this, GetIsBusy, OnDataLoaded);
    }

    public override void OnPush()
    {
        LoadMenu();
        base.OnPush();
    }

    /// <summary>Whoever comes back finds the stage dark.</summary>
    public override void OnEnter()
    {
        AudioManager.SetGameState("Menu");
        if (!changeState.IsRunning) LoadMenu();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        Stage.FullScreenFadeController.BeginFadeInByRate(LoadingFade);
        changeState.Kill();
        characterLoad.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void OnPop()
    {
        HeroPortrait.SetCharacterActive(false);
        base.OnPop();
    }

    protected override void OnEnabled() => HeroPortrait.SetActive(true);
    protected override void OnDisabled() => HeroPortrait.SetActive(false);

    protected override void OnDestroyed()
    {
        MenuEnvironmentController.UnregisterOnCurrentLoadedSceneActivatedEvent(PlaceHero);
        base.OnDestroyed();
    }

    /// <summary>A closer look at who is shown.</summary>
    public virtual void ButtonShowHeroPreview() =>
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview,
            new CharacterPreviewMenu.InitData(DetailsCharacterId, ShownSkinId) { Weapon = ShownWeapon });

    /// <summary>The character has come, and is not seen yet.</summary>
    protected virtual void OnCharacterLoaded(SceneObject model)
    {
    }

    /// <summary>Also right after another one has been asked for.</summary>
    protected void LoadCharacterPreview()
    {
        shown = (ShownId, ShownSkinId);
        characterLoad = Engine.Tasks.StartSingle(LoadCharacterPreviewAsync(), characterLoad, under: Object);
    }

    /// <summary>Shows the character when another one is to be seen.</summary>
    protected void RefreshCharacterPreview()
    {
        if (shown != null && shown != (ShownId, ShownSkinId)) LoadCharacterPreview();
    }

    /// <summary>Lights the stage, with the character on it, and then shows the rest.</summary>
    internal void LoadMenu() => changeState = Engine.Tasks.StartSingle(LoadMenuAsync(), changeState, under: Object);

    IEnumerator<Wait> LoadMenuAsync()
    {
        MenuLoaded = false;
        shown = null;
        Stage.FullScreenFadeController.BeginFadeInByRate(LoadingFade);
        yield return Wait.NextFrame;
        if (!SkipCharacterLoad)
        {
            yield return Wait.For(LookAtStageAsync());
            MenuEnvironmentController.LoadScene(IntroScene.Name, onComplete: null, autoFadeInOnLoaded: true, audioEnvironmentId: -1);
            LoadCharacterPreview();
            yield return Wait.Until(HasLoadedCharacterPreview);
        }
        if (NetMember?.Heroes.Count == 0)
            yield return Wait.While(() => IsMakingEntrance);
        DetailsGroup.Activate();
        yield return Wait.For(ShowDetailsWhenAnimationCompleteTransition.BeginTransition());
        MenuLoaded = true;
    }

    /// <summary>The camera is there before the place, which else would be painted twice.</summary>
    IEnumerator<Wait> LookAtStageAsync()
    {
        HeroPortrait.EnableCameraMovement(true);
        yield return Wait.NextFrame;
        yield return Wait.For(CameraBlendUtility.SkipActiveCameraTransition(GameManager.BaseCamera, longestWait: 0));
    }

    IEnumerator<Wait> LoadCharacterPreviewAsync()
    {
        var model = CharacterPreviewDisplay.AddressOf(DataManager<CharacterData>.Get(DetailsCharacterId), ShownSkinId);
        yield return Wait.For(PrepareAsync(model));
        yield return Wait.For(Stage.FullScreenFadeController.BeginFadeInByRate(ChangingFade));
        yield return Wait.For(HeroPortrait.BeginLoadCharacterPreview(Stage.HeroPreviewController, DetailsCharacterId, model));
        if (HeroPortrait.CharacterInstance is { } figure) OnCharacterLoaded(figure);
        yield return Wait.While(() => Engine.Sculptor.IsBusy, mayLast: true);
        HeroPortrait.EnableCameraMovement(true);
        Stage.FullScreenFadeController.BeginFadeOutByRate(ChangingFade);
    }

    /// <summary>The parts of a layout on top of the world.</summary>
    private protected SceneObject Build(HeroMenuLayout layout)
    {
        ControllerIcon.Mark(MainButton.Object, ControllerIconMapper.ControllerButton.Start);
        var panels = new SceneObject("Panels", new RectTransform().Stretch())
        {
            DetailsGroup, DetailsGroup.CanvasGroup!, ShowDetailsWhenAnimationCompleteTransition, layout.List, layout.Details,
        };
        return Kit.Menu(this, Stage.FullScreenFadeController.Object, layout.Figure, panels, new SceneObject("Layout") { layout });
    }

    /// <summary>Whoever stands on the table stays there until the place and the next one have their shape.</summary>
    IEnumerator<Wait> PrepareAsync(string model)
    {
        var isThere = false;
        ClientAssetManager.Inst.BeginLoadPrefab(model, _ => isThere = true, this);
        yield return Wait.While(() => !isThere || MenuEnvironmentController.GetIsLoadingScene() || Engine.Sculptor.IsBusy, mayLast: true);
    }

    /// <summary>The place comes after the menu.</summary>
    void PlaceHero(string? scene) =>
        HeroPortrait.SetCharaterLocation(ReferenceHandle.Get(ClientConstants.LocatorUi_HeroPreview)?.Transform);
}
