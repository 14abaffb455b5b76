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
        var page = Wide.Pair(
            Kit.Panel(
                Kit.Heading("Buttons"), Kit.Divider(),
                Kit.Row(16, Kit.Button("Mend", () => status.Text = "Mended."), disabled),
                Kit.Row(16, Kit.IconButton("SA_MenuIcons[minus]"), Kit.IconButton("SA_MenuIcons[plus]"), Kit.IconButton("SA_MenuIcons[gear]"), Kit.IconButton("SA_MenuIcons[letter]")),
                Kit.Tile("SA_ElementTypes[fire]", "Battles", "Dungeons, hunts, challenges", 2, () => status.Text = "Someone is shouting on the bridge."),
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

/// <summary>Two halves side by side on a wide screen, one below the other on a narrow one.</summary>
sealed class Wide : Component
{
    SceneObject[] halves = [];

    public static SceneObject Pair(params SceneObject[] halves) =>
        new("Halves", new RectTransform()) { new Wide { halves = halves }, new HorizontalGroup { Spacing = 24, FillsLine = true }, halves };

    protected override void OnRectangleChanged() => Arrange();
    protected override void OnCreated() => Arrange();

    void Arrange()
    {
        var isWide = Rectangle!.Width > Rectangle.Height;
        if (Object.GetComponent<LineGroup>() is { } group && group is HorizontalGroup != isWide)
        {
            Object.Destroy(group);
            Object.AddComponent<LineGroup>(isWide ? new HorizontalGroup { Spacing = 24, FillsLine = true } : new VerticalGroup { Spacing = 24, FillsLine = true });
        }
        foreach (var half in halves)
        {
            var element = half.GetComponent<LayoutElement>();
            if (element == null) half.Add(element = new LayoutElement());
            (element.PreferredWidth, element.MinWidth) = isWide ? (1, 1) : (-1, -1);
            (element.LayoutPriority, element.FlexibleWidth, element.FlexibleHeight) = (5, 1, 1);
        }
    }
}
