namespace Ostrevan.Client.Tools;

// The hero's own things.
static partial class Samples
{
    /// <summary>The hero's weapon, one level or one rarity better.</summary>
    public static void Show(CollectableUpgradeEffect effect, string address, Member member)
    {
        var weapon = member.GetItem(WornItem(member))!;
        var level = weapon.Level;
        var now = (RarityType)weapon.CurrentRarity;
        if (Enum.TryParse<RarityType>(address.Split('_')[^1], out var rarity))
            effect.SetData(Weapon(level, rarity - 1), Weapon(level, rarity), null, () => { });
        else effect.SetData(Weapon(level, now), Weapon(level + 1, now), null, () => { });

        UpgradedThing Weapon(int level, RarityType rarity) => UpgradedThing.Of(new ItemDataProgress(
            weapon.ItemId, level, (ElementType)weapon.Element, (RarityType)Math.Max(0, (int)rarity), addDefaultUniqueAbility: true, null));
    }

    /// <summary>Something for the panel that the hero does not have on.</summary>
    public static ICollectable Spare(Member member, PanelCollectableData panel)
    {
        Func<ICollectable, bool> fits = panel switch { PanelItemData => ICollectableExtensions.IsGear,
            PanelSpellData => ICollectableExtensions.IsSpell, _ => ICollectableExtensions.IsMinion };
        return member.Collectables.Last(collectable => fits(collectable) && Loadout(member).GetCollectableEquipSlot(collectable) == "")
            .CreateLoadoutProgress(member.GetActiveHero()!.Level);
    }

    /// <summary>One that the hero can still improve.</summary>
    public static long LearnUltimateSpell(Member member)
    {
        var id = NewId(member);
        member.ApplyChangeSet(ChangeSet.Of(0,
            new ChangeObjectAdd("Spell",
                [new ChangeIntSet("SpellId", DataManager<SpellData>.Inst!.AllData!.First(spell => spell.IsUltimateSpell).Id),
                    new ChangeIntSet("Level", 3)]) { ResourceId = id },
            member.GetActiveHero()!.GetEquipSpellToActiveLoadoutChange(id, LoadoutResource.UltimateSpellEquipSlot)));
        return id;
    }

    /// <summary>Things of all kinds are told apart by it. No account gets as far by itself, also not while the sample is open.</summary>
    public static long NewId(Member member) => 1_000_000 + member.RootResource.ResourceFields.Max(thing => thing.ResourceId);

    public static LoadoutResource Loadout(Member member) => member.GetActiveHero()!.ActiveLoadout!;
    public static long WornItem(Member member) => Loadout(member).GetEquippedItemResourceId(EquipSlotType.Weapon);
    public static CollectableUpgradeData Upgrade(long id) => new(id, 1, 0, null);
}
