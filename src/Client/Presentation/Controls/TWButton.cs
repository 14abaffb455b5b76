namespace Ostrevan.Client;

/// <summary>A button with a text and a picture. Parts that it does not have are passed over.</summary>
public class TWButton : VyrnBehaviour
{
    public VyrnButton? Button { get; set; }
    public Label? Label { get; set; }
    public Image? Icon { get; set; }

    /// <summary>For a button of the kit, whose text it then writes.</summary>
    public static TWButton On(Button button) =>
        button.Object.AddComponent(
            new TWButton
            {
                Button = (VyrnButton)button, Label = button.Object.GetComponentsInChildren<Label>(includeInactive: true).FirstOrDefault(),
            });

    public void SetText(string key, params string[] arguments) => Label.SetLocalizedText(key, arguments);
    public void SetText(int value) => Label?.SetLocalizedText(value);
    public void SetText(float value) => Label?.SetLocalizedText(value);

    public void SetTextColor(Color color)
    {
        if (Label.Exists()) Label.Color = color;
    }

    /// <summary>For a text that shrinks to fit, this is the largest size.</summary>
    public void SetLabelTextSize(float size)
    {
        if (Label.Exists()) Label.FontSize = size;
    }

    public bool IsInteractable() => Button is { Interactable: true };

    public void SetInteratable(bool interactable)
    {
        if (Button.Exists()) Button.Interactable = interactable;
    }

    public void SetIconActive(bool active)
    {
        if (Icon.Exists()) Icon.Object.SetActive(active);
    }

    /// <summary>Of several pictures on their way, the last to arrive stays.</summary>
    public virtual void SetIcon(string address)
    {
        if (Icon.Exists()) ClientAssetManager.Inst.BeginLoadAsset<Sprite>(address, OnIconLoaded, this);
    }

    public void OnIconLoaded(Sprite? sprite)
    {
        if (!Icon.Exists()) return;
        ClearImage();
        Icon.OverrideSprite = sprite;
    }

    public void ClearImage() => Icon.TryReleaseOverrideSpriteAsset(this);

    public void RefreshVisuals(bool instant = false) => Button?.RefreshVisuals(instant);
    public void SetVisualTheme(string theme, bool instant = false) => Button?.SetVisualTheme(theme, instant);
    public void SetCustomVisualState(VisualStateFlagType state, bool instant = false) => Button?.SetCustomVisualState(state, instant);
}
