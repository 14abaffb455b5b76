namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Dialogs on their menu layer, with what they answer, and the frames that all menus stand in.</summary>
sealed class DialogsPage : Component
{
    static readonly string[] frames = ["Mailbox", "Popup", "Tabs", "Rows"];

    readonly Label answer = Kit.Text("Nothing has been answered yet.", alignment: Anchor.MiddleCenter);

    public static SceneObject Build()
    {
        var page = new DialogsPage();
        var panel = Kit.Panel(
            Kit.Heading("Dialogs"), Kit.Divider(), page.answer,
            Kit.Row(20, Kit.Button("Tell something", page.Tell), Kit.Button("Ask something", page.Ask),
                Kit.Button("Wait a while", page.Pause)),
            Kit.Row(20, Kit.Button("Announce", page.Announce), Kit.Button("Update", page.Update), Kit.Button("Download", page.Download)),
            Kit.Row(
                20,
                [.. frames.Select(frame =>
                    Kit.Button(frame, () => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Overlay, $"Gallery/{frame}")).Object)]),
            Kit.Spacer());
        panel.Add(page);
        return panel;
    }

    protected override void OnStarted() => Ask();

    void Tell() => MessageDialog.ShowMessage(
        "Regarding one goose", "It has been promoted again. Nobody knows by whom.", "Oh dear", resultsDelegate: Note);

    void Ask() => MessageDialog.ShowMessage(
        "A last lamp", "The lamp in your window will burn for one more night. Shall somebody keep it lit until the morning?", "Let it be",
        "Keep it lit", Note, showCloseButton: true);

    void Pause() => MessageDialog.ShowTimedMessage("Patience", "This closes by itself.", 4, "Now", resultsDelegate: Note);

    void Announce() => MessageDialogServerStatus.ShowMessage(
        [
            News(ReltorServerStatus_Status.StatusType.High, "The table is being wiped tonight. Everybody back in the box by ten."),
            News(ReltorServerStatus_Status.StatusType.Low, "The goose has a name now.", "https://www.ostrevan.example/goose"),
        ],
        (result, page) => answer.Text = $"The answer was: {result}, on page {page + 1}", Utc.GetDate() - 300);

    void Update() => AppUpdateDialog.ShowDialog(forcedUpdate: false, result => answer.Text = $"The answer was: {result}");
    void Download() => AssetDownloadDialog.ShowDialog("0.00", "84.20", false, result => answer.Text = $"The answer was: {result}");

    static ReltorServerStatus_Status News(ReltorServerStatus_Status.StatusType type, string text, string url = "") =>
        new() { Type = type, Url = url, Description = new() { ["en-US"] = text } };

    void Note(MessageDialog.Result result) => answer.Text = $"The answer was: {result}";
}
