using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using static Ostrevan.Client.VaultFilter;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class VaultFilterMenuTests : IDisposable
{
    readonly MenuBench bench;
    VaultFilter filter = new();
    int updates, closings;

    public VaultFilterMenuTests(ServerContentFixture fixture)
    {
        bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new VyrnMenu());
    }

    public void Dispose() => bench.Dispose();

    VaultFilterMenu Open(string kind)
    {
        bench.Primary.BeginPushChildMenu(
            "Inventory/PF_Menu_VaultFilter" + kind, new VaultFilterMenu.InitData(filter, () => updates++, () => closings++));
        bench.Frames(20);
        return Assert.IsType<VaultFilterMenu>(bench.Primary.CurrentMenu);
    }

    [Fact]
    public void EveryChoiceIsToldAtOnceAndFoundAgain()
    {
        var menu = Open("Minion");
        menu.SortOrderToggles[(int)FilterOrder.CunningDescending]!.OnSubmit();
        menu.ElementToggles[(int)ElementType.Fire + ElementFlagOffset]!.OnSubmit();
        menu.RarityToggles[(int)RarityType.Rare].OnSubmit();
        menu.AvailableToggle!.OnSubmit();
        menu.SearchFilterInputField!.Text = "moth";
        Assert.Equal((FilterOrder.CunningDescending, false, false, true, "moth", 5),
            (filter.SortOrder, filter.IsElementActive(ElementType.Fire), filter.IsRarityActive(RarityType.Rare), filter.AvailableOnly,
                filter.SearchFilter, updates));

        menu.CloseMenu();
        menu.CloseMenu();
        bench.Frames();
        Assert.Equal(1, closings);
        menu = Open("Minion");
        Assert.Equal((true, false, true),
            (menu.SortOrderToggles[(int)FilterOrder.CunningDescending]!.IsOn, menu.ElementToggles[(int)ElementType.Fire + 1]!.IsOn,
                menu.AvailableToggle!.IsOn));
    }

    /// <summary>In the whole game; and the line above the list names no other, either.</summary>
    [Theory]
    [InlineData(VaultMode.Gear)]
    [InlineData(VaultMode.Spell)]
    [InlineData(VaultMode.Minion)]
    public void EveryElementThatCanBeChosenFindsSomething(VaultMode kind)
    {
        var found = kind switch
        {
            VaultMode.Spell => DataManager<SpellData>.Inst!.AllData!.Select(spell => spell.Element),
            VaultMode.Minion => DataManager<MinionData>.Inst!.AllData!.Select(minion => minion.Element),
            _ => Enum.GetValues<ElementType>().Except([ElementType.Count]),
        };
        filter = Create(kind)!;
        var toggles = Open(kind.ToString()).ElementToggles;
        var offered = Enumerable.Range(0, toggles.Length).Where(place => toggles[place] != null)
            .Select(place => (ElementType)(place - ElementFlagOffset)).ToArray();
        Assert.Equal(found.Distinct().Order(), offered.Order());

        foreach (var toggle in toggles[1..^1]) toggle!.OnSubmit();
        ElementType[] left = [ElementType.Dark, .. offered.Where(element => element == ElementType.None)];
        Assert.Equal("[FILTER_LIST]".Localize(LocalizationUtility.CreateLocalizedListString(
            [.. left.Select(element => element.Localize())])), filter.GetLocalisedText());
        toggles[0]?.OnSubmit();
        toggles[^1]!.OnSubmit();
        Assert.Equal("[ELEMENT_FILTER_NOT_SET]".Localize(), filter.GetLocalisedText());
    }

    /// <summary>The line above the list says so, too.</summary>
    [Fact]
    public void WhoeverSwitchesAllRaritiesOffSeesEveryOne()
    {
        foreach (var rarity in Open("Minion").RarityToggles) rarity.OnSubmit();
        Assert.Equal("[RARITY_FILTER_NOT_SET]".Localize(), filter.GetLocalisedText());
        Assert.All(Enumerable.Range(0, (int)RarityType.Count), rarity =>
            Assert.True(filter.Accepts(new MinionDataProgress(MinionData.BASE_MINION_ID, 1, rarity, 0, 0, false))));
    }

    [Fact]
    public void AWayBackThatWasShutOnceIsTriedAgain()
    {
        var below = bench.Primary.CurrentMenu!;
        var menu = Open("Minion");
        bench.Primary.OnRequestRoomChange = (_, _, onLoaded) =>
        {
            onLoaded(null);
            return default;
        };
        below.MenuRoomRequest = (int)RoomType.Quests;
        menu.CloseMenu();
        bench.Frames();
        Assert.Same(menu, bench.Primary.CurrentMenu);
        below.MenuRoomRequest = (int)RoomType.Anchor;
        menu.CloseMenu();
        bench.Frames();
        Assert.Equal((below, 1), (bench.Primary.CurrentMenu, closings));
    }

    /// <summary>A slot that the screen has chosen stands fast.</summary>
    [Theory]
    [InlineData(GearTypeFlag.None, true)]
    [InlineData(GearTypeFlag.Helm, false)]
    public void GearIsChosenBySlots(GearTypeFlag given, bool canChoose)
    {
        filter.FilterGearType = given;
        var menu = Open("Gear");
        var weapon = menu.EquipSlotToggles[0];
        weapon.OnSubmit();
        Assert.Equal((canChoose, canChoose ? GearTypeFlag.Weapon : GearTypeFlag.None), (weapon.IsOn, filter.ChosenFilterGearType));
        Assert.Equal(given != GearTypeFlag.None, menu.EquipSlotToggles[(int)EquipSlotType.Helm].IsOn);
    }
}
