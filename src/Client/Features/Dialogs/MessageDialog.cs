/*
 * Shows modal message dialogs and reports the player's answer. The static Show methods pack their
 * arguments into InitData and start a task that pushes the dialog onto a menu system, where
 * LoadData and Init fill it. A button or the back event leads to Answer, which closes the dialog
 * first, then calls the results delegate, then marks it as over. The showing task waits for that
 * mark, so the handle it returned runs as long as the dialog does. ShowingDialog is shared by all
 * dialogs and is worked out anew whenever one ends.
 */
namespace Ostrevan.Client;

/// <summary>The one modal dialog: messages, errors and questions. A one-button dialog answers <see cref="Result.Cancel"/>.
/// </summary>
public partial class MessageDialog : VyrnMenu, IForcesInput
{
    public const string DEFAULT_BUTTON_0_TEXT = "[OKAY]";
    public const MenuSystem.LayerType DEFAULT_MENU_SYSTEM = MenuSystem.LayerType.Overlay;

    /// <summary>
    /// Counted on the text as passed in, before localization: a message of 1200 characters is cut
    /// to its first 1000 plus three dots.
    /// </summary>
    const int LongestMessage = 1000;
    const float LeastButtonWidth = 190, ButtonMargins = 60;

    /// <summary>
    /// Set once closing with an answer begins. The dialog may be destroyed during that, and
    /// OnDestroyed must then leave End to the closing task, which still has to call the delegate.
    /// </summary>
    bool isAnswering;

    /// <summary>
    /// Back stands for leaving without choosing a button: the back event, OnCloseButton or a
    /// timeout. Handlers that only test for Accept treat it like Cancel.
    /// </summary>
    public enum Result { Back = -1, Cancel = 0, Accept = 1, Count = 2 }

    public Image? BackgroundTexture { get; set; }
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

    /// <summary>
    /// False until OnEnter, and false again as soon as an answer starts to close the dialog.
    /// </summary>
    public bool AllowInput { get; private set; }
    public string DialogTag { get; set; } = "";
    public Action<Result>? ResultsDelegate { get; private set; }
    public Action<int, string>? InputResultsDelegate { get; private set; }

    /// <summary>The answer has been given and told, or the dialog has gone without one.</summary>
    internal bool IsOver { get; private set; }

    /// <summary>
    /// The stored value is masked by IsOver, so a finished dialog stops forcing input without
    /// anyone resetting it.
    /// </summary>
    public bool ForcesInput { get => field && !IsOver; private set; }

    /// <summary>A dialog without buttons never takes an answer.</summary>
    public override bool InputBlocked => base.InputBlocked || !Button0.Object.ActiveSelf || !AllowInput;

    /// <summary>
    /// Accepts InitData only and throws for other menu data or null. A derived dialog with data of
    /// its own has to override this.
    /// </summary>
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
        (ResultsDelegate, InputResultsDelegate) = (resultsDelegate, inputResultsDelegate);
        // The buttons are swapped before their texts are set, so that SetButtons writes the safe
        // text on the highlighted button.
        if (layoutData is { IsRisky: true }) PutSafeAnswerFirst();
        SetButtons(button0Text, button1Text);
        // SetButtons selects the second button when there are two. For a risky question the
        // selection must go back to the first, or a quick press would accept the loss.
        if (layoutData is { IsRisky: true }) InitialSelection = Button0.Rectangle;
        if (BackgroundTexture != null) BackgroundTexture.Alpha = 0;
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
        // While blocked, the event is reported as handled and nothing happens, so a notice without
        // buttons cannot be left by the back event.
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        Answer(Result.Back);
        return true;
    }

    public void OnButtonConfirm() => Answer(Result.Accept);
    public void OnButtonCancel() => Answer(Result.Cancel);
    public override void OnCloseButton() => Answer(Result.Back);

    /// <summary>Also before the login, when only the built-in address is known.</summary>
    public void OnButtonRetryHelp()
    {
        if (GameVariables.Inst is { } variables) GameManager.OpenHelpCenterLink(variables.HelpCenterConnectionIssuesURL);
        else WebLinks.OpenSecure(GameVariables.DEFAULT_CONNECTION_ISSUES_URL);
    }

    /// <summary>The answer is told when the dialog has gone. The task outlives it.</summary>
    public virtual IEnumerator<Wait> CallResultsDelegateAfterPopping(Result result)
    {
        // Read before the wait, because the dialog is gone from its menu system by the time the
        // owner is needed.
        var owner = Owner;
        yield return Wait.For(CloseWithAnswer(result));
        owner?.SendControllerEvent(MenuMessages.RefreshStoreLogo.Name, null, result != Result.Accept);
    }

    public virtual void CallResultsDelegate(Result result) => ResultsDelegate?.Invoke(result);

    /// <summary>
    /// The order matters: input is turned off, the dialog leaves its owner, the delegate runs, and
    /// only then does End release the tasks that wait for IsOver. A delegate can therefore open the
    /// next menu without this dialog still on the stack.
    /// </summary>
    protected IEnumerator<Wait> CloseWithAnswer(Result result)
    {
        (AllowInput, isAnswering) = (false, true);
        var owner = Owner;
        if (owner?.CurrentMenu == this)
            yield return Wait.For(owner.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: true));
        // Covers a dialog that is still held by its owner, for instance because another menu was
        // on top and the pop above was skipped.
        if (owner?.HasMenu(this) == true) yield return Wait.For(owner.BeginRemoveMenu(this, waitForTransition: false));
        CallResultsDelegate(result);
        End();
    }

    protected override void OnDestroyed()
    {
        // A dialog that is being answered has yet to tell it.
        if (!isAnswering) End();
        base.OnDestroyed();
    }

    void Answer(Result result) => Engine.Tasks.Start(CallResultsDelegateAfterPopping(result));

    /// <summary>
    /// Ends the dialog with or without an answer. It does not call the delegate; that is left to
    /// CloseWithAnswer.
    /// </summary>
    void End()
    {
        IsOver = true;
        // Worked out again instead of simply cleared, since another message dialog may still be up
        // and has to keep the flag true.
        ShowingDialog = AnyOtherDialog(this);
    }

    /// <summary>The green button is the one that loses nothing.</summary>
    void PutSafeAnswerFirst()
    {
        (Button0, Button1, Button0Label, Button1Label) = (Button1, Button0, Button1Label, Button0Label);
        (Button0.Clicked, Button1.Clicked) = (OnButtonCancel, OnButtonConfirm);
        // After the swap, Button0 is the object that was built second in the row, so it has to
        // move to the front. The row then reads safe answer, risky answer, and the safe one still
        // gives Cancel.
        Button0.Transform.SiblingIndex = 0;
    }

    /// <summary>
    /// The second button depends on the first: with an empty first text both are hidden, even if a
    /// second text is given. With two buttons the second is selected at first, with one the first,
    /// and with none the selection is left alone.
    /// </summary>
    void SetButtons(string? button0Text, string? button1Text)
    {
        var (hasFirst, hasSecond) = (!string.IsNullOrEmpty(button0Text),
            !string.IsNullOrEmpty(button0Text) && !string.IsNullOrEmpty(button1Text));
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
        // Measured after the text is set. A label 100 wide gives 160, so the least width of 190
        // applies; a label 200 wide gives 260. Buttons without a layout element keep their size.
        if (button.Object.GetComponent<LayoutElement>() is { } size)
            size.PreferredWidth = MathF.Max(LeastButtonWidth, label.Measure(null).X + ButtonMargins);
    }

    void SetSubtitle(LayoutData? layout)
    {
        if (Subtitle == null) return;
        var isCallout = layout?.DialogType is LayoutData.DialogTypes.Callout or LayoutData.DialogTypes.CenteredCallout;
        // A callout without a subtitle returns here, leaving the subtitle label and the divider as
        // they are. Other dialogs go on and hide the label when the text is empty.
        if (isCallout && string.IsNullOrEmpty(layout!.Subtitle)) return;
        Subtitle.SetLocalizedText(layout?.Subtitle ?? "");
        Subtitle.Object.SetActive(Subtitle.Text.Length > 0);
        if (!isCallout) return;
        // Reached only for callouts, which need a layout to count as such, so layout cannot be
        // null here.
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
        // Init has made the background transparent, so nothing shows until the image has arrived
        // and fades in.
        if (BackgroundTexture != null && layout.BackgroundImageAddress.Length > 0)
            ClientAssetManager.Inst.BeginLoadAsset<Sprite>(layout.BackgroundImageAddress, OnBackgroundImageLoaded, this);
    }

    void OnBackgroundImageLoaded(Sprite? sprite)
    {
        // Without a sprite the background just stays transparent.
        if (sprite == null) return;
        BackgroundTexture!.Sprite = sprite;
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
        public string Message { get; } = message;
        public string? Button0Text { get; } = button0Text;
        public string? Button1Text { get; } = button1Text;
        /// <summary>
        /// Settable because the timed dialog adds its own handler to it before showing.
        /// </summary>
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

        /// <summary>
        /// Sets only the background; the other properties keep their defaults and can be set by an
        /// initializer.
        /// </summary>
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
    }

    // How the rest of the client shows dialogs. The tasks end when their dialog is over.

    const string MenuAddress = "MessageDialog/PF_Menu_MessageDialog";
    /// <summary>
    /// Seconds between two updates of the countdown text, and so also roughly how late a timeout
    /// can be noticed.
    /// </summary>
    const float TimedStep = 0.2f;

    /// <summary>Whether any message dialog is up.</summary>
    public static bool ShowingDialog { get; set; }

    /// <summary>
    /// Static state outlives the dialogs, so a restart of the client has to clear it by hand.
    /// </summary>
    public static void ResetStaticVariables() => ShowingDialog = false;

    public static TaskHandle ShowMessage(string title, string message, string? button0Text = DEFAULT_BUTTON_0_TEXT,
        string? button1Text = null, Action<Result>? resultsDelegate = null, MenuSystem? menuSystem = null,
        LayoutData? layoutData = null, bool forceEnableInput = false, string tag = "", bool showCloseButton = false) =>
        ShowMessageDialog(menuSystem, new InitData(
            title, message, button0Text, button1Text, resultsDelegate, layoutData, forceEnableInput: forceEnableInput, tag: tag,
            showCloseButton: showCloseButton));

    /// <summary>
    /// Differs from ShowMessage in the haptic signal, the default title, and in forcing input
    /// unless told otherwise.
    /// </summary>
    public static TaskHandle ShowError(string message, string title = "[ERROR]", string? button0Text = DEFAULT_BUTTON_0_TEXT,
        string? button1Text = null, Action<Result>? resultsDelegate = null, MenuSystem? menuSystem = null,
        LayoutData? layoutData = null, bool forceEnableInput = true, string tag = "")
    {
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.NotificationError);
        return ShowMessage(title, message, button0Text, button1Text, resultsDelegate, menuSystem, layoutData, forceEnableInput, tag);
    }

    /// <summary>Asks before something ends or is lost.</summary>
    public static TaskHandle ShowRiskyQuestion(
        string title, string message, string safeText, string riskyText, Action<Result> resultsDelegate) =>
        ShowMessage(title, message, safeText, riskyText, resultsDelegate, layoutData: new LayoutData { IsRisky = true });

    /// <summary>
    /// The confirming text is on the second button, so only Accept means that the resources may be
    /// spent; the first button gives Cancel.
    /// </summary>
    public static TaskHandle ShowSpendResourcesConfirmation(
        IEnumerable<ResourceChange> resources, Action<Result>? resultsDelegate = null) =>
        ShowMessage(
            "[SPEND_RESOURCES_CONFIRMATION_TITLE]",
            "[SPEND_RESOURCES_CONFIRMATION_BODY]".Localize(RewardUtility.GetDisplayResourceCosts(resources)),
            "[CANCEL_HEADER]", "[YES_HEADER]", resultsDelegate);

    public static TaskHandle ShowParameterizedError(string message, string title = "[ERROR]") =>
        ShowParameterized(title, message, isError: true);

    /// <summary>
    /// Falls back to the overlay layer when no menu system is given. Arguments are checked here and
    /// not in the task, so a mistake throws at the caller.
    /// </summary>
    public static TaskHandle ShowMessageDialog(MenuSystem? menuSystem, MessageDialogMenuData initData, string menuAddress = MenuAddress)
    {
        menuSystem ??= MenuSystem.Get(DEFAULT_MENU_SYSTEM)
            ?? throw new InvalidOperationException("[MessageDialog.ShowMessageDialog] We need a menu system!");
        if (initData == null)
            throw new ArgumentNullException(nameof(initData), "[MessageDialog.ShowMessageDialog] We need a menu init data!");
        return Engine.Tasks.Start(ShowAsync(menuSystem, initData, menuAddress));
    }

    /// <summary>Closes itself with <see cref="Result.Back"/>. The texts get the time that is left as their parameter.</summary>
    public static TaskHandle ShowTimedMessage(string title, string message, float maxDisplayTime = 15,
        string? button0Text = DEFAULT_BUTTON_0_TEXT, string? button1Text = null, Action<Result>? resultsDelegate = null,
        MenuSystem? menuSystem = null, LayoutData? layoutData = null) =>
        ShowTimedMessageDialog(
            menuSystem ?? MenuSystem.Get(DEFAULT_MENU_SYSTEM)!,
            new InitData(title, message, button0Text, button1Text, resultsDelegate, layoutData), maxDisplayTime);

    public static TaskHandle ShowTimedMessageDialog(MenuSystem menuSystem, InitData initData, float maxDisplayTime)
    {
        if (menuSystem == null)
            throw new ArgumentNullException(nameof(menuSystem), "[MessageDialog.ShowTimedMessageDialog] We need a menu controller!");
        return Engine.Tasks.Start(ShowTimedAsync(menuSystem, initData, maxDisplayTime));
    }

    /// <summary>Closes a dialog without an answer: the topmost, or the topmost with the tag.</summary>
    public static void DismissDialog(MenuSystem? menuSystem = null, string tag = "")
    {
        // Asked before the menu system is looked up, so that dismissing with nothing on screen
        // does not throw when there is none.
        if (!ShowingDialog) return;
        menuSystem ??= MenuSystem.Get(DEFAULT_MENU_SYSTEM)
            ?? throw new InvalidOperationException("[MessageDialog.DismissDialog] We need a menu system!");
        var dialogs = menuSystem.CurrentMenus.OfType<MessageDialog>();
        // The first match in the order of CurrentMenus is closed; without a match nothing happens.
        dialogs.FirstOrDefault(dialog => tag.Length == 0 || dialog.DialogTag == tag)?.CloseMenu();
    }

    /// <summary>
    /// Looks through all menu systems, not just the one of the ending dialog, and skips dialogs
    /// that are already over but not yet removed.
    /// </summary>
    static bool AnyOtherDialog(MessageDialog besides) =>
        MenuSystem.All.SelectMany(system => system.CurrentMenus).Any(menu => menu is MessageDialog { IsOver: false } && menu != besides);

    static TaskHandle ShowParameterized(string title, string message, bool isError)
    {
        // Texts, tag and callback are all parsed out of the one message string. The callback gets
        // true for Accept and false for both Cancel and Back; if the message does not say whether
        // to force input, errors do and other messages don't.
        var parts = new MessageUtility.ParameterizedMessageVariables(message);
        return ShowMessageDialog(null, new InitData(
            title, parts.Message ?? "", parts.Button0Text, parts.Button1Text, result =>
                parts.ResultsDelegate?.Invoke(result == Result.Accept),
            forceEnableInput: parts.ForceEnableInput ?? isError, tag: parts.Tag));
    }

    static IEnumerator<Wait> ShowAsync(
        MenuSystem menuSystem, MessageDialogMenuData initData, string menuAddress, Action<MessageDialog>? onPushed = null)
    {
        MessageDialog? dialog = null;
        yield return Wait.For(menuSystem.BeginPushChildMenu(
            menuAddress, initData, menu =>
            {
                dialog = (MessageDialog)menu;
                // Set as soon as the menu is pushed, so that the refresh further down already
                // finds it.
                dialog.ForcesInput = initData.ForceEnableInput;
                onPushed?.Invoke(dialog);
            },
            allowMultipleWhileLoading: initData.ForceEnableInput));
        yield return Wait.NextFrame;
        if (initData.ForceEnableInput) ForcedInput.Refresh();

        // Without one of its own, because another was still loading, it waits for that.
        yield return Wait.While(() => dialog == null ? ShowingDialog : !dialog.IsOver, mayLast: true);
        // ForcesInput changes when the dialog appears and again when it is over, so both moments
        // need a refresh.
        if (initData.ForceEnableInput) ForcedInput.Refresh();
    }

    static IEnumerator<Wait> ShowTimedAsync(MenuSystem menuSystem, InitData initData, float secondsLeft)
    {
        var isAnswered = false;
        // Added before showing, because Init copies the delegate into the dialog and would miss a
        // later change. It changes the caller's data object, which keeps the extra handler
        // afterwards.
        initData.ResultsDelegate += _ => isAnswered = true;
        MessageDialog? dialog = null;
        var showing = Engine.Tasks.Start(ShowAsync(menuSystem, initData, MenuAddress, pushed => dialog = pushed));
        // Also stops when the showing task ends without having pushed a dialog; the loop below is
        // then skipped because no dialog exists.
        yield return Wait.While(() => dialog == null && showing.IsRunning);
        while (!isAnswered && dialog.Exists() && secondsLeft > 0)
        {
            var time = LocalizationUtility.GetTimeSpan(TimeSpan.FromSeconds(secondsLeft));
            dialog.Title.SetLocalizedText(initData.Title, time);
            dialog.Message.SetLocalizedText(initData.Message, time);
            // Time spent in a menu transition does not count. With 15 seconds left, half a second
            // of transition leaves 15, while a normal step that really took 0.21 seconds leaves
            // 14.79.
            var (isMoving, begun) = (menuSystem.Transitioning, Engine.Clock.RealTime);
            yield return isMoving ? Wait.NextFrame : Wait.Seconds(TimedStep);
            if (!isMoving) secondsLeft -= (float)(Engine.Clock.RealTime - begun);
        }
        yield return Wait.NextFrame;
        // Still there and unanswered means that the time ran out, so it closes the same way as a
        // player's answer and the delegate gets Back.
        if (!isAnswered && dialog.Exists()) yield return Wait.For(dialog.CallResultsDelegateAfterPopping(Result.Back));
    }
}
