namespace Ostrevan.Client;

/// <summary>The cell of most rewards, prices and resources: a picture on a background of its rarity, and what it is. It works out
/// by itself what a change needs. Every part but the icon may be missing.</summary>
public partial class SimpleListItem : VyrnScrollListCellView
{
    static readonly Color missingChoice = Palette.Bad;
    string backgroundAddress = "";

    public required TWResourceIcon Icon { get; init; }
    public Label? Label { get; set; }
    /// <summary>A chance or a choice.</summary>
    public Label? SubLabel { get; set; }
    public SceneObject? SubLabelGroup { get; set; }
    public Label? RarityLabel { get; set; }
    /// <summary>Shown for collectables.</summary>
    public SceneObject? RarityLabelGroup { get; set; }
    /// <summary>Whether the name of a collectable already tells its rarity.</summary>
    protected virtual bool NamesRarity => false;
    public Image? Background { get; set; }
    public TWImage? Frame { get; set; }
    public CanvasGroup? CanvasGroup { get; set; }
    public VyrnButton? Button { get; set; }
    /// <summary>Shown while the player has something to choose.</summary>
    public MenuNotificationIcon? Notification { get; set; }
    /// <summary>Shown when a press tells what it may turn out to be.</summary>
    public SceneObject? MoreDetailsGroup { get; set; }

    /// <summary>The key of the text around amounts; empty for none.</summary>
    public string NumberFormat { get; set; } = "[X_N]";
    public bool HideNumberWhenOne { get; set; } = true;
    public bool ColourResourceText { get; set; }

    public Label? MainLabel => Label;

    /// <summary>The type of what is shown; 0 for none.</summary>
    public int Hash { get; set; }
    /// <summary>An id, a tier, a skin or the like; −1 for none.</summary>
    public int Data { get; protected set; } = -1;
    public int RarityIndex { get; protected set; } = -1;
    public int ElementIndex { get; protected set; } = -1;
    /// <inheritdoc cref="ResourceToolTipButton.Level"/>
    public int Level { get; private set; } = 1;

    /// <summary>The picture that stands in for the type's own.</summary>
    public string OverrideSpriteAddress { get; protected set; } = "";

    public float Alpha
    {
        get => CanvasGroup.Exists() ? CanvasGroup.Alpha : 1;
        set
        {
            if (CanvasGroup.Exists()) CanvasGroup.Alpha = value;
        }
    }

    /// <summary>Who plays, when somebody does.</summary>
    internal static Member? Player => MenuSystem.Get(MenuSystem.LayerType.Popup)?.GetCurrentRoomController()?.NetMember;

    public virtual void SetColorScheme(ShopColorScheme scheme) { }

    public void SetNotificationData(bool active, int notifications = 0) => Notification?.SetData(active, notifications);

    public void SetIconColor(Color color) => Icon.SetIconColor(color);

    /// <summary>The change with the chance of getting it, in percent.</summary>
    public virtual void SetData(ResourceChange? change, float chance, bool useSmallBackgrounds = false)
    {
        SetData(change, chance is > 0 and < 100, useSmallBackgrounds);
        // Rounded, it would be sure to come, or never.
        var told = chance is > 0 and < 100 ? Math.Clamp(chance, 0.01f, 99.99f) : chance;
        SubLabel?.SetLocalizedText("[PERCENT_N%]", told.Localize(2));
    }

    /// <summary>A price, and how much of it the player owns.</summary>
    /// <param name="overrideRequiredAmount">Below 0 the change tells the amount.</param>
    /// <param name="removeFromPlayerAmount">What the player owns but cannot spend.</param>
    public virtual void SetDataWithPlayerResourceAmounts(ResourceChange? change, Member? member, bool setSubLabelActive = false,
        bool useSmallBackgrounds = false, bool showPlayerResources = true, int overrideRequiredAmount = -1, int removeFromPlayerAmount = 0,
        string playerResourceFormat = "[N_SLASH_N]")
    {
        SetData(change, setSubLabelActive, useSmallBackgrounds);
        if (change == null || member == null || !showPlayerResources) return;
        var required = overrideRequiredAmount < 0 ? change.GetAmount(alwaysPositive: true) : overrideRequiredAmount;
        if (required == 0 || HideNumberWhenOne && required < 2) return;
        var isInCrowns = change is ChangeIntRemove cost && cost.IsCrowns();
        var owned = (isInCrowns ? member.Crowns : change.GetAmountOwnedFromMember(member)) - Math.Max(0, removeFromPlayerAmount);
        var color = owned < required ? "Resource_CannotAfford" : "Label_Text_white";
        if (RewardUtility.ShouldShowPlayerResourceAmount(change))
            Label?.SetLocalizedText(
                playerResourceFormat, $"{TextUtility.ColorString(color, owned.Localize())}<size=75%>", required.Localize());
        else Label?.SetLocalizedText(TextUtility.ColorString(color, required.Localize()));
        PlaceIcon();
    }

    // The forms in which everything ends.

    /// <summary>An item, a spell or a minion.</summary>
    /// <param name="resourceId">The one that is owned; 0 for none.</param>
    public virtual void SetData(int hash, int collectableId, int rarityIndex, int elementIndex, string textId,
        bool setSubLabelActive = false, bool useSmallBackgrounds = false, long resourceId = 0)
    {
        Hash = hash;
        Data = collectableId;
        RarityIndex = rarityIndex;
        ElementIndex = elementIndex;
        Level = 1;
        LoadBackground(rarityIndex, useSmallBackgrounds);
        Icon.SetCollectableIcon(collectableId, rarityIndex, elementIndex, resourceId);
        SetData(textId, setSubLabelActive);
    }

    /// <summary>A resource by its type. The cell is invisible for one that is not known.</summary>
    public virtual void SetData(int resourceHash, string textId, int data = -1, bool setSubLabelActive = false,
        bool useSmallBackgrounds = false, string? overrideSpriteName = null)
    {
        Hash = resourceHash;
        Data = data;
        if (!ResourceCache.HashType.ContainsKey(resourceHash))
        {
            CanvasGroup?.SetActive(false);
            return;
        }
        LoadBackground(RewardUtility.GetResourceRarityColorIndex(resourceHash, data), useSmallBackgrounds);
        if (string.IsNullOrEmpty(overrideSpriteName)) Icon.SetBaseResourceIcon(resourceHash, data);
        else Icon.SetIconAddress(overrideSpriteName);
        SetData(textId, setSubLabelActive);
        OverrideSpriteAddress = overrideSpriteName ?? "";
    }

    public virtual void SetData(string iconSpriteKey, string textId, bool setSubLabelActive, string subLabelTextId)
    {
        SubLabel?.SetLocalizedText(subLabelTextId);
        SetData(iconSpriteKey, textId, setSubLabelActive);
    }

    public virtual void SetData(string iconSpriteKey, string textId, bool setSubLabelActive, int resourceHash = 0)
    {
        Icon.SetIconAddress(iconSpriteKey);
        SetData(textId, setSubLabelActive);
        Hash = resourceHash;
        Data = -1;
    }

    public virtual void SetData(string textId, bool setSubLabelActive)
    {
        CanvasGroup?.SetActive(true);
        if (ColourResourceText && ResourceCache.HashType.TryGetValue(Hash, out var type)
            && ColorPaletteManager.TryGetColor($"ResourceColor_{type}", out var color))
            textId = TextUtility.ColorString(color, LocalizationManager.GetText(textId));
        Label?.SetLocalizedText(textId);
        SubLabelGroup?.SetActive(setSubLabelActive);
        OverrideSpriteAddress = "";
        TooltipHelpFileBase = "";
        PlaceIcon();
    }

    public void ShowLabel(bool isShown)
    {
        Label?.Object.SetActive(isShown);
        PlaceIcon();
    }

    /// <summary>How much of a currency of its own an adventure or the like holds; nothing for an ordinary one.</summary>
    public void SetData(int hash, IResourceCurrencyParent? parent)
    {
        if (RewardUtility.GetCurrencyFileBase(hash, parent) is not { } fileBase) return;
        SetData(AssetAddressUtility.ResourceIcon(fileBase), parent!.GetInt(hash).Localize(), setSubLabelActive: false);
        TooltipHelpFileBase = fileBase;
    }

    public virtual void SetData(PvPTourneyData.TourneyType tourneyType, ChangeIntAdd prize) =>
        SetPrize(tourneyType, prize.Value, prize.Hash);

    public virtual void SetData(PvPTourneyData.TourneyType tourneyType, ChangeIntSet prize) =>
        SetPrize(tourneyType, prize.Value, prize.Hash);

    void SetPrize(PvPTourneyData.TourneyType tourneyType, int amount, int hash) => SetData(AssetAddressUtility.PvPTourneyIcon(tourneyType),
        LocalizationUtility.GetAmountOf(amount.Localize(), LocalizationCodesUtility.GetResourceName(hash, plural: amount != 1)),
        setSubLabelActive: false);

    // Amounts.

    public virtual string GetNumberString(int number, string resourceName) => GetNumberString(number);
    public virtual string GetNumberString(int number, int resourceHash = 0) => FormatNumber(number, NumberFormat);
    public virtual string GetNumberString(long number, int resourceHash = 0) => FormatNumber(number, NumberFormat == "" ? "" : "[X_N]");
    public virtual string GetEnergyNumberString(int number, string tokenType) => GetNumberString(number);
    public virtual string GetCollectableNumberString(int number, int resourceHash, int collectableId, int rarityIndex) =>
        GetNumberString(1, resourceHash);

    string FormatNumber(long number, string format)
    {
        if (number <= 1 && HideNumberWhenOne) return "";
        return format == "" ? number.Localize() : LocalizationManager.GetText(format, number.Localize());
    }

    // Backgrounds.

    public virtual void LoadBackground(int rarityIndex, bool useSmallBackgrounds)
    {
        if (!Background.Exists()) return;
        if (useSmallBackgrounds)
        {
            Frame?.ClearImage();
            LoadBackground(AssetAddressUtility.ResourceBackground(rarityIndex, small: true));
            return;
        }
        LoadBackground(AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex(rarityIndex)));
        Frame?.SetImageAddress(AssetAddressUtility.ResourceRarityFrame(rarityIndex));
    }

    public virtual void LoadEvolveBackground(int baseRarityIndex, bool isSmall = true)
    {
        if (!Background.Exists()) return;
        LoadBackground(AssetAddressUtility.EvolveBackground(baseRarityIndex, isSmall));
        Frame?.ClearImage();
    }

    void LoadBackground(string address)
    {
        if (address == backgroundAddress) return;
        backgroundAddress = address;
        ClientAssetManager.Inst?.BeginLoadAsset<Sprite>(address, OnBackgroundLoaded, this);
    }

    void OnBackgroundLoaded(Sprite? sprite)
    {
        if (!Background.Exists()) return;
        Background.TryReleaseOverrideSpriteAsset(this);
        Background.OverrideSprite = sprite;
    }
}
