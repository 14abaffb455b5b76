using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client.Tests.Server;

public sealed class WardrobeTests(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    const int OtherWeapon = FirstItem + 3, FirstRing = FirstItem + 31, Ultimate = 10;

    LoadoutResource Worn => Hero.ActiveLoadout!;

    [Fact]
    public void NothingIsWornTwiceAndWeaponsAreOnlyExchanged()
    {
        var hub = EnterRich(
            new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300062), new ChangeIntSet("Level", 1)]) { ResourceId = FirstRing });
        AssertDone(hub.Do_EquipItem(FirstRing, EquipSlotType.Ring1));
        AssertDone(hub.Do_EquipItem(FirstRing, EquipSlotType.Ring2));
        Assert.Equal((0, FirstRing),
            (Worn.GetEquippedItemResourceId(EquipSlotType.Ring1), Worn.GetEquippedItemResourceId(EquipSlotType.Ring2)));
        AssertRefused("[CANNOT_EQUIP]", hub.Do_EquipItem(FirstRing, EquipSlotType.Weapon));

        AssertDone(hub.Do_EquipItem(OtherWeapon, EquipSlotType.Weapon));
        AssertRefused("[CANNOT_EQUIP]", hub.Do_UnequipItem(OtherWeapon));
        AssertRefused("[CANNOT_EQUIP]", hub.Do_UnequipSpell(Ultimate));
        AssertDone(hub.Do_UnequipItem(FirstRing));

        AssertDone(hub.Do_EquipMinion(FirstMinion, 0));
        AssertDone(hub.Do_EquipMinion(FirstMinion, 1));
        Assert.Equal((0, FirstMinion), (Worn.GetEquippedMinionResourceId(0), Worn.GetEquippedMinionResourceId(1)));
        AssertRefused("[CANNOT_EQUIP]", hub.Do_EquipMinion(FirstMinion, 2));
        AssertSameOnServer();
    }

    [Fact]
    public void WhatIsWornElsewhereChangesPlacesWithWhatItReplaces()
    {
        const long secondRing = FirstRing + 1;
        var hub = EnterRich([.. new[] { FirstRing, secondRing }.Select(ring =>
            new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300062), new ChangeIntSet("Level", 1)]) { ResourceId = ring })]);
        AssertDone(hub.Do_EquipItem(FirstRing, EquipSlotType.Ring1));
        AssertDone(hub.Do_EquipItem(secondRing, EquipSlotType.Ring2));
        AssertDone(hub.Do_EquipItem(secondRing, EquipSlotType.Ring1));
        Assert.Equal((secondRing, FirstRing),
            (Worn.GetEquippedItemResourceId(EquipSlotType.Ring1), Worn.GetEquippedItemResourceId(EquipSlotType.Ring2)));

        var first = Worn.Spell0;
        var second = Member.NormalSpells.First(spell =>
            spell.ResourceId != first && Hero.CanCast(spell.GetBaseData<SpellData>()!)).ResourceId;
        AssertDone(hub.Do_EquipSpell(second, 1));
        AssertDone(hub.Do_EquipSpell(second, 0));
        Assert.Equal((second, first), (Worn.Spell0, Worn.Spell1));

        AssertDone(hub.Do_EquipMinion(FirstMinion, 0));
        AssertDone(hub.Do_EquipMinion(FirstMinion + 1, 1));
        AssertDone(hub.Do_EquipMinion(FirstMinion, 1));
        Assert.Equal((FirstMinion + 1, FirstMinion), (Worn.GetEquippedMinionResourceId(0), Worn.GetEquippedMinionResourceId(1)));
        AssertSameOnServer();
    }

    [Fact]
    public void ANewLoadoutBeginsAsACopyAndGoesItsOwnWay()
    {
        var hub = EnterRich();
        AssertDone(hub.Do_EquipMinion(FirstMinion, 1));
        var first = Worn;
        AssertDone(hub.Do_SetLoadoutSlotIndex(3));
        Assert.Equal((3, first.Spell0, FirstMinion), (Worn.LoadoutSlotIndex, Worn.Spell0, Worn.GetEquippedMinionResourceId(1)));
        AssertDone(hub.Do_EquipItem(OtherWeapon, EquipSlotType.Weapon));
        AssertDone(hub.Do_SetActiveLoadoutName("  For the rain "));
        AssertRefused("[ERROR_NAME_INVALID_CHARACTERS]", hub.Do_SetActiveLoadoutName("<b>loud</b>"));
        AssertRefused("[ERROR_NAME_TOO_SHORT]", hub.Do_SetActiveLoadoutName("  "));

        AssertDone(hub.Do_SetLoadoutSlotIndex(first.LoadoutSlotIndex));
        Assert.Equal((first, 2), (Worn, Hero.Loadouts.Count));
        Assert.NotEqual(OtherWeapon, Worn.GetEquippedItemResourceId(EquipSlotType.Weapon));
        AssertDone(hub.Do_SetLoadoutSlotIndex(3));
        Assert.Equal("For the rain", Worn.Name);
        AssertRefused("[ERROR]", hub.Do_SetLoadoutSlotIndex(GameVariables.Inst.MaxLoadouts));
        AssertSameOnServer();
    }

    /// <summary>Players say what they have locked and seen; whether a minion is busy is not for them to say.</summary>
    [Theory]
    [InlineData(FlagTypes.New, FlagTypes.New | FlagTypes.UserLocked, FlagTypes.New | FlagTypes.UserLocked)]
    [InlineData(FlagTypes.New | FlagTypes.UserLocked, FlagTypes.UserLocked, FlagTypes.UserLocked)]
    [InlineData(FlagTypes.UserLocked | FlagTypes.NotConsumable, 0, FlagTypes.NotConsumable)]
    [InlineData(0, FlagTypes.New | FlagTypes.NotConsumable | FlagTypes.Improvement, 0)]
    public void OnlyTheLockAndWhatIsSeenAreMarked(int before, int sent, int after)
    {
        var hub = EnterRich(new ChangeNavigate(FirstMinion, new ChangeIntSet("Flags", before)));
        AssertDone(hub.Do_UpdateMinionFlags(FirstMinion, sent, isUnique: true));
        Assert.Equal((after, true), (Member.GetMinion(FirstMinion)!.Flags, Member.UniqueSeenMinionFlags.IsSet(0)));
        AssertSameOnServer();
    }
}
