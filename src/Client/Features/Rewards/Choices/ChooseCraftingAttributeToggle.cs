namespace Ostrevan.Client;

/// <summary>One of several possible choices.</summary>
public sealed class ChooseCraftingAttributeToggle : ChooseCraftingAttribute
{
    public static Template<ChooseCraftingAttributeToggle> Template { get; } = new(
        "ChooseCraftingAttributeToggle", () => Build(220, 250, FontSizes.Body));
    public static Template<ChooseCraftingAttributeToggle> SmallTemplate { get; } = new(
        "ChooseCraftingAttributeToggleSmall", () => Build(136, 150, FontSizes.Note));

    static ChooseCraftingAttributeToggle Build(float width, float height, float fontSize)
    {
        var toggle = new VyrnToggle();
        var mark = Kit.Ornament("chosen");
        var name = Kit.Text("", fontSize, bold: true, alignment: Anchor.MiddleCenter);
        SceneObject[] signs = [.. new[] { "SA_MenuIcons[gear]", "SA_ElementTypes[fire]", "SA_MenuIcons[shield]" }.Select(sign =>
            Kit.Stretched(Kit.Icon(sign, 0), 30).Object)];
        var choice = new ChooseCraftingAttributeToggle
        {
            Toggle = toggle, ResultIcon = TWResourceIcon.Create(),
            VisualController = new SelectableVisualController { Source = toggle }, Placeholders = signs,
            RandomIcon = Kit.Stretched(Kit.Icon("SA_MenuIcons[dice]", 0), 30).Object,
            DescriptionGroup = name.Object.Within(new(0.05f, 0.04f), new(0.95f, 0.3f)), DescriptionLabel = name,
        };
        toggle.Mark = mark;
        toggle.ValueChanged = choice.ToggleSelected;
        var body = Kit.Pressable("Choice", toggle, "slot", [choice.ResultIcon.Object.Within(new(0.14f, 0.32f), new(0.86f, 0.94f)), .. signs,
            choice.RandomIcon, choice.DescriptionGroup, Kit.Stretched(mark).Object]);
        body.Add(choice);
        body.Add(choice.VisualController);
        signs.SetActive(false);
        choice.RandomIcon.SetActive(false);
        body.Sized(width, height);
        return choice;
    }

    public required VyrnToggle Toggle { get; init; }
    public Action<ChooseCraftingAttributeToggle>? OnSelect { get; set; }
    public Action<ChooseCraftingAttributeToggle>? OnDeselect { get; set; }

    public override void ToggleActive(bool active)
    {
        Toggle.Interactable = active;
        base.ToggleActive(active);
    }

    public override void SetVisualTheme(string theme)
    {
        Toggle.SetVisualTheme(theme, instant: false);
        base.SetVisualTheme(theme);
    }

    public void ToggleSelected(bool isOn)
    {
        VisualController.SetCustomVisualState(isOn ? VisualStateFlagType.Selected : VisualStateFlagType.None, instant: false);
        (isOn ? OnSelect : OnDeselect)?.Invoke(this);
    }
}
