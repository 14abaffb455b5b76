namespace Ostrevan.Client;

/// <summary>Keeps a label on the text of a key when the language or the player's input changes.</summary>
public sealed class Localize : VyrnBehaviour
{
    /// <summary>The label of the same object, unless the template names another.</summary>
    public Label? TextField { get; set; }

    public string LocalizationCode { get; set; } = "";
    public Action? OnLocalizationChangedCallback { get; set; }

    protected override void OnCreated()
    {
        TextField ??= GetComponent<Label>();
        OnLocalizationChanged();
        Engine.Mapping.LastActiveChanged += OnControlSchemeChanged;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Engine.Mapping.LastActiveChanged -= OnControlSchemeChanged;
    }

    public void UpdateLocaliation(string newLocalizationCode)
    {
        TextField ??= GetComponent<Label>();
        LocalizationCode = newLocalizationCode;
        OnLocalizationChanged();
    }

    public void OnLocalizationChanged()
    {
        if (!Enabled) return;
        TextField.SetLocalizedText(LocalizationCode);
        OnLocalizationChangedCallback?.Invoke();
    }

    void OnControlSchemeChanged(ActiveController newInputType) => OnLocalizationChanged();
}
