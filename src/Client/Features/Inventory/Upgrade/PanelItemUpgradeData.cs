namespace Ostrevan.Client;

/// <summary>What a step makes of a piece of gear.</summary>
public sealed class PanelItemUpgradeData : PanelCollectableUpgradeData<ItemDataProgress>
{
    public required Label UpgradeEffectLabel { get; init; }
    /// <summary>Shown when the talent changes with the rarity.</summary>
    public required TextChange Ability { get; init; }

    protected override string CollectablePickupMenuAddress => AssetAddressConstants.Menu_CollectablePicker_Item;
    protected override string CollectablePickerHelperLocalisationCode => "[COLLECTABLE_PICKER_HELP_ITEM]";

    public static PanelItemUpgradeData Create()
    {
        var panel = new PanelItemUpgradeData
        {
            UpgradeEffectLabel = Words(Palette.Good, bold: true, size: FontSizes.Heading), Ability = TextChange.Create(FontSizes.Note),
        };
        return Build(panel, panel.UpgradeEffectLabel, panel.Ability);
    }

    protected override void UpdateDisplay(ItemDataProgress current, ItemDataProgress target, bool isEvolving)
    {
        // Armour and jewellery have none at any rarity.
        var bringsAbility = isEvolving && target.AbilityUnlocked;
        Ability.Object.SetActive(bringsAbility && current.AbilityUnlocked);
        Ability.Show(current.GetAbilityOrFlavour(), target.GetAbilityOrFlavour());
        UpgradeEffectLabel.SetLocalizedText(string.Join('\n', Describe()));

        IEnumerable<string> Describe()
        {
            if (target.GetPrimaryDisplayableStat(current.ItemStats) is { } stat)
                yield return "[ITEM_UPGRADE_STAT]".Localize(stat.RawCompareValue.Localize(), stat.LabelCode);
            // Like a main stat, it is told as the piece has it, however far the hero is.
            else if (DescribeScore(current, target, target.ActualLevel) is { Length: > 0 } score) yield return score;
            if (bringsAbility && !current.AbilityUnlocked) yield return "[ITEM_UPGRADE_BONUS_PASSIVE]".Localize();
            if (isEvolving && current.ItemElement == -1 && target.CurrentRarity >= (int)GameVariables.Inst.ItemElementUnlockRarity)
                yield return "[ITEM_UPGRADE_BONUS_01]".Localize();
            if (isEvolving && CountNewAttributes(current, target) is > 0 and var count)
                yield return (count == 1 ? "[ITEM_UPGRADE_NEW_ATTRIBUTE]" : "[ITEM_UPGRADE_NEW_ATTRIBUTES]").Localize(count);
            // The first ones come as high as they are: nothing rises.
            if (current.Attributes is { Count: > 0 } && target.GetAttributeValue() - current.GetAttributeValue() is > 0 and var gain)
                yield return "[ITEM_UPGRADE_ATTRIBUTE_BONUS]".Localize(gain);
        }
    }

    /// <summary>An element's mastery comes on top of those that the rarity brings.</summary>
    static int CountNewAttributes(ItemDataProgress current, ItemDataProgress target) =>
        GameVariables.Inst.GetNumSecondaryAbilitiesForRarity(target.CurrentRarity) + (current.ItemElement == -1 ? 0 : 1)
            - (current.Attributes?.Count ?? 0);
}
