namespace Ostrevan.Client;

/// <summary>A number with buttons that step through its range. -1 stands for no number.</summary>
public sealed class CycleValueInt : VyrnBehaviour
{
    public Label? Text { get; set; }
    public Button? ButtonDecrease { get; set; }
    public Button? ButtonIncrease { get; set; }
    public Button? ButtonDecreaseMin { get; set; }
    public Button? ButtonIncreaseMax { get; set; }
    public Button?[] ExtraButtonDecreases { get; set; } = [];
    public Button?[] ExtraButtonIncreases { get; set; } = [];

    /// <summary>Whether a step over one end leads to the other.</summary>
    public bool CanWrapValue { get; set; } = true;
    public int MinValue { get; set; }
    public int ExclusiveMaxValue { get; set; } = -1;
    public bool HideButtonsIfNoOptions { get; set; } = true;
    public bool HideButtonsIfInactive { get; set; }
    public bool UpdateText { get; set; }

    public event Action<int>? OnValueChanged;

    int _value = -1;

    public int Value
    {
        get => _value;
        set
        {
            _value = Bring(value);
            ValidateButtons();
            OnValueChanged?.Invoke(_value);
            ShowValue();
        }
    }

    /// <summary>Tells nobody. A value beyond the range becomes 0.</summary>
    public void Init(int value, int exclusiveMax, int min)
    {
        MinValue = Math.Max(min, 0);
        ExclusiveMaxValue = exclusiveMax;
        _value = MinValue >= exclusiveMax ? -1 : value >= exclusiveMax ? 0 : value;
        ShowValue();
        ValidateButtons();
        if (!HideButtonsIfNoOptions) return;
        var hasOptions = exclusiveMax != 0 && exclusiveMax != MinValue + 1;
        ButtonDecrease?.Object.SetActive(hasOptions);
        ButtonIncrease?.Object.SetActive(hasOptions);
    }

    public void SetValueWithoutNotify(int value) => Init(value, ExclusiveMaxValue, MinValue);

    public void IncrementValue() => Value++;
    public void DecrementValue() => Value--;
    public void ButtonMinValue() => Value = MinValue;
    public void ButtonMaxValue() => Value = ExclusiveMaxValue - 1;

    public void ValidateButtons()
    {
        var hasOptions = ExclusiveMaxValue >= 2;
        SetUsable([ButtonDecrease, .. ExtraButtonDecreases], hasOptions && (CanWrapValue || _value != MinValue));
        SetUsable([ButtonIncrease, .. ExtraButtonIncreases], hasOptions && (CanWrapValue || _value + 1 < ExclusiveMaxValue));
    }

    protected override void OnStarted() => ValidateButtons();

    int Bring(int value)
    {
        var width = ExclusiveMaxValue - MinValue;
        if (width <= 0) return -1;
        if (!CanWrapValue) return Math.Clamp(value, MinValue, ExclusiveMaxValue - 1);
        return MinValue + ((value - MinValue) % width + width) % width;
    }

    void SetUsable(Button?[] buttons, bool isUsable)
    {
        foreach (var button in buttons.OfType<Button>())
        {
            button.Interactable = isUsable;
            if (HideButtonsIfInactive) button.Object.SetActive(isUsable);
        }
    }

    void ShowValue()
    {
        if (UpdateText) Text?.SetLocalizedText(_value);
    }
}
