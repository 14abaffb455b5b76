namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Dialogs on their menu layer, with what they answer.</summary>
sealed class DialogsPage : Component
{
    readonly Label answer = Kit.Text("Nothing has been answered yet.", alignment: Anchor.MiddleCenter);
    readonly MenuSystem overlay = new() { Layer = MenuSystem.LayerType.Overlay };

    public static SceneObject Build()
    {
        var page = new DialogsPage();
        var panel = Kit.Panel(
            Kit.Heading("Dialogs"), Kit.Divider(), page.answer,
            Kit.Row(20, Kit.Button("Tell something", page.Tell), Kit.Button("Ask something", page.Ask), Kit.Button("Wait a while", page.Pause)),
            Kit.Spacer());
        panel.Add(page);
        return panel;
    }

    protected override void OnStarted()
    {
        new SceneObject("Overlay", new RectTransform()) { new Canvas { Order = 5 }, overlay }.Awaken();
        new ClientAssetManager().Init(overlay, forceInitAssetManager: true);
        Ask();
    }

    protected override void OnDestroyed() => overlay.Object.Destroy();

    void Tell() => MessageDialog.ShowMessage("Regarding one goose", "It has been promoted again. Nobody knows by whom.", "Oh dear", resultsDelegate: Note);

    void Ask() => MessageDialog.ShowMessage(
        "A last lamp", "The lamp in your window will burn for one more night. Shall somebody keep it lit until the morning?", "Let it be",
        "Keep it lit", Note, showCloseButton: true);

    void Pause() => MessageDialog.ShowTimedMessage("Patience", "This closes by itself.", 4, "Now", resultsDelegate: Note);

    void Note(MessageDialog.Result result) => answer.Text = $"The answer was: {result}";
}
