namespace Ostrevan.Client;

/// <summary>Where the choice was asked for: a resource that was chosen, or a place that is still free.</summary>
public sealed class ChooseResourceItemResult : ListCell
{
    const float Width = 210, Height = 190;

    public static Template<ChooseResourceItemResult> Template { get; } = new("ChosenResource", Build);

    public required TWResourceIcon ResourceImage { get; init; }
    public required Label ResourceDescriptionLabel { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }
    public Action? ButtonCallback { get; set; }

    /// <summary>0 for a free place.</summary>
    public int Hash { get; private set; }
    public int Amount { get; private set; }

    static ChooseResourceItemResult Build()
    {
        ChooseResourceItemResult cell = null!;
        var press = Kit.NewButton();
        press.Clicked = () => cell.ButtonOnSelect();
        var picture = TWResourceIcon.Create();
        var name = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        var body = Kit.Pressable("Chosen", press, "slot", picture.Object.Within(new(0.2f, 0.36f), new(0.8f, 0.95f)),
            name.Object.Within(new(0.05f, 0.03f), new(0.95f, 0.34f)));
        cell = new ChooseResourceItemResult
        {
            ResourceImage = picture, ResourceDescriptionLabel = name, NotificationIcon = MenuNotificationIcon.OnCorner(body),
        };
        body.Sized(Width, Height).Add(cell);
        return cell;
    }

    public void SetData(string resourceType, int amount) => SetData(ResourceCache.TypeHash[resourceType], amount);

    public void SetData(int hash, int amount)
    {
        Keep(hash, amount);
        if (hash == 0) return;
        ResourceImage.SetBaseResourceIcon(hash);
        ResourceDescriptionLabel.SetLocalizedText(
            "[STRING_MULTIPLIED_N]", LocalizationCodesUtility.GetResourceName(hash).Localize(), amount.Localize());
    }

    /// <summary>Says what is to be chosen.</summary>
    public void SetData(string description, string iconAddress)
    {
        Keep(hash: 0, amount: 0);
        ResourceImage.SetIconAddress(iconAddress);
        ResourceDescriptionLabel.Text = description;
    }

    public void ButtonOnSelect() => ButtonCallback?.Invoke();

    void Keep(int hash, int amount)
    {
        Hash = hash;
        Amount = amount;
        NotificationIcon.SetData(hash == 0);
    }
}
