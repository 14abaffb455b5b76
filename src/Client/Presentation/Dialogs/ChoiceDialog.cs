namespace Ostrevan.Client;

/// <summary>A question of the start: two choices, one of them made already, and a button that confirms. It cannot be left
/// without an answer.</summary>
/// <typeparam name="TDialog">Its own class, so that each dialog knows for itself whether it is up.</typeparam>
public abstract partial class ChoiceDialog<TDialog, TResult> : VyrnMenu, IForcesInput where TResult : struct, Enum
{
    protected TResult selectedResult;
    bool isAnswering;

    public static bool ShowingDialog { get; private set; }

    public bool AllowInput { get; private set; }
    public Action<TResult>? ResultsDelegate { get; private set; }
    public bool ForcesInput { get => field && ShowingDialog; private set; }
    public override bool InputBlocked => base.InputBlocked || !AllowInput;

    public static void ResetStaticVariables() => ShowingDialog = false;

    /// <summary>A text in a colour. One that is not translated stays as it is.</summary>
    public static string GetColoredString(string key, string colourPrefix) =>
        key.Localize() is var text && text.StartsWith('[') ? text : colourPrefix + text;

    public override void OnEnter() => AllowInput = true;

    public override bool OnControllerEvent(string message, object? data) =>
        InputBlocked || message == ControllerEvent_Back || base.OnControllerEvent(message, data);

    public void OnButtonConfirm() => Engine.Tasks.Start(CallResultsDelegateAfterPopping(selectedResult));

    /// <summary>The answer is told when the dialog has gone. The task outlives it.</summary>
    public virtual IEnumerator<Wait> CallResultsDelegateAfterPopping(TResult result)
    {
        AllowInput = false;
        isAnswering = true;
        if (Owner is { } owner && owner.CurrentMenu == this)
            yield return Wait.For(owner.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: true));
        try
        {
            ResultsDelegate?.Invoke(result);
        }
        finally
        {
            ShowingDialog = false;
        }
    }

    /// <summary>The dialog is up, with its first choice made.</summary>
    protected void Init(Toggle choice, Action<TResult>? resultsDelegate)
    {
        ResultsDelegate = resultsDelegate;
        choice.IsOn = true;
        ShowingDialog = true;
        SetAsLoaded();
    }

    protected override void OnDestroyed()
    {
        // A dialog that is being answered has yet to tell it.
        if (!isAnswering) ShowingDialog = false;
        base.OnDestroyed();
    }

    protected static TaskHandle ShowDialog(string address, InitDataBase initData, MenuSystem? menuSystem)
    {
        menuSystem ??= MenuSystem.Get(MenuSystem.LayerType.Overlay)
            ?? throw new InvalidOperationException("[MessageDialog.ShowMessageDialog] We need a menu system!");
        return Engine.Current.Tasks.Start(ShowAsync(menuSystem, address, initData));
    }

    static IEnumerator<Wait> ShowAsync(MenuSystem menuSystem, string address, InitDataBase initData)
    {
        yield return Wait.For(menuSystem.BeginPushChildMenu(
            address, initData, menu => ((ChoiceDialog<TDialog, TResult>)menu).ForcesInput = initData.ForceEnableInput));
        yield return Wait.NextFrame;
        if (initData.ForceEnableInput) ForcedInput.Refresh();
        yield return Wait.While(() => ShowingDialog, mayLast: true);
        if (initData.ForceEnableInput) ForcedInput.Refresh();
    }

    /// <param name="forceEnableInput">For the start, while input is blocked everywhere else.</param>
    public abstract class InitDataBase(Action<TResult>? resultsDelegate, bool forceEnableInput) : MenuData
    {
        public Action<TResult>? ResultsDelegate { get; } = resultsDelegate;
        public bool ForceEnableInput { get; } = forceEnableInput;
    }
}
