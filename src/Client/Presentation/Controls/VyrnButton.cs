namespace Ostrevan.Client;

/// <summary>The button of every menu: it sounds, shows its state, and can repeat its click while it is held. A menu that takes no input
/// now holds it back.</summary>
public class VyrnButton : Button, ISelectableTransitionerSource, ISelectableInterfaces
{
    TaskHandle repeating;
    /// <summary>Held long enough to click by itself: letting go at the number one wants adds no more.</summary>
    bool hasRepeated;

    public VyrnButton() => Visuals = new SelectableVisuals(this);

    public SelectableVisuals Visuals { get; }
    public CursorRules Cursor { get; init; } = new();
    /// <summary>Pointed at, by mouse or by steps of a gamepad. A touch presses without pointing first.</summary>
    public Action? OnEnter { get; set; }
    public Action? OnExit { get; set; }
    public Action? OnDown { get; set; }
    public Action? OnUp { get; set; }

    /// <summary>Works while its menu is busy, too, to hurry what keeps it so.</summary>
    public bool IgnoreBlockedInput { get; set; }

    public bool RepeatOnClickWhileHeld { get; set; }
    public float RepeatOnClickWhileHeldDelay { get; set; } = 0.75f;
    public float RepeatOnClickWhileHeldDelayBetweenCalls { get; set; } = 0.2f;

    /// <summary>Held for so long, the click repeats faster.</summary>
    public float RepeatOnClickWhileHeldDelayBeforeCalledSuperSpeed { get; set; } = 3;
    public float RepeatOnClickWhileHeldDelayBetweenCallsSuperSpeed { get; set; } = 0.05f;

    /// <summary>During a click that the button makes by itself while it is held.</summary>
    public bool IsRepeating { get; private set; }

    public override void Click()
    {
        if (IgnoreBlockedInput || Object.GetComponentInParent<VyrnMenu>() is not { InputBlocked: true }) base.Click();
    }

    public override void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button == 0 && !hasRepeated && !DoublePress.Current.IsMeantForAnother(this, pointer.PressPosition))
            base.OnPointerClick(pointer);
    }

    public override void OnSubmit()
    {
        if (!DoublePress.Current.IsMeantForAnother(this, place: null)) base.OnSubmit();
    }

    public override void OnPointerEnter(PointerData pointer)
    {
        base.OnPointerEnter(pointer);
        if (pointer.Id < 0) OnEnter?.Invoke();
    }

    public override void OnPointerExit(PointerData pointer)
    {
        base.OnPointerExit(pointer);
        repeating.Kill();
        OnExit?.Invoke();
    }

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        PressSound.PlayDown(this);
        OnDown?.Invoke();
        hasRepeated = false;
        if (RepeatOnClickWhileHeld && pointer.Button == 0) repeating = Engine.Tasks.StartSingle(RepeatAsync(), repeating, under: Object);
    }

    public override void OnPointerUp(PointerData pointer)
    {
        base.OnPointerUp(pointer);
        repeating.Kill();
        PressSound.PlayUp(this);
        OnUp?.Invoke();
    }

    public override void OnSelected()
    {
        base.OnSelected();
        if (Engine.Navigator.IsInUse) OnEnter?.Invoke();
    }

    public override void OnDeselected()
    {
        base.OnDeselected();
        if (Engine.Navigator.IsInUse) OnExit?.Invoke();
    }

    IEnumerator<Wait> RepeatAsync()
    {
        var held = 0f;
        var next = RepeatOnClickWhileHeldDelay;
        do
        {
            held += Engine.Clock.Delta;
            if (held >= next)
            {
                hasRepeated = IsRepeating = true;
                Click();
                IsRepeating = false;
                next += held < RepeatOnClickWhileHeldDelayBeforeCalledSuperSpeed
                    ? RepeatOnClickWhileHeldDelayBetweenCalls : RepeatOnClickWhileHeldDelayBetweenCallsSuperSpeed;
            }
            yield return Wait.NextFrame;
        }
        while (Object.ActiveInHierarchy && IsInteractable);
    }
}
