namespace Ostrevan.Client;

/// <summary>A toggle that sounds, looks selected while it is on, and locked while it cannot be used.</summary>
public class VyrnToggle : Toggle, ISelectableTransitionerSource, ISelectableInterfaces
{
    public VyrnToggle() => Visuals = new SelectableVisuals(this);

    public SelectableVisuals Visuals { get; }
    public CursorRules Cursor { get; init; } = new();
    public Action? OnEnter { get; set; }
    public Action? OnExit { get; set; }
    public Action? OnDown { get; set; }
    public Action? OnUp { get; set; }
    public Action<bool, VyrnToggle>? OnValueChangedWithRef { get; set; }

    /// <summary>Whether the toggle looks selected as long as it is on.</summary>
    public bool SetPersistantSelectedState { get; set; } = true;

    /// <summary>For the owner's use.</summary>
    public int Index { get; set; }

    public override bool Interactable
    {
        get => base.Interactable;
        set
        {
            base.Interactable = value;
            this.SetVisualTheme(value ? "" : "Locked");
        }
    }

    public void SetIsOnWithoutNotify(bool value)
    {
        ShowValue(value);
        SetWithoutNotify(value);
    }

    public override void OnPointerEnter(PointerData pointer)
    {
        base.OnPointerEnter(pointer);
        OnEnter?.Invoke();
    }

    public override void OnPointerExit(PointerData pointer)
    {
        base.OnPointerExit(pointer);
        OnExit?.Invoke();
    }

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        PressSound.PlayDown(this);
        OnDown?.Invoke();
    }

    public override void OnPointerUp(PointerData pointer)
    {
        base.OnPointerUp(pointer);
        PressSound.PlayUp(this);
        OnUp?.Invoke();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Templates may have replaced the list of handlers.
        ValueChanged -= OnToggled;
        ValueChanged += OnToggled;
        // A group also switches off without a word.
        Shown -= ShowValue;
        Shown += ShowValue;
        ShowValue(IsOn);
    }

    void OnToggled(bool isOn) => OnValueChangedWithRef?.Invoke(isOn, this);

    void ShowValue(bool isOn) =>
        this.SetCustomVisualState(SetPersistantSelectedState && isOn ? VisualStateFlagType.PersistentSelected : VisualStateFlagType.None);
}
