namespace Ostrevan.Client;

/// <summary>A tile of a menu's choices, in one of the colours of the shop. Parts that it does not have are passed over.</summary>
public partial class MetroTile : VyrnBehaviour
{
    public Label? TitleText { get; set; }
    public Label? SubTitleText { get; set; }
    public Label? LowerBarText { get; set; }
    public TWImage? BackgroundImage { get; set; }
    public TWImage? DungeonBackgroundImage { get; set; }
    public TWImage? GradientImage { get; set; }
    public Image? TopGradient { get; set; }
    /// <summary>Take the colour of the scheme.</summary>
    public IReadOnlyList<Image> ColoredImages { get; set; } = [];
    public TWResourceIcon? ResourceIcon { get; set; }
    public VyrnButton? Button { get; set; }
    public VyrnToggle? Toggle { get; set; }
    public SceneObject? CostGroup { get; set; }
    public Label? CostText { get; set; }
    /// <summary>Shown from the start.</summary>
    public Config? DefaultConfig { get; set; }

    public string BackgroundImageOverride { get; private set; } = "";

    public bool Interactable
    {
        get => Button.Exists() && Button.Interactable || Toggle.Exists() && Toggle.Interactable;
        set
        {
            if (Button.Exists()) Button.Interactable = value;
            if (Toggle.Exists()) Toggle.Interactable = value;
        }
    }

    public virtual void SetLayout(Config config)
    {
        SetColorScheme(config.ColorScheme, config.BackgroundImageOverride);
        if (config.IconOverrideAddress != "") SetIconImage(config.IconOverrideAddress);
        else if (config.ResourceHash != 0) SetIconImage(config.ResourceHash, config.ResourceData);
        else if (config.ResourceChange != null) SetIconImage(config.ResourceChange);
        ResourceIcon?.SetIconColor(config.IconColor);
        Interactable = !config.Locked;
        SetText(config.TitleText, config.SubTitleText);
        CostGroup?.SetActive(config.CostText != "");
        if (config.CostText != "") CostText?.SetLocalizedText(config.CostText);
    }

    /// <param name="backgroundImageOverride">A picture in place of the scheme's own.</param>
    public void SetColorScheme(ShopColorScheme scheme, string backgroundImageOverride = "")
    {
        BackgroundImageOverride = backgroundImageOverride;
        if (backgroundImageOverride != "") BackgroundImage?.SetImageAddress(backgroundImageOverride);
        if (scheme == ShopColorScheme.None)
        {
            // The texts must be readable on any picture.
            if (backgroundImageOverride != "")
                GradientImage?.SetImageAddress(AssetAddressUtility.GetShopColorSchemeGradient(ShopColorScheme.Black));
            return;
        }
        if (backgroundImageOverride == "") BackgroundImage?.SetImageAddress(AssetAddressUtility.GetShopColorSchemeBackground(scheme));
        GradientImage?.SetImageAddress(AssetAddressUtility.GetShopColorSchemeGradient(scheme));
        if (SubTitleText.Exists()) SubTitleText.Color = ColorPaletteManager.GetColorForShop(scheme, text: true);
        foreach (var image in ColoredImages) image.Color = ColorPaletteManager.GetColorForShop(scheme, text: false);
    }

    public void SetTheme(ShopColorScheme scheme, bool instant = false) => SetTheme($"{scheme}", instant);

    public void SetTheme(string theme, bool instant = false)
    {
        Button?.SetVisualTheme(theme, instant);
        Toggle?.SetVisualTheme(theme, instant);
    }

    /// <param name="forceIfEmpty">Whether an empty text clears the label.</param>
    /// <param name="overrideLocalize">Whether the texts are shown as they are.</param>
    public void SetText(string? title, string? subtitle, bool forceIfEmpty = false, bool overrideLocalize = false)
    {
        SetTextElement(TitleText, title, forceIfEmpty, overrideLocalize);
        SetTextElement(SubTitleText, subtitle, forceIfEmpty, overrideLocalize);
    }

    public static void SetTextElement(Label? label, string? text, bool forceIfEmpty = false, bool overrideLocalize = false)
    {
        if (!label.Exists() || string.IsNullOrEmpty(text) && !forceIfEmpty) return;
        if (overrideLocalize) label.SetLocalizedTextAndOverrideLocalize(text);
        else label.SetLocalizedText(text);
    }

    public void SetSubtitleText(string text) => SubTitleText?.SetLocalizedText(text);

    public void SetBarText(string text, Anchor alignment = Anchor.MiddleLeft)
    {
        if (!LowerBarText.Exists()) return;
        LowerBarText.SetLocalizedText(text);
        LowerBarText.Alignment = alignment;
    }

    public void SetTopGradientColor(Color color)
    {
        if (TopGradient.Exists()) TopGradient.Color = color;
    }

    public void SetBackgroundImage(string address) => BackgroundImage?.SetImageAddress(address);

    /// <param name="aspectRatio">Width by height of the picture.</param>
    public void SetBackgroundImage(string address, float aspectRatio)
    {
        if (BackgroundImage?.Image?.GetComponent<AspectFitter>() is { } fitter) fitter.Ratio = aspectRatio;
        SetBackgroundImage(address);
    }

    public void SetDungeonBackgroundImage(int chapterIndex)
    {
        var address = AssetAddressUtility.DungeonBackground(chapterIndex);
        if (DungeonBackgroundImage.Exists()) SetBackgroundImage(address);
        else SetBackgroundImage(address, Constants.DungeonBackgroundAspectRatio);
    }

    public void SetDungeonBackgroundImage(string address) => DungeonBackgroundImage?.SetImageAddress(address);

    public void SetIconImage(string address) => ResourceIcon?.SetIconAddress(address);
    public void SetIconImage(int hash, int data = -1) => ResourceIcon?.SetBaseResourceIcon(hash, data);
    public void SetIconImage(ResourceChange? change) => ResourceIcon?.SetImage(change);

    /// <summary>The price is hidden without a text.</summary>
    public void SetCostText(string text)
    {
        if (!CostText.Exists()) return;
        CostGroup?.SetActive(text != "");
        CostText.Text = text;
    }

    public void SetCostText(ResourceChange cost, Member? member, string format = "", bool iconFirst = false) =>
        SetCostText([cost], member, format, iconFirst);

    /// <param name="format">A key that takes the price.</param>
    public void SetCostText(IReadOnlyCollection<ResourceChange>? costs, Member? member, string format = "", bool iconFirst = false)
    {
        if (!CostText.Exists()) return;
        var text = costs is null or { Count: 0 }
            ? "" : RewardUtility.GetDisplayResourceCosts(costs, iconFirst, member: member, showPlayerResourceAmount: false);
        SetCostText(text == "" || format == "" ? text : LocalizationManager.GetText(format, text));
    }

    protected override void OnStarted()
    {
        if (DefaultConfig != null) SetLayout(DefaultConfig);
    }

    /// <summary>What a tile shows. Texts are keys.</summary>
    public record Config
    {
        public Config() { }

        public Config(LiveEventData liveEvent)
        {
            TitleText = liveEvent.Name ?? "";
            SubTitleText = liveEvent.EventType.LocalizeHelp();
            BackgroundImageOverride = AssetAddressUtility.DungeonBackground(liveEvent.DungeonBackgroundIndex);
        }

        public ShopColorScheme ColorScheme { get; init; } = ShopColorScheme.None;
        public string BackgroundImageOverride { get; init; } = "";
        public string TitleText { get; init; } = "";
        public string SubTitleText { get; init; } = "";
        public string IconOverrideAddress { get; init; } = "";
        public int ResourceHash { get; init; }
        public int ResourceData { get; init; } = -1;
        public ResourceChange? ResourceChange { get; init; }
        public Color IconColor { get; init; } = Color.White;
        public bool Locked { get; init; }
        public string CostText { get; init; } = "";
    }
}
