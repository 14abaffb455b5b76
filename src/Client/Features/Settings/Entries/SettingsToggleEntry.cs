using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

/// <summary>A choice of a few, side by side.</summary>
public sealed class SettingsToggleEntry : VyrnBehaviour
{
    const float OptionWidth = 164, OptionHeight = 64, Spacing = 6;

    /// <summary>In the order of the options.</summary>
    public required VyrnToggle[] OptionToggles { get; init; }

    /// <summary>The player has chosen another one.</summary>
    public Action<int>? OnOptionChanged { get; set; }

    /// <param name="options">Keys.</param>
    /// <param name="hidden">Those that are not offered, by their places.</param>
    public static SettingsToggleEntry Create(IReadOnlyList<string> options, params int[] hidden)
    {
        var group = new ToggleGroup();
        var toggles = options.Select(option => Kit.Tab(option, new VyrnToggle { Group = group }));
        var entry = new SettingsToggleEntry { OptionToggles = [.. toggles] };
        for (var i = 0; i < options.Count; i++)
        {
            var option = i;
            entry.OptionToggles[i].SwitchedOn = () => entry.OnOptionChanged?.Invoke(option);
            entry.OptionToggles[i].Object.Add(
                new LayoutElement { PreferredWidth = OptionWidth, MinWidth = OptionWidth, FlexibleWidth = 0, LayoutPriority = 3 });
        }
        foreach (var option in hidden) entry.OptionToggles[option].Object.SetActive(false);
        var row = Kit.Row(Spacing, [.. entry.OptionToggles.Select(toggle => toggle.Object)]);
        row.Add(entry);
        row.Add(group);
        ((RectTransform)row.Transform).SizeDelta = new((options.Count - hidden.Length) * (OptionWidth + Spacing), OptionHeight);
        return entry;
    }

    /// <summary>Off and on.</summary>
    public static SettingsToggleEntry CreateSwitch(bool isOn, Action<bool> onChanged)
    {
        var entry = Create(["[DISABLED_HEADER]", "[ENABLED_HEADER]"]);
        entry.SetOnOptionChanged(option => onChanged(option == 1), isOn ? 1 : 0);
        return entry;
    }

    /// <summary>One button of the gamepad goes from either of two options to the other.</summary>
    public SceneObject WithGamepadButton()
    {
        var button = ControllerIcon.Create(ControllerButton.West);
        button.Object.Add(new ControllerButtonHandler
        {
            ControllerButton = ControllerButton.West, ControllerIcon = button,
            Action = () => SetToggleActive(OptionToggles[0].IsOn ? 1 : 0),
        });
        return Kit.Row(12, button, this);
    }

    /// <param name="optionState">The option in force. One that there is not chooses none.</param>
    public void SetOnOptionChanged(Action<int> onOptionChanged, int optionState)
    {
        OnOptionChanged = onOptionChanged;
        Show(optionState);
    }

    /// <summary>The one in force, whatever the player has just chosen.</summary>
    public void Show(int option) => OptionToggles.ElementAtOrDefault(option)?.SetIsOnWithoutNotify(true);

    /// <summary>As if the player had chosen it.</summary>
    public void SetToggleActive(int option)
    {
        if (OptionToggles.ElementAtOrDefault(option) is { } toggle) toggle.IsOn = true;
    }
}
