using Ostrevan.Utility;

namespace Ostrevan.Client;

/// <summary>What a filter lets through, for the hero who is active now.</summary>
sealed class CollectableMatch(Member member, VaultFilter filter)
{
    readonly LoadoutResource? loadout = member.GetActiveHero()?.ActiveLoadout;
    readonly ProfessionType? profession = DataManager<CharacterData>.Get(member.GetActiveHero()?.CharacterId ?? 0)?.Profession;
    readonly long now = member.GetDate();

    public bool Accepts(ICollectable collectable) =>
        (filter.ShowEquipped || !IsEquipped(collectable))
        && filter.Accepts(collectable)
        && (!filter.UpgradableOnly || collectable.IsWorthUpgrading(member, now))
        && AcceptsKind(collectable)
        && CollectableSearch.Matches(collectable, filter.SearchFilter);

    /// <summary>Lies unused, and fits the place that the player has pressed.</summary>
    public bool IsSpare(ICollectable collectable) => !IsEquipped(collectable)
        && (collectable is not ItemDataProgress item || Fits(item, filter.FilterGearType));

    bool IsEquipped(ICollectable collectable) => loadout != null && loadout.GetCollectableEquipSlot(collectable) != "";

    bool AcceptsKind(ICollectable collectable) => collectable switch
    {
        ItemDataProgress item => Fits(item, filter.GearTypeInForce),
        SpellDataProgress { SpellData: { } spell } => !spell.IsUltimateSpell
            && (filter.OtherClasses || spell.Profession == ProfessionType.None || spell.Profession == profession),
        MinionDataProgress minion => !filter.AvailableOnly || member.GetMinion(minion.ResourceId)?.IsBusy == false,
        _ => true,
    };

    static bool Fits(ItemDataProgress item, GearTypeFlag wanted) =>
        wanted == GearTypeFlag.None || (item.BaseItemData!.Type.AsFlag() & ~wanted) == 0;
}
