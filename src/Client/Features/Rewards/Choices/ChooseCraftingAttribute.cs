using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Something about a piece of gear that the player may choose: the choice, or a sign that it is still to be made.</summary>
public class ChooseCraftingAttribute : VyrnScrollListCellView
{
    public enum CraftingAttribute { None, Slot, Element, Set }

    const float ButtonWidth = 176, ButtonHeight = 124, DieSize = 34;

    protected const string Die = "SA_MenuIcons[dice]";

    string iconAddress = "";

    /// <param name="signs">What stands for each attribute, in order, as long as it has no value.</param>
    protected ChooseCraftingAttribute(params string[] signs) =>
        Placeholders = [.. signs.Select(static sign => PlaceIcon(Kit.Icon(sign, 0).Object))];

    public TWResourceIcon ResultIcon { get; } = TWResourceIcon.Create();
    public required SelectableVisualController VisualController { get; init; }
    public VyrnButton? Button { get; init; }
    public SceneObject[] Placeholders { get; }
    public SceneObject RandomIcon { get; } = Kit.Icon(Die, DieSize).Object;
    public Label DescriptionLabel { get; } = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
    public MenuNotificationIcon? NotificationIcon { get; private set; }

    public bool IsActive { get; private set; }

    /// <summary>Opens the choice, and shows a "!" until it has been made.</summary>
    public static ChooseCraftingAttribute CreateButton(Action onClick)
    {
        var button = (VyrnButton)Kit.NewButton();
        button.Clicked = onClick;
        var attribute = new ChooseCraftingAttribute("SA_MenuIcons[gear]", "SA_ElementTypes[fire]", "SA_MenuIcons[shield]")
        {
            Button = button, VisualController = new SelectableVisualController { Source = button },
        };
        attribute.NotificationIcon = MenuNotificationIcon.OnCorner(attribute.BuildOn(button, "button", ButtonWidth, ButtonHeight));
        return attribute;
    }

    protected SceneObject BuildOn(Selectable control, string part, float width, float height, params SceneObject[] over)
    {
        var body = Kit.Pressable("Choice", control, part,
        [
            PlaceIcon(ResultIcon.Object), .. Placeholders,
            RandomIcon.Placed(Vector2.One, new Vector2(-8)), DescriptionLabel.Object.Within(new(0.05f, 0.02f), new(0.95f, 0.33f)), .. over,
        ]);
        body.Add(this);
        body.Add(VisualController);
        Placeholders.SetActive(false);
        RandomIcon.SetActive(false);
        return body.Sized(width, height);
    }

    static SceneObject PlaceIcon(SceneObject icon) => icon.Within(new(0.14f, 0.34f), new(0.86f, 0.94f));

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
        ResultIcon.SetImage(change);
        SetDescription(LocalizationCodesUtility.GetResourceName(change.GetResourceHash()));
    }

    public void SetDescription(string text)
    {
        DescriptionLabel.Object.SetActive(text != "");
        if (text != "") DescriptionLabel.SetLocalizedText(text);
    }

    public virtual void Refresh()
    {
        if (iconAddress == "") ResultIcon.ClearImage();
        else ResultIcon.SetIconAddress(iconAddress);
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
