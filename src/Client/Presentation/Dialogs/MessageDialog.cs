namespace Ostrevan.Client;

/// <summary>The one modal dialog: messages, errors and questions. A one-button dialog answers <see cref="Result.Cancel"/>.
/// </summary>
public partial class MessageDialog : VyrnMenu, IForcesInput
{
    public const string DEFAULT_BUTTON_0_TEXT = "[OKAY]";
    public const MenuSystem.LayerType DEFAULT_MENU_SYSTEM = MenuSystem.LayerType.Overlay;

    const int LongestMessage = 1000;

    bool isAnswering, comesByItself;

    public enum Result { Back = -1, Cancel = 0, Accept = 1, Count = 2 }

    public Image BackgroundTexture { get; set; } = null!;
    public Label Title { get; set; } = null!;
    public Label? Subtitle { get; set; }
    public Label Message { get; set; } = null!;
    public Label? CustomMessage { get; set; }
    public SceneObject? Divider { get; set; }
    public Button Button0 { get; set; } = null!;
    public Button Button1 { get; set; } = null!;
    public Label Button0Label { get; set; } = null!;
    public Label Button1Label { get; set; } = null!;
    public SceneObject? RetryHelpGroup { get; set; }

    public bool AllowInput { get; private set; }
    public string DialogTag { get; set; } = "";
    public Action<Result>? ResultsDelegate { get; private set; }
    public Action<int, string>? InputResultsDelegate { get; private set; }

    /// <summary>The answer has been given and told, or the dialog has gone without one.</summary>
    internal bool IsOver { get; private set; }

    public bool ForcesInput { get => field && !IsOver; private set; }

    public override bool ComesByItself => comesByItself;

    /// <summary>A dialog without buttons never takes an answer.</summary>
    public override bool InputBlocked => base.InputBlocked || !Button0.Object.ActiveSelf || !AllowInput;

    public override void LoadData(VyrnMenu.MenuData? menuData)
    {
        if (menuData is not InitData data) throw new InvalidOperationException("No init data!");
        DialogTag = data.Tag;
        CloseButton?.Object.SetActive(data.ShowCloseButton);
        Init(data.Title, data.Message, data.Button0Text, data.Button1Text, data.ResultsDelegate, data.LayoutData,
            data.InputResultsDelegate);
    }

    public virtual void Init(string title, string message, string? button0Text, string? button1Text,
        Action<Result>? resultsDelegate, LayoutData? layoutData, Action<int, string>? inputResultsDelegate)
    {
        if (message.Length >= LongestMessage) message = message[..LongestMessage] + "...";
        Title.SetLocalizedText(title);
        Message.SetLocalizedText(message);
        ResultsDelegate = resultsDelegate;
        InputResultsDelegate = inputResultsDelegate;
        comesByItself = layoutData is { ComesByItself: true };
        if (layoutData is { IsRisky: true }) PutSafeAnswerFirst();
        SetButtons(button0Text, button1Text);
        if (layoutData is { IsRisky: true }) InitialSelection = Button0.Rectangle;
        BackgroundTexture.Alpha = 0;
        RetryHelpGroup?.SetActive(layoutData?.ShowRetryHelp == true);
        SetSubtitle(layoutData);
        if (layoutData != null) Apply(layoutData);
        ShowingDialog = true;
        SetAsLoaded();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        AllowInput = true;
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        Answer(Result.Back);
        return true;
    }

    public void OnButtonConfirm() => Answer(Result.Accept);
    public void OnButtonCancel() => Answer(Result.Cancel);
    public override void OnCloseButton() => Answer(Result.Back);

    /// <summary>Also before the login, when only the page that comes with the game is known.</summary>
    public void OnButtonRetryHelp() => GameManager.OpenHelpCenterLink(
        GameVariables.Inst is { } variables ? variables.HelpCenterConnectionIssuesURL : GameVariables.DEFAULT_CONNECTION_ISSUES_URL);

    /// <summary>The answer is told when the dialog has gone. The task outlives it.</summary>
    public virtual IEnumerator<Wait> CallResultsDelegateAfterPopping(Result result)
    {
        var owner = Owner;
        yield return Wait.For(CloseWithAnswer(result));
        owner?.SendControllerEvent(MenuMessages.RefreshStoreLogo.Name, null, result != Result.Accept);
    }

    public virtual void CallResultsDelegate(Result result) => ResultsDelegate?.Invoke(result);

    protected IEnumerator<Wait> CloseWithAnswer(Result result)
    {
        AllowInput = false;
        isAnswering = true;
        var owner = Owner;
        if (owner?.CurrentMenu == this)
            yield return Wait.For(owner.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: true));
        if (owner?.HasMenu(this) == true) yield return Wait.For(owner.BeginRemoveMenu(this, waitForTransition: false));
        try
        {
            CallResultsDelegate(result);
        }
        finally
        {
            End();
        }
    }

    protected override void OnDestroyed()
    {
        // A dialog that is being answered has yet to tell it.
        if (!isAnswering) End();
        base.OnDestroyed();
    }

    void Answer(Result result) => Engine.Tasks.Start(CallResultsDelegateAfterPopping(result));

    void End()
    {
        IsOver = true;
        ShowingDialog = AnyOtherDialog(this);
    }

    /// <summary>The green button is the one that loses nothing.</summary>
    void PutSafeAnswerFirst()
    {
        (Button0, Button1, Button0Label, Button1Label) = (Button1, Button0, Button1Label, Button0Label);
        (Button0.Clicked, Button1.Clicked) = (OnButtonCancel, OnButtonConfirm);
        Button0.Transform.SiblingIndex = 0;
    }

    void SetButtons(string? button0Text, string? button1Text)
    {
        var hasFirst = !string.IsNullOrEmpty(button0Text);
        var hasSecond = !string.IsNullOrEmpty(button0Text) && !string.IsNullOrEmpty(button1Text);
        Button0.Object.SetActive(hasFirst);
        Button1.Object.SetActive(hasSecond);
        if (hasFirst) Write(Button0, Button0Label, button0Text!);
        if (hasSecond) Write(Button1, Button1Label, button1Text!);
        if (hasFirst) InitialSelection = (hasSecond ? Button1 : Button0).Rectangle;
    }

    /// <summary>The button grows with its text.</summary>
    static void Write(Button button, Label label, string text)
    {
        label.SetLocalizedText(text);
        button.FitWidth(label);
    }

    void SetSubtitle(LayoutData? layout)
    {
        if (Subtitle == null) return;
        var isCallout = layout?.DialogType is LayoutData.DialogTypes.Callout or LayoutData.DialogTypes.CenteredCallout;
        if (isCallout && string.IsNullOrEmpty(layout!.Subtitle)) return;
        Subtitle.SetLocalizedText(layout?.Subtitle ?? "");
        Subtitle.Object.SetActive(Subtitle.Text.Length > 0);
        if (!isCallout) return;
        Subtitle.Color = layout!.SubTitleColor;
        Divider?.SetActive(false);
    }

    void Apply(LayoutData layout)
    {
        Message.Color = layout.MessageColor;
        if (CustomMessage != null && !string.IsNullOrEmpty(layout.SubMessage))
        {
            CustomMessage.SetLocalizedText(layout.SubMessage);
            CustomMessage.Object.SetActive(true);
        }
        if (layout.BackgroundImageAddress.Length > 0)
            ClientAssetManager.Inst.BeginLoadAsset<Sprite>(layout.BackgroundImageAddress, OnBackgroundImageLoaded, this);
    }

    void OnBackgroundImageLoaded(Sprite? sprite)
    {
        if (sprite == null) return;
        BackgroundTexture.Sprite = sprite;
        Engine.Tweens.Start(BackgroundTexture, Tweened.Alpha, 1f, 0.15f);
    }

    public abstract class MessageDialogMenuData(bool forceEnableInput) : MenuData
    {
        /// <summary>For errors: they come up whatever else is loading.</summary>
        public bool ForceEnableInput { get; } = forceEnableInput;
    }

    /// <param name="button0Text">Empty for a notice without buttons, which only <see cref="DismissDialog"/> removes.</param>
    public sealed class InitData(string title, string message, string? button0Text = DEFAULT_BUTTON_0_TEXT, string? button1Text = null,
        Action<Result>? resultsDelegate = null, LayoutData? layoutData = null, Action<int, string>? inputResultsDelegate = null,
        string? defaultInputText = null, bool forceEnableInput = false, string tag = "", bool showCloseButton = false)
        : MessageDialogMenuData(forceEnableInput)
    {
        public string Title { get; } = title;
        /// <summary>What is refused without a reason of its own was still on the screen, but is no longer so on the server.</summary>
        public string Message { get; } = message == "[ERROR]" ? "[ERROR_OUT_OF_DATE]" : message;
        public string? Button0Text { get; } = button0Text;
        public string? Button1Text { get; } = button1Text;
        public Action<Result>? ResultsDelegate { get; set; } = resultsDelegate;
        public LayoutData? LayoutData { get; } = layoutData;
        public Action<int, string>? InputResultsDelegate { get; } = inputResultsDelegate;
        public string? DefaultInputText { get; } = defaultInputText;
        public string Tag { get; } = tag;
        public bool ShowCloseButton { get; } = showCloseButton;
    }

    /// <summary>How one dialog differs from the others.</summary>
    public sealed class LayoutData
    {
        public enum DialogTypes { Generic, News, Input, Callout, CenteredCallout, Dropdown }

        public LayoutData()
        {
        }

        public LayoutData(int environmentId) => BackgroundImageAddress = AssetAddressUtility.DungeonBackground(environmentId);

        public DialogTypes DialogType { get; set; }
        public string? Subtitle { get; set; }
        public Color SubTitleColor { get; set; } = Color.White;
        public Color MessageColor { get; set; } = Color.White;
        public string? SubMessage { get; set; }
        public string BackgroundImageAddress { get; set; } = "";
        public bool ShowRetryHelp { get; set; }
        /// <summary>The second answer ends or loses something, so the first one is the green button.</summary>
        public bool IsRisky { get; set; }
        /// <inheritdoc cref="VyrnMenu.ComesByItself"/>
        public bool ComesByItself { get; set; }
    }
}
