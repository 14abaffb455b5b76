namespace Ostrevan.Client;

/// <summary>Tells of one step of the story and offers to take it. A press elsewhere closes it.</summary>
public sealed partial class MapNodeSelectedStepPanel : VyrnBehaviour
{
    TaskHandle updateHandle;

    public QuestMapNodeUI? ParentNodeUI { get; set; }
    public required CanvasGroup CanvasGroup { get; init; }
    public required Label TitleText { get; init; }
    public required Label DescriptionText { get; init; }
    public required TWButton ActionButton1 { get; init; }
    public required TWButton ActionButton2 { get; init; }
    public required TWImage CharacterPortraitImage { get; init; }
    public required TWImage EnemyPortraitImage { get; init; }
    public required TWImage BackgroundImage { get; init; }
    public required TWImage IconImage { get; init; }
    public required SceneObject PreviewIcon { get; init; }

    public WorldMapMenu? ParentMenu { get; private set; }
    public object? CallbackObject { get; private set; }
    public bool Showing { get; private set; }

    public void Initialise(WorldMapMenu parentMenu) => ParentMenu = parentMenu;

    public void Show(in InitData displayData)
    {
        SetShowing(true);
        CallbackObject = displayData.CallbackData;
        TitleText.SetLocalizedText(displayData.TitleText);
        DescriptionText.SetLocalizedText(displayData.DescriptionText, displayData.DescriptionArgs);
        SetButton(ActionButton1, displayData.ButtonText1);
        ActionButton1.SetInteratable(!displayData.Button1Disabled);
        SetButton(ActionButton2, displayData.ButtonText2);
        Engine.Events.Selected = ActionButton1.Object.ActiveSelf ? ActionButton1.Object : Object;
        var hasPicture = ClientAssetManager.Inst.DoesAssetExist<Sprite>(displayData.HeaderBackgroundAddress);
        BackgroundImage.Object.SetActive(hasPicture);
        if (hasPicture) BackgroundImage.SetImageAddress(displayData.HeaderBackgroundAddress);
        CharacterPortraitImage.SetImageAddress(displayData.CharacterPortraitAddress);
        EnemyPortraitImage.SetImageAddress(displayData.EnemyPortraitAddress);
        IconImage.SetImageAddress(displayData.IconAddress);
        PreviewIcon.SetActive(displayData.PreviewMode);
        if (!updateHandle.IsRunning)
            updateHandle = Engine.Tasks.Start(CloseWhenPressedElsewhereAsync(), TaskPhase.EndOfFrame, under: Object);
    }

    public void Hide()
    {
        SetShowing(false);
        updateHandle.Kill();
    }

    public void OnButtonDoNodeMainAction() => ParentMenu?.DoSelectedNodeAction(CallbackObject, secondaryAction: false);
    public void OnButtonDoNodeSecondaryAction() => ParentMenu?.DoSelectedNodeAction(CallbackObject, secondaryAction: true);

    protected override void OnDestroyed()
    {
        updateHandle.Kill();
        base.OnDestroyed();
    }

    void SetShowing(bool value)
    {
        Showing = value;
        CanvasGroup.Alpha = value ? 1 : 0;
        CanvasGroup.Interactable = value;
        CanvasGroup.BlocksRaycasts = value;
    }

    static void SetButton(TWButton button, string text)
    {
        button.Object.SetActive(text != "");
        if (text != "") button.SetText(text);
    }

    IEnumerator<Wait> CloseWhenPressedElsewhereAsync()
    {
        while (true)
        {
            if (Showing && IsPressedElsewhere() && MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is not TooltipMenu)
                ParentNodeUI?.SetModeStepList();
            yield return Wait.NextFrame;
        }
    }

    bool IsPressedElsewhere()
    {
        var pointer = Engine.Events.Touches.FirstOrDefault() ?? Engine.Events.Mouse;
        if (!pointer.IsDown || pointer.Button != 0) return false;
        var place = Transform.ToLocal(new System.Numerics.Vector3(pointer.Position, 0));
        return !Rectangle!.Rect.Contains(new System.Numerics.Vector2(place.X, place.Y));
    }

    /// <summary>Empty texts and addresses are left out.</summary>
    public readonly record struct InitData()
    {
        public string TitleText { get; init; } = "";
        public string DescriptionText { get; init; } = "";
        /// <summary>What the description names.</summary>
        public string DescriptionArgs { get; init; } = "";
        public string HeaderBackgroundAddress { get; init; } = "";
        public string ButtonText1 { get; init; } = "";
        public string ButtonText2 { get; init; } = "";
        public string CharacterPortraitAddress { get; init; } = "";
        public string EnemyPortraitAddress { get; init; } = "";
        public string IconAddress { get; init; } = "";
        public bool Button1Disabled { get; init; }
        public bool PreviewMode { get; init; }
        public object? CallbackData { get; init; }
    }
}
