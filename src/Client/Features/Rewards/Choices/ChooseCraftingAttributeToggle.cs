namespace Ostrevan.Client;

/// <summary>One of several possible choices.</summary>
public sealed class ChooseCraftingAttributeToggle : ChooseCraftingAttribute
{
    public static Template<ChooseCraftingAttributeToggle> Template { get; } = new(
        "ChooseCraftingAttributeToggle", () => Build(220, 250, FontSizes.Body));
    public static Template<ChooseCraftingAttributeToggle> SmallTemplate { get; } = new(
        "ChooseCraftingAttributeToggleSmall", () => Build(136, 150, FontSizes.Note));

    /// <summary>Without a value, among choices, it is left to chance.</summary>
    ChooseCraftingAttributeToggle() : base(Die, Die, Die) { }

    static ChooseCraftingAttributeToggle Build(float width, float height, float fontSize)
    {
        var toggle = new VyrnToggle { Mark = Kit.Ornament("chosen") };
        var choice = new ChooseCraftingAttributeToggle
        {
            Toggle = toggle, VisualController = new SelectableVisualController { Source = toggle },
        };
        choice.DescriptionLabel.FontSize = fontSize;
        toggle.ValueChanged = choice.ToggleSelected;
        choice.BuildOn(toggle, "slot", width, height, Kit.Stretched(toggle.Mark).Object);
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
