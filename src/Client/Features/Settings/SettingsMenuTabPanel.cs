namespace Ostrevan.Client;

/// <summary>One page of the settings: groups of rows, which it writes when the menu loads.</summary>
public abstract class SettingsMenuTabPanel(SettingsMenu.TabType tab) : VyrnTabPanel
{
    public SettingsMenu.TabType Tab => tab;
    public override int TabIndex => (int)tab;
    public SettingsMenu? ParentSettingsMenu => ParentTabbedMenu as SettingsMenu;

    /// <summary>Where the rows stand, one below the other.</summary>
    internal ScrollView Rows { get; } = Kit.Scroll();

    /// <summary>Whether the player has chosen something that is not in force yet.</summary>
    public virtual bool HasChanges() => false;

    /// <summary>Puts it into force.</summary>
    /// <param name="then">Called also when that has failed.</param>
    public virtual void Save(Action? then) => then?.Invoke();

    /// <summary>Without any, the page has no tab.</summary>
    public virtual bool HasContent() => true;

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        SaveChanges();
        base.OnExit(willBePoppedOrReplaced);
    }

    /// <summary>Keeps what the sliders stand at.</summary>
    protected void SaveChanges()
    {
        foreach (var slider in Object.GetComponentsInChildren<SettingsSliderEntry>(includeInactive: true)) slider.Store();
    }

    protected static SettingsRow Switch(string name, string about, bool isOn, Action<bool> onChanged) =>
        SettingsRow.Create(name, about, SettingsToggleEntry.CreateSwitch(isOn, onChanged));

    /// <param name="dependent">Counts only while this is on.</param>
    protected static SettingsRow Switch(string name, string about, bool isOn, Action<bool> onChanged, SettingsRow dependent)
    {
        dependent.SetUsable(isOn);
        return Switch(name, about, isOn, isOnNow =>
        {
            onChanged(isOnNow);
            dependent.SetUsable(isOnNow);
        });
    }

    /// <param name="store">Keeps the value when the player leaves it.</param>
    protected static SettingsRow Range(string name, string about, float value, Action<float> onChanged, Action<float> store) =>
        SettingsRow.Create(name, about, SettingsSliderEntry.Create(value, onChanged, store));

    /// <summary>Rows that belong together, under a heading if there are any.</summary>
    protected static SceneObject Group(string heading, params SceneObject[] rows) =>
        Stack(rows.Length > 0 ? [Kit.Heading(heading), .. rows] : []);

    protected static SceneObject Stack(params SceneObject[] parts) =>
        new("Group", new RectTransform()) { new VerticalGroup { Spacing = 12, ChildAlignment = Anchor.UpperCenter }, parts };
}
