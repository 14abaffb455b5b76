using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// What each kind of change looks like.
public partial class SimpleListItem
{
    const int MostChoicesTold = 3;

    /// <param name="member">With one, an amount that he has no room for says so.</param>
    /// <param name="overrideSpriteName">Another picture for a plain amount.</param>
    public virtual void SetData(ResourceChange? change, bool setSubLabelActive = false, bool useSmallBackgrounds = false,
        Member? member = null, string? overrideSpriteName = null)
    {
        RarityLabelGroup?.SetActive(false);
        SetNotificationData(false);
        switch (change)
        {
            case not null when change.GetBattleModifier() is { } modifier:
                ShowModifier(modifier, setSubLabelActive, ((NamedChange)change).Hash);
                break;
            case ChangeIntAddEnergy energy:
                Show(energy.Hash, GetEnergyNumberString(energy.Value, energy.TokenType),
                    icon: AssetAddressUtility.EnergyIcon(energy.TokenType, useSmallBackgrounds));
                TooltipHelpFileBase = AssetAddressConstants.EnergyFileBase(energy.TokenType);
                break;
            case ChangeIntAddSeasonCurrency currency:
                var season = currency.SeasonType ?? "";
                Show(currency.Hash, GetNumberString(currency.Value, SeasonCurrencyName(season, plural: currency.Value > 1)),
                    icon: AssetAddressUtility.SeasonCurrencyIcon(season, useSmallBackgrounds));
                TooltipHelpFileBase = AssetAddressConstants.SeasonCurrencyFileBase(season);
                break;
            case ChangeIntAddRandom range:
                Show(range.Hash, LocalizationManager.GetText("[VALUE_RANGE]", range.MinValue.Localize(), range.MaxValue.Localize()));
                break;
            case ChangeIntAdd add when GetReachedCap(add, member) is { } cap:
                var note = add.Value > 0 ? "[RESOURCE_CAPPED_KEPT]" : GetResourceCapped(cap);
                ShowCapped(add, TextUtility.ColorString("Resource_Cap", LocalizationManager.GetText(note)));
                break;
            case ChangeIntAdd add:
                Show(add.Hash, GetNumberString(add.Value, add.Hash), icon: overrideSpriteName);
                break;
            case ChangeIntAddFollowerCrystal crystals:
                Show(crystals.Hash, GetNumberString(crystals.Value, crystals.Hash));
                break;
            case ChangeIntAddRandomFromPool pool:
                Show(pool.Hash, GetNumberString(pool.Value, pool.Hash));
                break;
            case ChangeIntRemove remove:
                Show(remove.Hash, GetNumberString(Math.Abs(remove.Value), remove.Hash));
                break;
            case ChangeExperienceAdd gain:
                Show(gain.Hash, GetNumberString(gain.Value, gain.Hash), icon: GetCitadelIcon(gain));
                break;
            case ChangeLongAdd add:
                Show(add.Hash, GetNumberString(add.Value, add.Hash));
                break;
            case ChangeObjectAdd added when added.IsCollectable():
                ShowCollectable(added, setSubLabelActive, useSmallBackgrounds);
                break;
            case ChangeObjectAdd added when added.IsFollower():
                Show(added.Hash, CitadelFollowerName(added.ResourceType), icon: GetFollowerIcon(added.Hash));
                break;
            case ChangeObjectAdd added:
                Show(added.Hash, "", added.GetChestTier());
                break;
            case ChangeBitArrayFlagAdd flag:
                var family = OwnLook.ChooseBody(RewardUtility.GetFlagFamilyHash(flag));
                var name = GetResourceName(family, flag.Value);
                var isEmojiPack = flag.ResourceType.StartsWith("EmojiPacksOwned", StringComparison.Ordinal);
                Show(family, isEmojiPack ? LocalizationManager.GetText("[N_EMOJIPACK]", LocalizationManager.GetText(name)) : name,
                    flag.Value);
                break;
            case ChangeSkinGroupAdd skin:
                SetData(SkinGroup.Unlock(skin.Profession, skin.SkinIndex)[0], setSubLabelActive, useSmallBackgrounds, member);
                break;
            case ChangeObjectRemoveCollectable removal:
                SetData(removal.Hash, removal.CollectableId, removal.RarityIndex, removal.ElementIndex, "",
                    setSubLabelActive, useSmallBackgrounds);
                break;
            case ChangeApplySelected selected:
                if ((selected.ChosenChange ?? selected.DisplayChange) is { } outcome)
                    SetData(outcome, setSubLabelActive, useSmallBackgrounds, member);
                break;
            case ChangeItemObjectAddWithChoice choice:
                ShowItemChoice(choice, useSmallBackgrounds);
                break;
            case ChangeIntAddWithChoice choice:
                SubLabel?.SetLocalizedText(Tell(choice.Choice));
                SetNotificationData(choice.Choice == null);
                Show(choice.Hash, LocalizationUtility.GetChoiceOf(choice), icon: overrideSpriteName);
                break;
            case ChangeNavigate:
                throw new ArgumentException("We shouldn't have any ChangeNavigate data here!");
        }
        MoreDetailsGroup?.SetActive(OpenChoiceMenu != null && change is IPossibleResourceChangeList);

        void Show(int hash, string text, int data = -1, string? icon = null) =>
            SetData(hash, text, data, setSubLabelActive, useSmallBackgrounds, icon);
    }

    void ShowModifier(BattleData.BattleMod modifier, bool setSubLabelActive, int hash)
    {
        var id = modifier.StatusEffectBaseId;
        var icon = MenuStatusEffectLoader.Find(id).IconAddress();
        SetData(icon == "" ? AssetAddressUtility.StatusEffectIcon(id) : icon, GetStatusEffectName(id ?? ""), setSubLabelActive, hash);
        ShownModifier = modifier;
    }

    void ShowCollectable(ChangeObjectAdd added, bool setSubLabelActive, bool useSmallBackgrounds)
    {
        added.GetCollectableVariables(out var level, out var rarity, out var element, out var collectableId);
        if (collectableId != 0)
        {
            SetData(added.Hash, collectableId, rarity, element, GetCollectableNumberString(level, added.Hash, collectableId, rarity),
                setSubLabelActive, useSmallBackgrounds, added.ResourceId);
            Level = level;
        }
        else
        {
            // One of several, and nobody knows yet which.
            SetData(added.Hash, GetNumberString(1, added.Hash), -1, setSubLabelActive, useSmallBackgrounds,
                AssetAddressUtility.ResourceIcon(added.ResourceType + rarity, useSmallBackgrounds));
            LoadBackground(rarity, useSmallBackgrounds);
        }
        RarityLabelGroup?.SetActive(collectableId == 0 || !NamesRarity);
        if (RarityLabel.Exists()) RarityLabel.Text = TextUtility.GetColouredRarityName(rarity);
    }

    /// <summary>A hero who has learnt everything leaves the experience to the citadel.</summary>
    static string? GetCitadelIcon(ChangeExperienceAdd gain) =>
        Player is { } player && player.GetActiveHero() is { } hero && gain.GetXPComponents(hero, player) is { Hero: 0, Citadel: > 0 }
            ? AssetAddressUtility.CitadelFollowerPortrait("Citadel") : null;

    /// <summary>A follower who is not there yet is shown as a reward.</summary>
    static string? GetFollowerIcon(int followerHash) =>
        Player?.HasFollower(followerHash) != true
            && AssetAddressUtility.CitadelFollowerReward(followerHash, -1, out var icon) ? icon : null;

    /// <summary>The amount that has arrived stands below the warning, also when it is nothing.</summary>
    void ShowCapped(ChangeIntAdd add, string warning)
    {
        SubLabel?.SetLocalizedText(warning);
        SetData(add.Hash, add.Value > 0 ? GetNumberString(add.Value, add.Hash) : add.Value.Localize(), setSubLabelActive: true);
    }

    static ResourceCapType? GetReachedCap(ChangeIntAdd add, Member? member) =>
        member != null && Enum.TryParse<ResourceCapType>(add.ResourceType, out var cap)
            && add.GetAmountOwnedFromMember(member) >= member.GetResourceCap(cap)
            ? cap
            : null;

    void ShowItemChoice(ChangeItemObjectAddWithChoice choice, bool useSmallBackgrounds)
    {
        var name = RewardUtility.GetChoiceName(choice);
        SetNotificationData(choice.Choice == null);
        LoadBackground(choice.Rarity, useSmallBackgrounds);
        var offer = LocalizationManager.GetText("[CHOOSE_ITEM]", LocalizationManager.GetText($"[{name.ToUpperInvariant()}]"));
        // Neither part of the level begins a line of its own.
        if (choice.Level > 0) offer += $" ({LocalizationManager.GetText("[LV_N]", choice.Level).Replace(' ', '\u00A0')})";
        var chosen = Tell(choice);
        SetData(AssetAddressUtility.ResourceIcon(name + choice.Rarity, useSmallBackgrounds), offer, chosen != "", chosen);
        Hash = choice.Hash;
    }

    static string Tell(ChangeItemObjectAddWithChoice offer)
    {
        if (offer.Choice is not { } choice) return ChoiceRequired();
        var parts = new List<string>();
        if (offer.CanChooseGearSetOption && !string.IsNullOrEmpty(choice.GearSet))
            parts.Add(LocalizationManager.GetText(GetGearSetName(choice.GearSet)));
        if (offer.CanChooseGearTypeOption && choice.GearType != GearType.None)
            parts.Add(LocalizationManager.GetText(GetGearName(choice.GearType)));
        if (offer.CanChooseElementOption && choice.Element != ElementType.None) parts.Add(choice.Element.Localize());
        return LocalizationManager.GetText("[SELECTED:_N]", LocalizationUtility.CreateLocalizedEnumeration(parts));
    }

    static string Tell(ChangeIntAddWithChoice.ChangeChoice? choice)
    {
        if (choice == null) return ChoiceRequired();
        var selected = choice.ResourcesSelected ?? [];
        var parts = selected.Take(MostChoicesTold).Select(type => LocalizationManager.GetText(GetResourceName(type))).ToList();
        if (selected.Length > MostChoicesTold) parts.Add(LocalizationManager.GetText("[N_MORE...]", selected.Length - MostChoicesTold));
        return LocalizationManager.GetText("[SELECTED:_N]", LocalizationUtility.CreateLocalizedEnumeration(parts));
    }

    static string ChoiceRequired() => TextUtility.ColorString(missingChoice, LocalizationManager.GetText("[CHOICE_REQUIRED]"));
}
