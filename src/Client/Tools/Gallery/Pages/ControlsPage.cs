namespace Ostrevan.Client.Tools.Gallery;

static class ControlsPage
{
    static readonly string[] places = ["The Toll Bridge", "The Orchard That Walks", "Seven Chairs", "The Quiet Mill"];

    public static SceneObject Build()
    {
        var group = new ToggleGroup();
        var status = Kit.Note("Press something.");
        var disabled = Kit.Button("Not yet");
        disabled.Interactable = false;
        var careful = Kit.RadioButton("Play with care", group);
        careful.SetWithoutNotify(true);
        var page = Kit.Halves(
            Kit.Panel(
                Kit.Heading("Buttons"), Kit.Divider(),
                Kit.Row(16, Kit.Button("Mend", () => status.Text = "Mended."), disabled),
                Kit.Row(16, Kit.IconButton("SA_MenuIcons[minus]"), Kit.IconButton("SA_MenuIcons[plus]"),
                    Kit.IconButton("SA_MenuIcons[gear]"), Kit.IconButton("SA_MenuIcons[letter]")),
                Kit.Tile("SA_ElementTypes[fire]", "Battles", "Dungeons, hunts, challenges", 2, () =>
                    status.Text = "Someone is shouting on the bridge."),
                Kit.Spacer(), status,
                Kit.CallToAction("Continue the story", () => status.Text = "The lamp burns a little higher.")),
            Kit.Panel(
                Kit.Heading("Choices"), Kit.Divider(),
                Kit.CheckBox("Show hints on the board", on => status.Text = on ? "Hints are on." : "Hints are off."),
                careful, Kit.RadioButton("Count to ten, badly", group),
                Kit.Slider(0.6f, value => status.Text = $"{value:P0}"),
                Kit.Dropdown(places, 1, index => status.Text = places[index]),
                Kit.InputField("Name your hero"),
                Kit.Spacer()));
        page.Add(group);
        return page;
    }
}
