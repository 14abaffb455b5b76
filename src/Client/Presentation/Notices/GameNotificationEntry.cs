namespace Ostrevan.Client;

/// <summary>One notice: a title on a coloured strip, a line of text and, where there is one, a picture. The same one is filled
/// anew each time.</summary>
public sealed partial class GameNotificationEntry : VyrnBehaviour
{
    Action? onNotificationSelected;

    public CanvasGroup ImageGroup { get; set; } = null!;
    public Label TitleText { get; set; } = null!;
    public Label Text { get; set; } = null!;
    public TWImage Icon { get; set; } = null!;
    /// <summary>A number or word on the picture.</summary>
    public Label? IconLabel { get; set; }
    public TWImage? HeaderBackground { get; set; }
    public Button? NotificationButton { get; set; }
    public bool IsLoading => Icon.IsLoadingAsset || HeaderBackground is { IsLoadingAsset: true };

    public void Init(string textTitle, string text, string iconAddress, string headerAddress, string iconText, Action? onSelected = null)
    {
        TitleText.SetLocalizedText(textTitle);
        Text.SetLocalizedText(text);
        IconLabel?.SetLocalizedText(iconText);
        Icon.SetImageAddress(iconAddress);
        onNotificationSelected = onSelected;
        if (NotificationButton != null) NotificationButton.Interactable = onSelected != null;
        // What cannot be pressed must not cover what can.
        ImageGroup.BlocksRaycasts = onSelected != null;
        HeaderBackground?.ClearImage();
        HeaderBackground?.SetImageAddress(headerAddress);
    }

    /// <summary>A notice can be pressed once.</summary>
    public void ButtonNotificationSelected()
    {
        onNotificationSelected?.Invoke();
        if (NotificationButton != null) NotificationButton.Interactable = false;
    }
}
