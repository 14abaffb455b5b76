namespace Ostrevan.Client;

/// <summary>There is a newer version of the game. One that is required leaves no choice.</summary>
public sealed partial class AppUpdateDialog : ChoiceDialog<AppUpdateDialog, AppUpdateDialog.Result>
{
    const string Address = AssetAddressConstants.Menu_AppUpdateDialog;

    public enum Result { None = -1, UpdateNow = 0, UpdateLater = 1, Count = 2 }

    public Label TitleText { get; set; } = null!;
    public Label MessageText { get; set; } = null!;
    public VyrnToggle UpdateNowToggle { get; set; } = null!;
    public VyrnToggle UpdateLaterToggle { get; set; } = null!;

    /// <summary>Ends when the dialog is answered.</summary>
    public static TaskHandle ShowDialog(
        bool forcedUpdate, Action<Result>? resultsDelegate, MenuSystem? menuSystem = null, bool forceEnableInput = false) =>
        ShowDialog(Address, new InitData(forcedUpdate, resultsDelegate, forceEnableInput), menuSystem);

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is not InitData data) throw new InvalidOperationException("No init data!");
        Init(data.ForcedUpdate, data.ResultsDelegate);
    }

    public void Init(bool forcedUpdate, Action<Result>? resultsDelegate)
    {
        UpdateLaterToggle.Object.SetActive(!forcedUpdate);
        TitleText.SetLocalizedText(forcedUpdate ? "[UPDATE_REQUIRED_TITLE]" : "[UPDATE_AVAILABLE_TITLE]");
        MessageText.SetLocalizedText(forcedUpdate ? "[UPDATE_REQUIRED_MESSAGE]" : "[UPDATE_AVAILABLE_MESSAGE]");
        Init(UpdateNowToggle, resultsDelegate);
    }

    public void OnButtonSelectNow() => selectedResult = Result.UpdateNow;
    public void OnButtonSelectLater() => selectedResult = Result.UpdateLater;

    public sealed class InitData(bool forcedUpdate, Action<Result>? resultsDelegate, bool forceEnableInput)
        : InitDataBase(resultsDelegate, forceEnableInput)
    {
        public bool ForcedUpdate { get; } = forcedUpdate;
    }
}
