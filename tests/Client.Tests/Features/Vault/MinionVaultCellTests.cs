using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Vault;

public sealed class MinionVaultCellTests : IDisposable
{
    const long Free = 1037, Away = 1043, Asleep = 1045, Errand = 1125;
    const int Hour = 3600;

    readonly Member member;
    readonly MenuBench bench;

    public MinionVaultCellTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose() => bench.Dispose();

    /// <param name="isChestWaiting">Whether somebody is wanted for a chest; nobody is for one that is being opened.</param>
    [Theory]
    [InlineData(Free, false, 0, "", "[ELEMENT_03_NAME]")]
    [InlineData(Free, true, 0, "", "[N_HR_MIN]")]
    [InlineData(Away, true, 0, "[ON_MISSION]", "[N_MIN_SEC]")]
    [InlineData(Away, true, Hour, "[ON_MISSION]", "[MISSION_COMPLETE!]")]
    [InlineData(Asleep, true, 0, "[RESTING]", "[N_HR_MIN]")]
    [InlineData(Asleep, false, 2 * Hour, "", "[ELEMENT_04_NAME]")]
    public void ACellTellsWhatItsMinionDoes(long minion, bool isChestWaiting, int later, string status, string time)
    {
        var chest = member.Chests.Find(chest => !member.TryGetChestMission(chest.ResourceId, out _))!;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", later), new ChangeObjectRemove(Errand)));
        Assert.Equal((status, time), Describe(minion, isChestWaiting ? chest.ResourceId : 0));
    }

    /// <summary>Whoever runs an errand cannot open a chest meanwhile.</summary>
    [Theory]
    [InlineData(0, "[N_HR_MIN]")]
    [InlineData(3 * Hour, "[COMPLETE!]")]
    public void WhoIsOnAnErrandIsAway(int later, string time)
    {
        Assert.Contains(MinionList.GetAvailableMinionList(member)!, minion => minion.Id == Free);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", later),
            new ChangeNavigate(Errand, new ChangeLongArraySetArray("MinionResourceIds", [Free]))));
        Assert.Equal(("[ON_MISSION]", time), Describe(Free, member.Chests[0].ResourceId));
        Assert.DoesNotContain(MinionList.GetAvailableMinionList(member)!, minion => minion.Id == Free);
    }

    (string Status, string Time) Describe(long minion, long waitingChest)
    {
        var cell = (MinionVaultCellView)MinionVaultCellView.Row.Instantiate().Cells[0];
        cell.RequestSelectedChestId = () => waitingChest;
        cell.SetData(member.GetMinion(minion)!.GetProgress(), member, CollectableVaultMode.View);
        bench.Frames(2);
        return (cell.MissionStatusLabel.Text, cell.MissionDurationRemainingLabel.Text);
    }

    /// <summary>As those that can be made or chosen.</summary>
    [Fact]
    public void WhatNobodyOwnsIsNotWornInAnEmptySlot()
    {
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        var item = DataManager<ItemData>.Inst!.AllData!.First(item => loadout.GetItemEquipSlotType(0, item.Type) != EquipSlotType.Count);
        var cell = VaultCollectableCellView.CreateRow();
        cell.SetData(new ItemDataProgress(item.Id, 1, ElementType.None, RarityType.Common, addDefaultUniqueAbility: false,
            attributes: null), member, CollectableVaultMode.View);
        Assert.False(cell.CollectableButton.EquippedSlotIcon!.Object.ActiveSelf);
    }

    /// <summary>Nothing of the minion before stays.</summary>
    [Fact]
    public void AnEmptySlotAsksForAMinion()
    {
        var cell = MinionVaultCellView.Create();
        cell.MinionEquipSlot = 0;
        var worn = member.GetMinion(member.GetActiveHero()!.ActiveLoadout!.GetEquippedMinionResourceId(0))!.GetProgress();
        var label = cell.CollectableButton.EquipSlotLabel!;
        var mark = cell.CollectableButton.EquippedSlotIcon!.Object;
        cell.SetEquippedData(worn, member, CollectableVaultMode.Equip);
        Assert.Equal((false, true), (label.Object.ActiveSelf, mark.ActiveSelf));
        cell.SetEquippedData(null, member, CollectableVaultMode.Equip);
        Assert.Equal(("[EQUIP_MINION]".Localize(), true, false), (label.Text, label.Object.ActiveSelf, mark.ActiveSelf));
    }
}
