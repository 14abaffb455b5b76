namespace Tabletop;

/// <summary>Is on or off. In a group, one that goes on puts the others out.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    ToggleGroup? group;
    bool isOn;

    public Action<bool>? ValueChanged { get; set; }
    public Action? SwitchedOn { get; set; }
    public Action? SwitchedOff { get; set; }

    /// <summary>Also by who presses what is on already.</summary>
    public Action? Pressed { get; set; }

    /// <summary>For its looks: told of every change, and of how it stands when it is created.</summary>
    public Action<bool>? Shown { get; set; }

    /// <summary>Shown while the toggle is on.</summary>
    public Graphic? Mark { get; set; }

    public bool IsOn
    {
        get => isOn;
        set => Set(value, tells: true);
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            group?.Add(this);
        }
    }

    public void SetWithoutNotify(bool value) => Set(value, tells: false);

    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button == 0) OnSubmit();
    }

    public void OnSubmit()
    {
        if (!IsInteractable) return;
        if (!isOn || group is not { AllowsNone: false }) IsOn = !isOn;
        Pressed?.Invoke();
    }

    protected internal override void OnCreated()
    {
        group?.Add(this);
        ShowMark();
    }

    protected internal override void OnDestroyed() => group?.Remove(this);

    void Set(bool value, bool tells)
    {
        if (isOn == value) return;
        isOn = value;
        ShowMark();
        // The new one reads on already when the old one reports that it went off.
        if (isOn) group?.PutOthersOut(this, tells);
        if (tells) Tell();
    }

    void Tell()
    {
        ValueChanged?.Invoke(isOn);
        (isOn ? SwitchedOn : SwitchedOff)?.Invoke();
    }

    void ShowMark()
    {
        if (Mark != null) Mark.Enabled = isOn;
        Shown?.Invoke(isOn);
    }
}

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>A click on the toggle that is on puts it out.</summary>
    public bool AllowsNone { get; set; }
    public bool AnyOn => Current != null;
    public Toggle? Current => toggles.Find(toggle => toggle.IsOn && toggle.Exists());
    public IReadOnlyList<Toggle> Toggles => toggles;

    public void AllOffWithoutNotify()
    {
        foreach (var toggle in toggles) toggle.SetWithoutNotify(false);
    }

    internal void Add(Toggle toggle)
    {
        if (!toggles.Contains(toggle)) toggles.Add(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void PutOthersOut(Toggle chosen, bool tells)
    {
        foreach (var other in toggles.ToArray())
        {
            if (other == chosen || !other.Exists()) continue;
            if (tells) other.IsOn = false;
            else other.SetWithoutNotify(false);
        }
    }
}
