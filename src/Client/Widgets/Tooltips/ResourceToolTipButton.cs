using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Explains a resource when it is pressed: each kind has a tooltip or a menu that tells most about it.</summary>
public sealed class ResourceToolTipButton : VyrnBehaviour
{
    const string Skins = "SkinsOwned_";

    public VyrnButton? Button { get; set; }
    public Anchor TooltipAnchor { get; set; } = Anchor.LowerLeft;
    /// <summary>For a button that always explains the same.</summary>
    public string ResourceType { get; set; } = "";
    public int Hash { get; set; }
    /// <summary>The id of a collectable, the tier of a chest, the number of a skin, pack or frame.</summary>
    public int Data { get; set; } = -1;
    public int RarityIndex { get; set; } = -1;
    public int ElementIndex { get; set; } = -1;
    /// <summary>Of a spell, which does more with each.</summary>
    public int Level { get; set; } = 1;
    /// <summary>For energy and the currencies of seasons, which share one type.</summary>
    public string TooltipHelpFileBase { get; set; } = "";
    /// <summary>The picture that stands in for the type's own.</summary>
    public string OverrideIconAddress { get; set; } = "";

    /// <summary>The one that is owned; 0 for none.</summary>
    public long ResourceId { get; set; }
    /// <summary>What the player owns tells all that is known of it, in place of what such things are.</summary>
    public bool ShowDetailsPanelInsteadOfTooltip { get; set; }

    /// <summary>Materials tell where they can be had, in place of what they are.</summary>
    public bool ShowMaterialFinderInsteadOfTooltip { get; set; }

    /// <summary>What the menu is told that shows where a material can be had.</summary>
    public static Func<string, VyrnMenu.MenuData> DescribeMaterial { get; set; } = null!;

    /// <summary>What the menu is told that shows a collectable of the player's, beside a place.</summary>
    public static Func<Vector2, ICollectable, Anchor, VyrnMenu.MenuData> DescribeOwned { get; set; } = null!;

    static Member? Member => MenuSystem.Get(MenuSystem.LayerType.Popup)?.GetCurrentRoomController()?.NetMember;

    /// <summary>Forgets what the button explained before: cells are used for one resource after another.</summary>
    public void SetData(int hash, int data = -1, int rarityIndex = -1, int elementIndex = -1, long resourceId = 0)
    {
        TooltipHelpFileBase = "";
        OverrideIconAddress = "";
        Hash = hash;
        Data = data;
        RarityIndex = rarityIndex;
        ElementIndex = elementIndex;
        Level = 1;
        ResourceId = resourceId;
    }

    public void SetData(int hash, string tooltipFileBase)
    {
        SetData(hash);
        TooltipHelpFileBase = tooltipFileBase;
    }

    /// <exception cref="ArgumentException">The change is no resource that could be explained.</exception>
    public void SetData(ResourceChange? change)
    {
        switch (change)
        {
            case ChangeIntAddEnergy energy: SetData(energy.Hash, AssetAddressConstants.EnergyFileBase(energy.TokenType)); break;
            case ChangeIntAddSeasonCurrency currency: SetData(
                currency.Hash, AssetAddressConstants.SeasonCurrencyFileBase(currency.SeasonType ?? "")); break;
            case ChangeIntAdd or ChangeIntAddFollowerCrystal or ChangeIntAddRandomFromPool or ChangeIntRemove or ChangeLongAdd:
                SetData(change.GetResourceHash());
                break;
            case ChangeObjectAdd added when added.IsCollectable():
                added.GetCollectableVariables(out var level, out var rarity, out var element, out var id);
                SetData(added.GetResourceHash(), id == 0 ? -1 : id, rarity, element, added.ResourceId);
                Level = level;
                break;
            case ChangeObjectAdd added: SetData(added.GetResourceHash(), added.IsChest() ? added.GetChestTier() : -1); break;
            case ChangeObjectRemoveCollectable removed:
                SetData(
                    removed.GetResourceHash(), removed.CollectableId, removed.RarityIndex, removed.ElementIndex, removed.ResourceId);
                break;
            case ChangeBitArrayFlagAdd flag: SetData(flag); break;
            case ChangeNavigate: throw new ArgumentException("We shouldn't have any ChangeNavigate data here!");
        }
    }

    public void SetButtonActive(bool active) => Button?.Interactable = active;

    public void ShowTooltip()
    {
        if (Hash == 0 && ResourceType != "") Hash = ResourceCache.TypeHash[ResourceType];
        if (Hash == 0 && TooltipHelpFileBase == "" || MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        if (FindMenu(TooltipMenu.PositionOf(Transform, popups)) is var (address, data)) popups.BeginPushChildMenu(address, data);
    }

    void SetData(ChangeBitArrayFlagAdd flag)
    {
        var type = flag.ResourceTypeNoIndex;
        if (!type.StartsWith("SkinsOwned", StringComparison.Ordinal) && type is not ("EmojiPacksOwned" or "PortraitFramesOwned"))
            throw new ArgumentException("Unsupported bitArrayFlagAdd type: " + type);
        SetData(ResourceCache.TypeHash[type], flag.Value);
    }

    (string Address, VyrnMenu.MenuData Data)? FindMenu(Vector3 place)
    {
        var type = ResourceCache.HashType.GetValueOrDefault(Hash, "");
        var rarity = RewardUtility.GetResourceRarityColorIndex(Hash, Data);
        // Without an id it is one of several, and only its kind can be told.
        if (type is "Spell" or "Item" or "Minion") return FindCollectableMenu(type, place) ?? Plain(null);
        if (TooltipHelpFileBase != "") return Tooltip(DescribeCurrency(place, rarity));
        if (type.StartsWith(Skins, StringComparison.Ordinal) && CharacterDataManager.GetByFileBase(type[Skins.Length..]) is { } character)
            return (AssetAddressConstants.Menu_CharacterPreview, new CharacterPreviewMenu.InitData(character.Id, Data));
        if (ResourceCache.IsFollowerRoleHash(Hash)) return Tooltip(DescribeFollower(type, place, rarity));
        if (type.StartsWith("EmojiPacksOwned", StringComparison.Ordinal))
            return EmojiPackDataManager.GetEmojiPack(Data) is { } pack
                ? (AssetAddressConstants.Menu_Tooltip_EmojiPack, new TooltipMenu.InitData(place, pack))
                : Plain("[N_EMOJIPACK]".Localize(LocalizationCodesUtility.GetResourceName(Hash, Data).Localize()));
        if (ShowMaterialFinderInsteadOfTooltip && GameVariables.Inst.MaterialFinder.HasMaterialFinderData(type))
            return (AssetAddressConstants.Menu_MaterialFinder, DescribeMaterial(type));
        return Plain(type.StartsWith("PortraitFramesOwned", StringComparison.Ordinal)
            ? LocalizationCodesUtility.GetResourceName(type, Data).Localize() : null);

        (string, VyrnMenu.MenuData) Plain(string? header) =>
            Tooltip(new TooltipMenu.InitData(
                place, Hash, Data, TooltipAnchor, overrideHeader: header, overrideIconAddress: OverrideIconAddress));
    }

    (string, VyrnMenu.MenuData)? FindCollectableMenu(string type, Vector3 place) => type switch
    {
        _ when ShowDetailsPanelInsteadOfTooltip && Member?.GetCollectable(ResourceId) is { } owned =>
            (AssetAddressConstants.Menu_CollectableDetailsTooltip,
                DescribeOwned(new Vector2(place.X, place.Y), owned, TooltipAnchor)),
        "Spell" when DataManager<SpellData>.Get(Data) != null => Tooltip(DescribeSpell(place)),
        "Item" when DataManager<ItemData>.Get(Data) is { } item =>
            Tooltip(new TooltipMenu.InitData(place, item, RarityIndex, ElementIndex, TooltipAnchor)),
        "Minion" when DataManager<MinionData>.Get(Data) is { } minion =>
            Tooltip(new TooltipMenu.InitData(place, minion, RarityIndex, TooltipAnchor)),
        _ => null,
    };

    TooltipMenu.InitData DescribeSpell(Vector3 place)
    {
        var spell = new SpellDataProgress(Data, Level, RarityIndex, 0, 0, 0, 0).InHandsOf(Member?.GetActiveHero()?.Level ?? 0);
        return new TooltipMenu.InitData(place, spell, Member?.GetActiveHeroStatsWith(spell), TooltipAnchor);
    }

    /// <summary>Not every adventure has words of its own for its currencies.</summary>
    TooltipMenu.InitData DescribeCurrency(Vector3 place, int rarity)
    {
        var (name, help) = RewardUtility.DescribeCurrency(TooltipHelpFileBase);
        return new TooltipMenu.InitData(place, TooltipHelpFileBase, rarity, TooltipAnchor)
        {
            HeaderTextId = name, DescriptionTextId = help,
        };
    }

    /// <summary>One who is not at the table yet is shown as the reward that he would be.</summary>
    TooltipMenu.InitData DescribeFollower(string type, Vector3 place, int rarity)
    {
        var name = LocalizationCodesUtility.CitadelFollowerName(type);
        var description = LocalizationCodesUtility.CitadelDescription(type);
        var isOwned = Member?.HasFollower(Hash) == true;
        if (isOwned || !AssetAddressUtility.CitadelFollowerReward(Hash, Data, out var portrait))
            return new TooltipMenu.InitData(place, Hash, Data, TooltipAnchor, name, description);
        var background = AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex(rarity));
        return new TooltipMenu.InitData(
            place, name, description, portrait, background, rarity, TooltipAnchor, showFrame: true);
    }

    static (string, VyrnMenu.MenuData) Tooltip(TooltipMenu.InitData data) => (AssetAddressConstants.Menu_Tooltip, data);
}
