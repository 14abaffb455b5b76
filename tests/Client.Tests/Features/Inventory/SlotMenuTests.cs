using System.Numerics;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class SlotMenuTests : IDisposable
{
    const string GearFilter = "Inventory/PF_Menu_GearVaultEquipSlotFilter", SpellFilter = "Inventory/PF_Menu_SpellVaultEquipSlotFilter";

    readonly Member member;
    readonly MenuBench bench;

    public SlotMenuTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
    }

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(GearFilter, -1)]
    [InlineData(GearFilter, 12)]
    [InlineData(GearFilter, 15)]
    [InlineData(SpellFilter, 1)]
    public void AFilterTellsOnceWhichSlotWasChosen(string address, int expected)
    {
        List<int> chosen = [];
        var menu = Open<CollectableVaultEquipSlotFilterMenu>(
            address, new CollectableVaultEquipSlotFilterMenu.InitData(showAnyOption: true, chosen.Add));
        if (expected < 0) bench.Primary.SendControllerEvent(VyrnMenu.ControllerEvent_Back, menu);
        else (expected == 15 ? menu.AnySlotButton : menu.EquipSlotButtons[expected]!.Button!).OnSubmit();
        bench.Frames(16);
        Assert.Equal([expected], chosen);
        Assert.False(menu.Exists());
    }

    /// <summary>The third spell slot opens at level 4, the fourth at 5.</summary>
    [Theory]
    [InlineData(3, 2)]
    [InlineData(4, 3)]
    [InlineData(5, 4)]
    public void SpellSlotsOpenAsTheHeroGrows(int level, int open)
    {
        var hero = member.GetActiveHero()!;
        ResourceChange[] empty =
            [.. Enumerable.Range(0, 4).Select(slot => new ChangeNavigate(hero.ActiveLoadoutId, new ChangeLongSet($"Spell{slot}", 0)))];
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, [new ChangeIntSet("Level", level), .. empty])));
        var filter = Open<CollectableVaultEquipSlotFilterMenu>(
            SpellFilter, new CollectableVaultEquipSlotFilterMenu.InitData(showAnyOption: false, null));
        Assert.Equal((open, false), (CountOpen(filter), filter.AnySlotButton.Object.ActiveSelf));

        var list = Open<SelectCollectableEquipSlotMenu>(AssetAddressConstants.Menu_EquipSlotFilter,
            new SelectCollectableEquipSlotMenu.InitData(["Spell0", "Spell1", "Spell2", "Spell3"], null, new Vector3(0, 200, 0), null));
        Assert.Equal(open, CountOpen(list));
    }

    [Fact]
    public void TheEmptySlotsForMinionsCanBeToldApart()
    {
        var hero = member.GetActiveHero()!;
        string[] slots = [ResourceCache.EquippedMinion(0), ResourceCache.EquippedMinion(1)];
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
            hero.ResourceId, new ChangeNavigate(hero.ActiveLoadoutId, [.. slots.Select(slot => new ChangeLongSet(slot, 0))]))));
        var list = Open<SelectCollectableEquipSlotMenu>(AssetAddressConstants.Menu_EquipSlotFilter,
            new SelectCollectableEquipSlotMenu.InitData(slots, null, new Vector3(0, 200, 0), null));
        var pictures = list.Object.GetComponentsInChildren<TWButtonEquipSlot>()
            .Select(slot => slot.MainIcon!.MainIcon!.Image!.OverrideSprite!.GetTexture(1)!.Pixels!).ToArray();
        Assert.Equal(2, pictures.Length);
        Assert.NotEqual(pictures[0], pictures[1]);
    }

    [Theory]
    [InlineData(300)]
    [InlineData(-40)]
    [InlineData(0)]
    public void TheListStaysInTheWindow(float height)
    {
        string? chosen = null;
        var menu = Open<SelectCollectableEquipSlotMenu>(AssetAddressConstants.Menu_EquipSlotFilter,
            new SelectCollectableEquipSlotMenu.InitData(
                [.. Enumerable.Repeat("Spell0", 12)], slot => chosen = slot, new Vector3(0, height, 0), null));
        var panel = menu.EquipAreaPanel;
        var window = menu.Rectangle!.Rect;
        var lower = panel.LocalPosition.Y + panel.Rect.Y;
        var upper = panel.LocalPosition.Y + panel.Rect.Top;
        Assert.True(lower >= window.Y && upper <= window.Top && upper - lower is > 100 and <= 600);
        menu.CloseMenu();
        Assert.Equal("", chosen);
    }

    T Open<T>(string address, VyrnMenu.MenuData data) where T : VyrnMenu
    {
        bench.Primary.BeginPushChildMenu(address, data);
        bench.Frames(16);
        return Assert.IsType<T>(bench.Primary.CurrentMenu);
    }

    static int CountOpen(VyrnMenu menu) => menu.Object.GetComponentsInChildren<TWButtonEquipSlot>().Count(slot => slot.IsInteractable());
}
