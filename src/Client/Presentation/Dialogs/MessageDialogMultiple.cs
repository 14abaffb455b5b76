namespace Ostrevan.Client;

/// <summary>Several messages in one dialog, a page each. The answer names the page that was up.</summary>
public partial class MessageDialogMultiple : MessageDialog
{
    const string PagesAddress = AssetAddressConstants.Menu_MessageDialogMultiple;

    /// <summary>Its value is the page that is up.</summary>
    public CycleValueInt MessageDialogCycle { get; set; } = null!;
    /// <summary>Hidden when there is nothing to turn.</summary>
    public SceneObject PageSelector { get; set; } = null!;
    public InitDataList DialogInitData { get; private set; } = null!;
    public new MultipleDelegate? ResultsDelegate { get; private set; }
    public int MessageDialogCycleValue => MessageDialogCycle.Value;

    public static TaskHandle ShowMessage(string title, string[] messages, string? button0Text = DEFAULT_BUTTON_0_TEXT,
        string? button1Text = null, MultipleDelegate? resultsDelegate = null, MenuSystem? menuSystem = null,
        LayoutData? layoutData = null, bool forceEnableInput = false, string tag = "") =>
        ShowMessageDialog(
            menuSystem, new InitDataList(messages, title, button0Text, button1Text, resultsDelegate, forceEnableInput, layoutData, tag),
            PagesAddress);

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is not InitDataList { Messages: { Length: > 0 } messages } data)
            throw new InvalidOperationException("We have no init data?!");
        DialogInitData = data;
        DialogTag = data.DialogTag;
        ResultsDelegate = data.ResultDelegate;
        CloseButton?.Object.SetActive(data.ShowCloseButton);
        MessageDialogCycle.Init(0, messages.Length, 0);
        PageSelector.SetActive(messages.Length > 1);
        SetMessageData(0);
    }

    public virtual void SetMessageData(int dataIndex)
    {
        var data = DialogInitData;
        MessageDialogCycle.Text.SetLocalizedText("[N_SLASH_N]", dataIndex + 1, data.Messages!.Length);
        Init(
            Cycled(data.Titles, dataIndex, null) ?? "", Cycled(data.Messages, dataIndex, null) ?? "",
            Cycled(data.Button0Text, dataIndex, DEFAULT_BUTTON_0_TEXT), Cycled(data.Button1Text, dataIndex, null),
            null, data.LayoutData, null);
    }

    public override void CallResultsDelegate(Result result) => ResultsDelegate?.Invoke(result, MessageDialogCycleValue);

    protected static T Cycled<T>(T[]? values, int page, T byDefault) =>
        values is { Length: > 0 } ? values[page % values.Length] : byDefault;

    /// <param name="pageIndex">The page that was up when the player answered.</param>
    public delegate void MultipleDelegate(Result result, int pageIndex);

    /// <summary>Several messages for one dialog. A list shorter than the messages begins anew.</summary>
    public class InitDataList(
        string?[]? titles, string[]? messages, string?[]? button0Texts, string?[]? button1Texts = null,
        MultipleDelegate? resultsDelegate = null, bool forceEnableInput = false, LayoutData? layoutData = null, string dialogTag = "")
        : MessageDialogMenuData(forceEnableInput)
    {
        public InitDataList(bool forceEnableInput) : this(null, null, null, forceEnableInput: forceEnableInput)
        {
        }

        public InitDataList(
            string[] messages, string title, string? button0Text, string? button1Text, MultipleDelegate? resultsDelegate,
            bool forceEnableInput = false, LayoutData? layoutData = null, string dialogTag = "")
            : this([title], messages, [button0Text], [button1Text], resultsDelegate, forceEnableInput, layoutData, dialogTag)
        {
        }

        public string?[]? Titles { get; } = titles;
        public string[]? Messages { get; } = messages;
        public string?[]? Button0Text { get; } = button0Texts;
        public string?[]? Button1Text { get; } = button1Texts;
        public MultipleDelegate? ResultDelegate { get; } = resultsDelegate;
        public LayoutData? LayoutData { get; } = layoutData;
        public string DialogTag { get; } = dialogTag;
        public bool ShowCloseButton { get; init; }
    }
}
