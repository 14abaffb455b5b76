namespace Ostrevan.Client;

/// <summary>Something about a piece of gear that the player may choose: the choice, or a sign that it is still to be made.</summary>
public class ChooseCraftingAttribute : VyrnScrollListCellView
{
    public enum CraftingAttribute { None, Slot, Element, Set }

    string iconAddress = "";

    public TWResourceIcon? ResultIcon { get; init; }
    public required SelectableVisualController VisualController { get; init; }
    public VyrnButton? Button { get; init; }
    /// <summary>One for each attribute, in order.</summary>
    public required SceneObject[] Placeholders { get; init; }
    public required SceneObject RandomIcon { get; init; }
    public SceneObject? DescriptionGroup { get; init; }
    public Label? DescriptionLabel { get; init; }
    public MenuNotificationIcon? NotificationIcon { get; init; }

    public bool IsActive { get; private set; }

    /// <param name="random">Whether chance decides; without an answer its sign stays as it is.</param>
    public void SetData(CraftingAttribute attribute, bool active, string theme, bool? random = null)
    {
        iconAddress = "";
        ToggleActive(active);
        SetVisualTheme(theme);
        if (random is { } isRandom) RandomIcon.SetActive(isRandom);
        ShowPlaceholder(attribute);
    }

    /// <summary>In the colours of whoever makes such gear.</summary>
    public void SetData(CraftingAttribute attribute, GearCategory category, bool active, bool? random = null) => SetData(
        attribute, active, category switch { GearCategory.Weapon => "Weaponsmith", GearCategory.Armor => "Armorer",
            GearCategory.Accessory => "Artisan", _ => "" }, random);

    public void SetIcon(string address, bool active)
    {
        iconAddress = address;
        ShowPlaceholder(CraftingAttribute.None);
        RandomIcon.SetActive(false);
        ToggleActive(active);
        Refresh();
    }

    public virtual void SetIcon(ResourceChange change, bool active)
    {
        iconAddress = "";
        ShowPlaceholder(CraftingAttribute.None);
        RandomIcon.SetActive(false);
        ToggleActive(active);
        ResultIcon?.SetImage(change);
        SetDescription(LocalizationCodesUtility.GetResourceName(change.GetResourceHash()));
    }

    public void SetDescription(string text)
    {
        DescriptionGroup?.SetActive(text != "");
        if (text != "") DescriptionLabel?.SetLocalizedText(text);
    }

    public virtual void Refresh()
    {
        if (iconAddress == "") ResultIcon?.ClearImage();
        else ResultIcon?.SetIconAddress(iconAddress);
        NotificationIcon?.SetData(IsActive && iconAddress == "");
    }

    public virtual void ToggleActive(bool active)
    {
        IsActive = active;
        VisualController.SetCustomVisualState(active ? VisualStateFlagType.None : VisualStateFlagType.Locked, instant: false);
        if (Button != null) Button.Interactable = active;
    }

    public virtual void SetVisualTheme(string theme)
    {
        Button?.SetVisualTheme(theme, instant: false);
        Refresh();
    }

    void ShowPlaceholder(CraftingAttribute attribute)
    {
        for (var i = 0; i < Placeholders.Length; i++) Placeholders[i].SetActive(i + 1 == (int)attribute);
    }
}
