namespace Ostrevan.Client;

// How the rest of the client shows dialogs. The tasks end when their dialog is over.
public partial class MessageDialog
{
    const string MenuAddress = AssetAddressConstants.Menu_MessageDialog;
    const float TimedStep = 0.2f;
    const string ErrorSound = "ErrorShown";

    /// <summary>Whether any message dialog is up.</summary>
    public static bool ShowingDialog { get; set; }

    /// <summary>Not before the main scene.</summary>
    public static bool CanShow => MenuSystem.Get(DEFAULT_MENU_SYSTEM) != null;

    public static void ResetStaticVariables() => ShowingDialog = false;

    public static TaskHandle ShowMessage(string title, string message, string? button0Text = DEFAULT_BUTTON_0_TEXT,
        string? button1Text = null, Action<Result>? resultsDelegate = null, MenuSystem? menuSystem = null,
        LayoutData? layoutData = null, bool forceEnableInput = false, string tag = "", bool showCloseButton = false) =>
        ShowMessageDialog(menuSystem, new InitData(
            title, message, button0Text, button1Text, resultsDelegate, layoutData, forceEnableInput: forceEnableInput, tag: tag,
            showCloseButton: showCloseButton));

    public static TaskHandle ShowError(string message, string title = "[ERROR]", string? button0Text = DEFAULT_BUTTON_0_TEXT,
        string? button1Text = null, Action<Result>? resultsDelegate = null, MenuSystem? menuSystem = null,
        LayoutData? layoutData = null, bool forceEnableInput = true, string tag = "", bool showCloseButton = false)
    {
        SignalError();
        return ShowMessage(
            title, message, button0Text, button1Text, resultsDelegate, menuSystem, layoutData, forceEnableInput, tag, showCloseButton);
    }

    /// <summary>Asks before something ends or is lost.</summary>
    public static TaskHandle ShowRiskyQuestion(
        string title, string message, string safeText, string riskyText, Action<Result> resultsDelegate) =>
        ShowMessage(title, message, safeText, riskyText, resultsDelegate, layoutData: new LayoutData { IsRisky = true });

    /// <summary>Asks what becomes of changes that would be lost: they are saved with <see cref="Result.Accept"/>, and dropped with
    /// <see cref="Result.Cancel"/>.</summary>
    public static TaskHandle ShowUnsavedChanges(Action<Result> resultsDelegate) =>
        ShowMessage(
            "[WARNING_HEADER]", "[UNSAVED_CHANGES_FOUND]", "[DISCARD_CHANGES_HEADER]", "[SAVE_CHANGES_HEADER]", resultsDelegate);

    public static TaskHandle ShowSpendResourcesConfirmation(
        IEnumerable<ResourceChange> resources, Action<Result>? resultsDelegate = null) =>
        ShowMessage(
            "[SPEND_RESOURCES_CONFIRMATION_TITLE]", TellPrice(resources), "[CANCEL_HEADER]", "[YES_HEADER]", resultsDelegate);

    /// <summary>For questions that are about more than the price.</summary>
    public static string TellPrice(IEnumerable<ResourceChange> resources) =>
        "[SPEND_RESOURCES_CONFIRMATION_BODY]".Localize(RewardUtility.GetDisplayResourceCosts(resources));

    /// <summary>Shows a text that brings its own buttons and tag, as servers send it.</summary>
    public static TaskHandle ShowParameterizedMessage(string title, string message) => ShowParameterized(title, message, isError: false);

    public static TaskHandle ShowParameterizedError(string message, string title = "[ERROR]") =>
        ShowParameterized(title, message, isError: true);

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
        if (!ShowingDialog) return;
        menuSystem ??= MenuSystem.Get(DEFAULT_MENU_SYSTEM)
            ?? throw new InvalidOperationException("[MessageDialog.DismissDialog] We need a menu system!");
        var dialogs = menuSystem.CurrentMenus.OfType<MessageDialog>();
        dialogs.FirstOrDefault(dialog => tag.Length == 0 || dialog.DialogTag == tag)?.CloseMenu();
    }

    static bool AnyOtherDialog(MessageDialog besides) =>
        MenuSystem.All.SelectMany(system => system.CurrentMenus).Any(menu => menu is MessageDialog { IsOver: false } && menu != besides);

    /// <summary>Felt and heard before it is read.</summary>
    static void SignalError()
    {
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.NotificationError);
        AudioManager.PostEvent(ErrorSound);
    }

    static TaskHandle ShowParameterized(string title, string message, bool isError)
    {
        if (isError) SignalError();
        var parts = new MessageUtility.ParameterizedMessageVariables(message);
        return ShowMessageDialog(null, new InitData(
            OwnTitle(parts.Message) ?? title, parts.Message ?? "", parts.Button0Text, parts.Button1Text, result =>
                parts.ResultsDelegate?.Invoke(result == Result.Accept),
            forceEnableInput: parts.ForceEnableInput ?? isError, tag: parts.Tag));
    }

    /// <summary>What isn't amiss, such as a polite no, has a title beside its text: [NO] has [NO_TITLE]. All full vaults have the
    /// same.</summary>
    static string? OwnTitle(string? message)
    {
        var title = message?.EndsWith("VAULT_OVERFLOW]", StringComparison.Ordinal) == true
            ? "[ERROR_VAULT_OVERFLOW_TITLE]" : message?.Replace("]", "_TITLE]", StringComparison.Ordinal);
        return LocalizationManager.Inst?.EntryExists(title) == true ? title : null;
    }

    static IEnumerator<Wait> ShowAsync(
        MenuSystem menuSystem, MessageDialogMenuData initData, string menuAddress, Action<MessageDialog>? onPushed = null)
    {
        MessageDialog? dialog = null;
        yield return Wait.For(menuSystem.BeginPushChildMenu(
            menuAddress, initData, menu =>
            {
                dialog = (MessageDialog)menu;
                dialog.ForcesInput = initData.ForceEnableInput;
                onPushed?.Invoke(dialog);
            },
            allowMultipleWhileLoading: initData.ForceEnableInput));
        yield return Wait.NextFrame;
        if (initData.ForceEnableInput) ForcedInput.Refresh();

        // Without one of its own, because another was still loading, it waits for that.
        yield return Wait.While(() => dialog == null ? ShowingDialog : !dialog.IsOver, mayLast: true);
        if (initData.ForceEnableInput) ForcedInput.Refresh();
    }

    static IEnumerator<Wait> ShowTimedAsync(MenuSystem menuSystem, InitData initData, float secondsLeft)
    {
        var isAnswered = false;
        initData.ResultsDelegate += _ => isAnswered = true;
        MessageDialog? dialog = null;
        var showing = Engine.Tasks.Start(ShowAsync(menuSystem, initData, MenuAddress, pushed => dialog = pushed));
        yield return Wait.While(() => dialog == null && showing.IsRunning);
        while (!isAnswered && dialog.Exists() && secondsLeft > 0)
        {
            var time = LocalizationUtility.GetTimeSpan(TimeSpan.FromSeconds(secondsLeft));
            dialog.Title.SetLocalizedText(initData.Title, time);
            dialog.Message.SetLocalizedText(initData.Message, time);
            var isMoving = menuSystem.Transitioning;
            var begun = Engine.Clock.RealTime;
            yield return isMoving ? Wait.NextFrame : Wait.Seconds(TimedStep);
            if (!isMoving) secondsLeft -= (float)(Engine.Clock.RealTime - begun);
        }
        yield return Wait.NextFrame;
        if (!isAnswered && dialog.Exists()) yield return Wait.For(dialog.CallResultsDelegateAfterPopping(Result.Back));
    }
}
