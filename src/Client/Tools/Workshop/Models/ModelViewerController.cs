using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows every character in every place, closely and as players see it, with all weapons, looks, moves, spells and lights.
/// </summary>
public sealed partial class ModelViewerController : VyrnMenu, IBoardLocatorEffect
{
    const float TurnSpeed = 72, UsualZoom = 0.33f, FarthestBoss = 30, UsualHeight = 3;
    /// <summary>How far the eye goes round the place, in degrees.</summary>
    const float Round = 140;
    /// <summary>An upright window shows the model in its upper half.</summary>
    const float WideDistance = 1.4f, UprightDistance = 3;
    const float CoverRate = 0.2f, UncoverRate = 0.3f, FadedList = 0.5f;
    const int Nobody = -1, InFront = 1000, Behind = -1, BeforeAll = 2000;

    /// <summary>Files with these endings are no figures, but what figures do.</summary>
    static readonly string[] parts = ["Moves", "Talk"];

    /// <summary>From where it is seen: in menus and battles as by players, and in poses as by whoever sculpts it.</summary>
    static readonly string[] views = ["Closely", "In menus", "In battle", "In poses"];

    readonly VirtualCamera view = new()
    {
        Priority = InFront, Lens = new Lens(26), Body = new FollowBody { TurnsWithTarget = true }, Aim = new CameraAim { ScreenY = 0.5f },
    };
    readonly Transform target = new() { LocalPosition = new Vector3(0, 1.5f, 0) };
    readonly ImpulseSource cameraShake = new();
    readonly ScenePreviewTool poses = new() { PreviewCamera = new VirtualCamera { Priority = BeforeAll, Enabled = false } };
    readonly CameraPoses keptPoses = new();
    CharacterModelViewerData shown = null!;
    ModelViewerLists lists = null!;
    CharacterData[] characters = [];
    SceneObject? home;
    SceneLoad? place;
    BattleStage? stage;
    SceneObject? sheet;
    TaskHandle showing;
    int group, viewIndex;
    float height = UsualHeight;

    public required Dropdown CharacterSelection { get; init; }
    public required Dropdown EnvironmentSelection { get; init; }
    public required Dropdown ViewSelection { get; init; }
    public required Dropdown GroupSelection { get; init; }
    public required ScrollView PreviewList { get; init; }
    public required CanvasGroupController ScrollerGroup { get; init; }
    public required Slider CameraRotation { get; init; }
    public required Slider CameraZoom { get; init; }
    public required Toggle AutoRotate { get; init; }
    public required Toggle MirrorToggle { get; init; }
    /// <summary>Lies over all but the controls while something is on its way.</summary>
    public required CanvasGroupController Blocker { get; init; }
    /// <summary>Where the gems would be.</summary>
    public required RectTransform GemBoardPreview { get; init; }
    public required SidePanel Controls { get; init; }

    /// <summary>Something is on its way, or the character casts.</summary>
    public bool IsBusy => showing.IsRunning || shown.IsBusy;

    public override void LoadData(MenuData? menuData)
    {
        base.LoadData(menuData);
        GameManager.IsInPlayground = true;
        ErrorLine.Show();
        shown = new CharacterModelViewerData
        {
            Board = this, CameraShake = cameraShake, OnVibrateController = VibrateControllerWithPosition,
        };
        home = new SceneObject("Model viewer")
        {
            cameraShake, poses, new SceneObject("Model") { shown }, new SceneObject("Target", target), new SceneObject("View") { view },
            new SceneObject("Pose") { poses.PreviewCamera }, new FlyingEye(poses.PreviewCamera),
        }.Awaken();
        (view.Follow, view.LookAt) = (target, target);
        lists = new ModelViewerLists(shown, ShowRows, BeginShow, () =>
            place?.Scene?.Roots.SelectMany(root => root.GetComponentsInChildren<Light>(includeInactive: true)) ?? [], FindPoses);
        characters = FindCharacters();
        CharacterSelection.SetOptions(characters.Select(character => $"{KindOf(character)}: {character.FileBase}"));
        Blocker.SetAlpha(1);
        SetEnvironmentIndex(1);
        SetToModelIndex(0);
    }

    public override void CloseMenu() => Playground.LoadScene.GoToPlaygroundMenu();

    /// <summary>Those who fight, and all others who have a figure.</summary>
    static CharacterData[] FindCharacters()
    {
        var fighters = DataManager<CharacterData>.Inst!.AllData!.Where(static character =>
            ClientAssetManager.Inst.DoesAssetExist<Template>(AssetAddressUtility.CharacterPrefab(character.FileBase))).ToArray();
        var others = from file in Engine.Content.List("Figures", ".json")
                     let name = Path.GetFileNameWithoutExtension(file)
                     where !parts.Any(part => name.EndsWith(part, StringComparison.Ordinal))
                     // Heroes are told apart by more than their figures are, and looks have a number.
                     let figure = name.TrimEnd([.. "0123456789"])
                     where !Array.Exists(fighters, fighter => fighter.FileBase!.StartsWith(figure, StringComparison.Ordinal))
                     select new CharacterData { Id = Nobody, FileBase = name };
        return [.. fighters, .. others];
    }

    static string KindOf(CharacterData character) =>
        character.Id == Nobody ? "Figure" : CharacterData.IsInPlayerCharacterIdRange(character.Id) ? "Player" : "Enemy";

    // What is shown.

    public void SetToModelIndex(int index)
    {
        shown.SetCharacter(characters[index]);
        MirrorToggle.Object.SetActive(shown.IsHero);
        MirrorToggle.SetWithoutNotify(shown.Mirrored);
        BeginShow();
    }

    public void ToggleMirrored(bool isMirrored)
    {
        shown.SetMirrored(isMirrored);
        BeginShow();
    }

    public void SetEnvironmentIndex(int index)
    {
        if (place?.Scene is { } old) Engine.Scenes.Unload(old);
        place = Engine.Scenes.Load(AssetAddressUtility.EnvironmentScene(index), SceneLoadMode.Add);
        EnvironmentSelection.SetWithoutNotify(index);
        BeginShow();
    }

    public void SetViewIndex(int index)
    {
        viewIndex = index;
        BeginShow();
    }

    void BeginShow() => showing = Engine.Tasks.StartSingle(ShowAsync(), showing, under: Object);

    IEnumerator<Wait> ShowAsync()
    {
        Blocker.EnableRaycasts();
        ScrollerGroup.Deactivate();
        yield return Wait.For(Blocker.BeginFadeInByRate(CoverRate));
        var before = shown.Figure;
        shown.Build();
        yield return Wait.While(() => shown.IsLoading || place is { IsDone: false } || Engine.Sculptor.IsBusy, mayLast: true);
        if (before != shown.Figure)
        {
            lists.ForgetStatusEffects();
            LookAtMiddle();
            SetCameraZoom(UsualZoom);
        }
        ShowRows();
        ArrangeView();
        yield return Wait.For(GameManager.SkipActiveBaseCameraTransition(maxWaitTimeForBlending: 0.1f));
        Blocker.DisableRaycasts();
        Blocker.BeginFadeOutByRate(UncoverRate);
    }

    void LookAtMiddle()
    {
        if (shown.Figure is not { } figure) return;
        var box = figure.Object.GetComponentsInChildren<MeshRenderer>()
            .Aggregate(Bounds.None, static (all, mesh) => all.Including(mesh.Bounds));
        if (box.IsNone) return;
        height = MathF.Max(UsualHeight, MathF.Max(box.Size.X, box.Size.Y));
        target.LocalPosition = new Vector3(0, box.Center.Y, 0);
    }

    void ArrangeView()
    {
        poses.PreviewCamera.Enabled = false;
        shown.Transform.SetParent(home!.Transform, keepWorldPlacement: false);
        if (stage.Exists()) stage.Object.Destroy();
        sheet?.Destroy();
        stage = null;
        sheet = null;
        view.Priority = views[viewIndex] == "Closely" ? InFront : Behind;
        Controls.SetSide(isLeft: IsInBattle && !shown.IsHero);
        if (IsInBattle)
        {
            stage = BattleStage.Build(GemBoardPreview);
            stage.Object.Awaken();
            stage.IsEpic = shown.Character.IsEpic();
            stage.WidthOfHuge = shown.Figure?.Object.GetComponent<CharacterModelData>()?.CharacterWidth ?? stage.WidthOfHuge;
            shown.Transform.SetParent(shown.IsHero ? stage.PlayerCharacterAnchor : stage.EnemyCharacterAnchor, keepWorldPlacement: false);
        }
        else if (views[viewIndex] == "In poses" && Engine.Assets.Hold<Template>(shown.Address) is { } figure)
            sheet = FigureSheet.Open([figure], Controls.FreeRoom);
        ResetModelRotation();
    }

    bool IsInBattle => views[viewIndex] == "In battle";

    // From where the place is well seen, alone and in battle.

    IEnumerable<(string Name, Action Do)> FindPoses()
    {
        (poses.StandardCameraSettings, poses.EpicCameraSettings) = (
            keptPoses.Find(EnvironmentSelection.Value, isEpic: false), keptPoses.Find(EnvironmentSelection.Value, isEpic: true));
        (poses.StandardModePlacement, poses.EpicModePlacement) = (IsInBattle ? null : shown.Object, stage?.Object);
        yield return ("From the front", () =>
        {
            AutoRotate.IsOn = false;
            ResetModelRotation();
            SetCameraRotation(0.5f);
            SetCameraZoom(UsualZoom);
        });
        var known = (IsInBattle ? poses.EpicCameraSettings : poses.StandardCameraSettings).PreviewCameraSettingsValues;
        yield return ("Keep this view", () =>
        {
            if (GameManager.BaseCamera?.OutputCamera is not { } camera) return;
            known.Add(new($"View {known.Count + 1}", camera));
            keptPoses.Save();
            ShowRows();
        });
        for (var i = 0; i < known.Count; i++)
        {
            var index = i;
            yield return (known[i].Name, () =>
            {
                if (IsInBattle) poses.SetEpicMode(index);
                else poses.SetStandardModeCamera(index);
            });
        }
        if (known.Count == 0) yield break;
        yield return ("Forget the last one", () =>
        {
            known.RemoveAt(known.Count - 1);
            keptPoses.Save();
            ShowRows();
        });
    }

    // How it is looked at. Dragging turns it, too.

    /// <param name="value">0 for near, 1 for far.</param>
    public void SetCameraZoom(float value)
    {
        var near = 6f;
        var far = shown.Character.IsElite ? FarthestBoss : 12f;
        CameraZoom.SetWithoutNotify(value);
        poses.PreviewCamera.Enabled = false;
        var share = Engine.Screen.Orientation == Orientation.Portrait ? UprightDistance : WideDistance;
        ((FollowBody)view.Body!).Offset = new Vector3(0, 0.6f, -(near + (far - near) * value) * share * height / UsualHeight);
    }

    /// <param name="value">From one side to the other.</param>
    public void SetCameraRotation(float value)
    {
        CameraRotation.SetWithoutNotify(value);
        poses.PreviewCamera.Enabled = false;
        target.LocalAngles = new Vector3(0, Round * (0.5f - value), 0);
    }

    void ResetModelRotation()
    {
        if (shown.Figure is { } figure) figure.LocalAngles = Vector3.Zero;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (AutoRotate.IsOn) shown.Figure?.Turn(-TurnSpeed * Engine.Clock.Delta);
        if (showing.IsRunning) return;
        var isFree = !shown.IsBusy;
        if (isFree == ScrollerGroup.CanvasGroup!.Interactable) return;
        if (isFree) ScrollerGroup.Activate();
        else ScrollerGroup.Deactivate();
        ScrollerGroup.BeginFadeByRate(isFree ? 1 : FadedList, CoverRate);
    }

    // What spells and blows ask for.

    public RectTransform? GetScreenRectTransform() => Rectangle;
    public RectTransform? GetBoardRectTransform() => GemBoardPreview;

    static void VibrateControllerWithPosition(Vector3 velocity, Vector3? worldPosition)
    {
        var intensity = ControllerManager.CalculateVibrationIntensityFromVelocity(velocity);
        var balance = worldPosition is { } point
            ? VibrationData.CalculatePositionalBalanceFromWorldPosition(GameManager.BaseCamera?.GetComponent<Camera>(), point) : default;
        ControllerManager.Inst?.VibrateController(
            intensity, ControllerManager.EstimateVibrationDurationFromIntensity(intensity), delay: 0, balance);
    }

    public void SetButtonGroupType(int value)
    {
        group = value;
        ShowRows();
    }

    void ShowRows() => PreviewList.SetRows(lists.FindRows(group));

    protected override void OnDestroyed()
    {
        if (stage.Exists()) stage.Object.Destroy();
        sheet?.Destroy();
        home?.Destroy();
        GameManager.IsInPlayground = false;
        base.OnDestroyed();
    }
}
