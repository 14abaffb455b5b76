namespace Ostrevan.Client;

/// <summary>The face of something for sale. Parts that it does not have are passed over.</summary>
public sealed partial class ShopItemUILayout : VyrnBehaviour
{
    const float ClosedAlpha = 0.35f;

    TaskHandle countdown;

    public required Label TitleText { get; init; }
    public Label? SubTitleText { get; init; }
    public Label? PriceText { get; init; }
    public TWResourceIcon? ResourceIcon { get; init; }
    public TWImage? SubIcon { get; init; }
    /// <summary>Fades the thing while it cannot be had.</summary>
    public CanvasGroup? ThingGroup { get; init; }
    public Label? MainResourceAmountText { get; init; }
    public SceneObject? MainResourceAmountGroup { get; init; }
    public Label? RibbonText { get; init; }
    public SceneObject? RibbonGroup { get; init; }
    public Label? StockAmountText { get; init; }
    public Label? TimerText { get; init; }
    public SceneObject? TimerGroup { get; init; }
    public TWImage? PassRequirementIndicator { get; init; }
    public MenuNotificationIcon? NotificationIcon { get; init; }
    public SceneObject? SkinPreviewGroup { get; init; }
    public VyrnButton? Button { get; init; }
    /// <summary>What can be had lies on this piece of the common look, the rest on dark wood.</summary>
    public string Ground { get; init; } = "tag";

    public VyrnButton? SelectableButton => Button;

    public void SetLayout(Config config, Member? member)
    {
        ShowThing(config);
        TitleText.SetLocalizedText(config.TitleText);
        Write(SubTitleText, SubTitleText?.Object, config.SubTitleText);
        Write(PriceText, PriceText?.Object, config.PriceText);
        Write(RibbonText, RibbonGroup, config.RibbonText);
        Write(StockAmountText, StockAmountText?.Object, config.StockText);
        PassRequirementIndicator?.SetImageAddress(config.PassRequirementImageAddress);
        SkinPreviewGroup?.SetActive(config.ShowSkinPreview);
        NotificationIcon?.SetData(config.ShowNotificationIcon, config.NotificationNumber);
        SetClosed(config.IsClosed);
        if (Button.Exists()) Button.Interactable = !config.Locked && !config.IsSoldOut;
        CountDown(config, member);
    }

    /// <summary>Takes it off the shelf.</summary>
    public void Lock()
    {
        SetClosed(true);
        if (Button.Exists()) Button.Interactable = false;
    }

    protected override void OnDestroyed()
    {
        countdown.Kill();
        base.OnDestroyed();
    }

    void ShowThing(Config config)
    {
        if (!string.IsNullOrEmpty(config.IconOverrideAddress)) ResourceIcon?.SetIconAddress(config.IconOverrideAddress);
        else if (config.MainResource != null) ResourceIcon?.SetImage(config.MainResource);
        if (string.IsNullOrEmpty(config.SubIconOverrideAddress)) SubIcon?.ClearImage();
        else SubIcon?.SetImageAddress(config.SubIconOverrideAddress);
        var amount = config.ShowMainResourceCount ? config.MainResource.GetAmount(alwaysPositive: true) : 0;
        Write(MainResourceAmountText, MainResourceAmountGroup, amount > 1 ? amount.Localize() : null);
    }

    void SetClosed(bool isClosed)
    {
        if (ThingGroup.Exists()) ThingGroup.Alpha = isClosed ? ClosedAlpha : 1;
        if (Ground != "tag") return;
        Button?.SetBody(isClosed ? "row" : Ground);
        TitleText.Color = isClosed ? Palette.Quiet : Palette.Ink;
        if (PriceText.Exists()) PriceText.Color = isClosed ? Palette.Cream : Palette.Ink;
    }

    /// <summary>To the end of the offer; for what is sold out to its return, in the place of the price.</summary>
    void CountDown(Config config, Member? member)
    {
        countdown.Kill();
        var offset = member?.GetDateOffset() ?? 0;
        TimerGroup?.SetActive(config.ExpiresTimer > 0);
        if (config.ExpiresTimer > 0 && TimerText.Exists())
            countdown = MecUtility.BeginUpdateCountdownLabel(TimerText, config.ExpiresTimer, offset, OnExpired);
        else if (config is { IsSoldOut: true, ResetTimer: > 0, Locked: false } && PriceText.Exists())
            countdown = MecUtility.BeginUpdateCountdownLabel(PriceText, config.ResetTimer, offset,
                () => PriceText.SetLocalizedText("[SOON]"), "[BACK_IN_N]");
    }

    void OnExpired()
    {
        TimerText.SetLocalizedText("[EXPIRED]");
        Lock();
    }

    static void Write(Label? label, SceneObject? group, string? text)
    {
        group?.SetActive(!string.IsNullOrEmpty(text));
        if (label.Exists() && !string.IsNullOrEmpty(text)) label.SetLocalizedText(text);
    }
}
