using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class CompareMenuTests : IDisposable
{
    const long FirstArtefact = 88_000;

    readonly Member member;
    readonly MenuBench bench;
    readonly OwnedList list = new();
    readonly SceneObject inventory;

    public CompareMenuTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        inventory = new SceneObject("Inventory", new RectTransform()) { new SceneObject("List", new RectTransform()) { list } }.Awaken();
    }

    HeroResource Hero => member.GetActiveHero()!;

    public void Dispose()
    {
        inventory.Destroy();
        bench.Dispose();
    }

    /// <summary>Gear slots open with the levels of the spell slots: the third at level 4.</summary>
    [Theory]
    [InlineData(18, 0, "", 0, "EquipSlotTypeArtefact1")]
    [InlineData(18, 1, "", 0, "EquipSlotTypeArtefact2")]
    [InlineData(3, 2, "", 1, "EquipSlotTypeArtefact1")]
    [InlineData(4, 2, "", 0, "EquipSlotTypeArtefact3")]
    [InlineData(18, 3, "", 1, "EquipSlotTypeArtefact1")]
    [InlineData(18, 3, "EquipSlotTypeArtefact2", 0, "EquipSlotTypeArtefact2")]
    [InlineData(18, 3, "EquipSlotTypeWeapon", 1, "EquipSlotTypeArtefact1")]
    public void TheNextOneIsComparedWithTheFirstFreeSlotOrTheFirst(int heroLevel, int worn, string preferred, int partner, string slot)
    {
        Change(new ChangeNavigate(Hero.ResourceId, new ChangeIntSet("Level", heroLevel)));
        for (var i = 0; i <= worn; i++) AddArtefact(i);
        for (var i = 1; i <= 3; i++) Wear($"EquipSlotTypeArtefact{i}", i <= worn ? FirstArtefact + i - 1 : 0);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(FirstArtefact + worn), preferredEquipSlot: preferred));
        Assert.Equal(partner == 0 ? null : FirstArtefact + partner - 1, menu.EquippedCollectable?.ResourceId);
        Assert.Equal((FirstArtefact + worn, slot), (menu.SelectedPanel.CollectableProgress!.ResourceId, menu.CurrentEquipSlot));
    }

    /// <summary>Whoever follows the sign for something better never takes off what is better still.</summary>
    [Theory]
    [InlineData(9, "Item", "EquipSlotTypeArtefact1", "EquipSlotTypeArtefact2", "EquipSlotTypeArtefact3")]
    [InlineData(9, "Spell", "Spell0", "Spell1", "Spell2", "Spell3")]
    [InlineData(9, "Minion", "EquippedMinion0", "EquippedMinion1")]
    [InlineData(3, "Item", "EquipSlotTypeArtefact1", "EquipSlotTypeArtefact2", "EquipSlotTypeArtefact3")]
    [InlineData(3, "Minion", "EquippedMinion0", "EquippedMinion1")]
    public void WhatIsBetterTakesThePlaceOfTheWeakestThatItBeats(int strong, string kind, params string[] slots)
    {
        const int weak = 1, found = 5;
        foreach (var (i, slot) in slots.Index())
        {
            Add(kind, i, i == 1 ? weak : strong, isOfOtherKind: i != 1);
            Wear(slot, FirstArtefact + i);
        }
        Add(kind, slots.Length, found);
        var piece = member.GetCollectable(FirstArtefact + slots.Length)!;
        Assert.True(piece.IsImprovement(member));
        var menu = Open(new CollectableCompareMenu.InitData(piece.CreateLoadoutProgress(Hero.Level)), kind);
        Assert.Equal((FirstArtefact + 1, slots[1]), (menu.EquippedCollectable?.ResourceId, menu.CurrentEquipSlot));
    }

    /// <summary>They would only change places.</summary>
    [Theory]
    [InlineData("Item", "EquipSlotTypeArtefact1", "EquipSlotTypeArtefact2")]
    [InlineData("Minion", "EquippedMinion0", "EquippedMinion1")]
    public void WhatIsWornBesideTheWeakestIsNotOfferedInItsPlace(string kind, params string[] slots)
    {
        const int weak = 1, strong = 9;
        foreach (var (i, slot) in slots.Index())
        {
            Add(kind, i, i == 0 ? weak : strong);
            Wear(slot, FirstArtefact + i);
        }
        Add(kind, slots.Length, strong);
        var menu = Open(new CollectableCompareMenu.InitData(Find(0), list), kind);
        Assert.Equal((false, true), (IsOffered(1), IsOffered(slots.Length)));
        menu.SetSelectedCollectable(Find(1), updateEquippedCollectable: false, "");
        bench.Frames(16);
        Assert.Equal((FirstArtefact, FirstArtefact + 1), (menu.EquippedCollectable!.ResourceId, menu.SelectedCollectable!.ResourceId));
        Assert.False(menu.SelectedPanel.ButtonEquip!.Button!.IsCallToAction());
        if (menu.SelectedPanel is PanelItemData panel) Assert.True(panel.CompareIcon.IsSetAddress(""));

        ICollectable Find(int index) => member.GetCollectable(FirstArtefact + index)!.CreateLoadoutProgress(Hero.Level);
        bool IsOffered(int index) => (list.QueryCollectableFlags!(Find(index)) & FlagTypes.Improvement) != 0;
    }

    /// <summary>Casting the same from two places is no gain.</summary>
    [Theory]
    [InlineData(1, 9)]
    [InlineData(9, 1)]
    public void ASpellTakesThePlaceOfTheOneOfItsNameAlsoWhileAnotherIsFree(int known, int found)
    {
        var menu = OpenCopy(known, found, preferredSlot: "");
        Assert.Equal((FirstArtefact + 1, "Spell1"), (menu.EquippedCollectable?.ResourceId, menu.CurrentEquipSlot));
        menu.SelectedPanel.ButtonEquip!.Button!.OnSubmit();
        bench.Frames();
        Assert.Null(bench.Dialogs.CurrentMenu);
    }

    [Fact]
    public void WhoeverLearnsASpellTwiceIsAskedFirst()
    {
        var menu = OpenCopy(known: 1, found: 9, preferredSlot: "Spell2");
        menu.SelectedPanel.ButtonEquip!.Button!.OnSubmit();
        bench.Frames();
        Assert.Equal("[EQUIP_SPELL_DUPLICATE]", Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu).Message.Text);
    }

    /// <summary>The hero knows the spell in the second of four places, and the last two are free.</summary>
    CollectableCompareMenu OpenCopy(int known, int found, string preferredSlot)
    {
        const int places = 4, filled = 2;
        for (var i = 0; i < places; i++)
        {
            if (i < filled) Add("Spell", i, known, isOfOtherKind: i == 0);
            Wear($"Spell{i}", i < filled ? FirstArtefact + i : 0);
        }
        Add("Spell", filled, found);
        var spell = member.GetSpell(FirstArtefact + filled)!.CreateLoadoutProgress(Hero.Level);
        return Open(new CollectableCompareMenu.InitData(spell, preferredEquipSlot: preferredSlot), "Spell");
    }

    /// <summary>Those of other classes can be looked at, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlySpellsOfTheHerosClassCanBeLearnt(bool isOfHisClass)
    {
        var spell = DataManager<SpellData>.Inst!.AllData!.First(spell =>
            !spell.IsUltimateSpell && spell.Profession != ProfessionType.None && Hero.CanCast(spell) == isOfHisClass);
        Change(new ChangeObjectAdd("Spell",
            [new ChangeIntSet("SpellId", spell.Id), new ChangeIntSet("Level", 1)]) { ResourceId = FirstArtefact });
        var menu = Open(new CollectableCompareMenu.InitData(member.GetSpell(FirstArtefact)!.CreateLoadoutProgress(Hero.Level)), "Spell");
        Assert.Equal(isOfHisClass, menu.SelectedPanel.ButtonEquip!.Button!.Interactable);
    }

    [Theory]
    [InlineData(9, 1, false, false)]
    [InlineData(1, 9, false, true)]
    [InlineData(9, 1, true, false)]
    [InlineData(9, 9, true, true)]
    public void NobodyIsLedToAWeakerSpell(int known, int found, bool isOther, bool leadsOn)
    {
        const int places = 4;
        for (var i = 0; i < places; i++)
        {
            Add("Spell", i, known, isOfOtherKind: isOther);
            Wear($"Spell{i}", FirstArtefact + i);
        }
        Add("Spell", places, found);
        var spell = member.GetSpell(FirstArtefact + places)!.CreateLoadoutProgress(Hero.Level);
        var menu = Open(new CollectableCompareMenu.InitData(spell), "Spell");
        Assert.Equal(leadsOn, menu.SelectedPanel.ButtonEquip!.Button!.IsCallToAction());
        Assert.Equal(leadsOn, menu.InitialSelection == menu.SelectedPanel.ButtonEquip.Rectangle);
    }

    /// <summary>What the shop has sold is compared over its screens, and would be improved unseen below.</summary>
    [Theory]
    [InlineData(MenuSystem.LayerType.Primary, true)]
    [InlineData(MenuSystem.LayerType.Popup, false)]
    public void NothingIsImprovedBehindAPopup(MenuSystem.LayerType layer, bool canImprove)
    {
        AddArtefact(0);
        AddArtefact(1);
        Wear("EquipSlotTypeArtefact1", FirstArtefact);
        var menu = Open(new CollectableCompareMenu.InitData(
            Progress(FirstArtefact + 1), preferredEquipSlot: "EquipSlotTypeArtefact1"), layer: layer);
        Assert.Equal(canImprove, menu.SelectedPanel.ButtonUpgrade!.Object.ActiveInHierarchy);
        Assert.True(menu.SelectedPanel.ButtonEquip!.Object.ActiveInHierarchy);
    }

    [Fact]
    public void TheListIsAtHandWhileTheNextOneIsPicked()
    {
        var worn = Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon);
        var other = member.Items.First(item => item.ResourceId != worn && item.GetBaseData<ItemData>()!.Type == GearType.Weapon);
        var helm = member.Items.First(item => item.GetBaseData<ItemData>()!.Type == GearType.Helm);
        var home = list.Object.Parent;
        var menu = Open(new CollectableCompareMenu.InitData(Progress(worn), list));
        Assert.Equal((worn, null), (menu.EquippedCollectable!.ResourceId, menu.SelectedCollectable));
        Assert.True(list.Object.IsAtOrBelow(menu.Object));
        Assert.True(menu.InitialSelection!.Object.ActiveInHierarchy);
        Assert.Equal((false, true, false),
            (list.QueryIsCollectableInteractable!(Progress(worn)), list.QueryIsCollectableInteractable(other),
                list.QueryIsCollectableInteractable(helm)));
        var isBetter = other.GetGearScore(Hero.Level) > menu.EquippedCollectable.GetGearScore(Hero.Level);
        Assert.Equal(isBetter, (list.QueryCollectableFlags!(other) & FlagTypes.Improvement) != 0);

        Assert.False(menu.TryReuse(new CollectableCompareMenu.InitData(Progress(other.ResourceId))));
        Assert.True(menu.TryReuse(new CollectableCompareMenu.InitData(Progress(other.ResourceId), list)));
        bench.Frames(12);
        Assert.Equal((worn, other.ResourceId, true),
            (menu.EquippedCollectable.ResourceId, menu.SelectedCollectable!.ResourceId, menu.SelectedPanel.IsShowing));
        Assert.Same(home, list.Object.Parent);

        // "Back" leads to the list first, then out.
        bench.Primary.SendControllerEvent(VyrnMenu.ControllerEvent_Back, menu);
        bench.Frames(12);
        Assert.Equal((null, true), (menu.SelectedCollectable, list.Object.IsAtOrBelow(menu.Object)));
        bench.Primary.SendControllerEvent(VyrnMenu.ControllerEvent_Back, menu);
        bench.Frames(12);
        Assert.False(menu.Exists());
        Assert.Equal((home, null), (list.Object.Parent, list.QueryCollectableFlags));
    }

    /// <summary>A higher level can come with less armour, and the same level with more.</summary>
    [Theory]
    [InlineData("Armor", 13, "Speed", "")]
    [InlineData("Armor", 18, "Speed", "notify_better")]
    [InlineData("Speed", 10, "Armor", "notify_better")]
    [InlineData("Armor", 10, "Speed", "notify_worse")]
    public void TheArrowOnAPieceIsTheOneThatTheListHasGivenIt(string worn, int level, string attribute, string arrow)
    {
        AddHelm(0, 10, worn);
        AddHelm(1, level, attribute);
        Wear("EquipSlotTypeHelm", FirstArtefact);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(FirstArtefact + 1), list));
        Assert.Equal(arrow == "notify_better",
            (list.QueryCollectableFlags!(Progress(FirstArtefact + 1)) & FlagTypes.Improvement) != 0);
        var panel = Assert.IsType<PanelItemData>(menu.SelectedPanel);
        Assert.True(panel.CompareIcon.IsSetAddress(arrow == "" ? "" : $"SA_Gear[{arrow}]"));
    }

    /// <summary>The next press would lock what is worn.</summary>
    [Fact]
    public void WhoPutsTheOtherOneBackByKeysGoesOnWithWhatIsNext()
    {
        var worn = Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon);
        var other = member.Items.First(item => item.ResourceId != worn && item.GetBaseData<ItemData>()!.Type == GearType.Weapon);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(other.ResourceId), list));
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.Right));
        bench.Frames(1);
        menu.SelectedPanel.CloseButton!.Select();
        bench.Engine.Navigator.Submit();
        bench.Frames(12);
        Assert.Null(menu.SelectedCollectable);
        Assert.Equal(menu.InitialSelection, bench.Engine.Navigator.Current?.Rectangle);
    }

    /// <summary>The shoulder buttons page through the panel under it.</summary>
    [Fact]
    public void ThePanelUnderTheGamepadsPointerIsTheOneToPageThrough()
    {
        var worn = Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon);
        var other = member.Items.First(item => item.ResourceId != worn && item.GetBaseData<ItemData>()!.Type == GearType.Weapon);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(other.ResourceId)));
        bench.Engine.VirtualMouse.IsEnabled = true;
        foreach (var panel in new PanelCollectableData[] { menu.EquippedPanel, menu.SelectedPanel, menu.EquippedPanel })
        {
            bench.Engine.VirtualMouse.ScreenPosition =
                panel.Rectangle!.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle);
            Assert.Equal((panel == menu.EquippedPanel, panel == menu.SelectedPanel),
                (menu.EquippedPanel.IsHovered, menu.SelectedPanel.IsHovered));
        }
    }

    [Fact]
    public void WhatFitsSeveralSlotsCanBeComparedWithEach()
    {
        for (var i = 0; i < 4; i++) AddArtefact(i);
        for (var i = 1; i <= 3; i++) Wear($"EquipSlotTypeArtefact{i}", FirstArtefact + i - 1);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(FirstArtefact + 3)));
        var home = menu.EquipSlotToggle.Object.Parent;
        menu.EquipSlotToggle.OnSubmit();
        bench.Frames(16);
        var slots = Assert.IsType<SelectCollectableEquipSlotMenu>(bench.Primary.CurrentMenu);
        Assert.True(menu.EquipSlotToggle.Object.IsAtOrBelow(slots.Object));
        slots.Object.GetComponentsInChildren<TWButtonEquipSlot>()[1].Button!.OnSubmit();
        bench.Frames(16);
        Assert.Same(menu, bench.Primary.CurrentMenu);
        Assert.Equal((FirstArtefact + 1, FirstArtefact + 3), (menu.EquippedCollectable!.ResourceId, menu.SelectedCollectable!.ResourceId));
        Assert.Equal((home, false), (menu.EquipSlotToggle.Object.Parent, menu.EquipSlotToggle.IsOn));

        // The arrow in the bar closes the list, too, and so does a turned window.
        AssertCloses(() => bench.Primary.CurrentMenu!.SendBackButtonEvent());
        AssertCloses(() => bench.Engine.Screen.Resize(720, 1280));

        void AssertCloses(Action act)
        {
            menu.EquipSlotToggle.OnSubmit();
            bench.Frames(16);
            act();
            bench.Frames(16);
            Assert.Same(menu, bench.Primary.CurrentMenu);
            Assert.Equal((home, false), (menu.EquipSlotToggle.Object.Parent, menu.EquipSlotToggle.IsOn));
        }
    }

    /// <summary>A free one has nothing to show, and the menu would go.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void WhoLooksAtWhatIsWornChoosesOnlyAmongFilledSlots(int worn, bool hasChoice)
    {
        for (var i = 0; i < 3; i++) AddArtefact(i);
        for (var i = 1; i <= 3; i++) Wear($"EquipSlotTypeArtefact{i}", i <= worn ? FirstArtefact + i - 1 : 0);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(FirstArtefact), list));
        Assert.Equal(hasChoice, menu.EquipSlotToggle.Object.ActiveSelf);
        if (!hasChoice) return;
        menu.EquipSlotToggle.OnSubmit();
        bench.Frames(16);
        bench.Primary.CurrentMenu!.Object.GetComponentsInChildren<TWButtonEquipSlot>().Last().Button!.OnSubmit();
        bench.Frames(16);
        Assert.Same(menu, bench.Primary.CurrentMenu);
        Assert.Equal(FirstArtefact + worn - 1, menu.EquippedCollectable?.ResourceId);
    }

    [Fact]
    public void WhatTheHeroHasTakenOffSinceIsNoLongerReplaced()
    {
        for (var i = 0; i < 3; i++) AddArtefact(i);
        for (var i = 1; i <= 3; i++) Wear($"EquipSlotTypeArtefact{i}", i == 1 ? FirstArtefact : 0);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(FirstArtefact), list));
        Wear("EquipSlotTypeArtefact1", 0);
        menu.TryReuse(new CollectableCompareMenu.InitData(Progress(FirstArtefact + 1), list));
        bench.Frames(16);
        Assert.Equal((FirstArtefact + 1, "EquipSlotTypeArtefact1"),
            (menu.SelectedPanel.CollectableProgress!.ResourceId, menu.CurrentEquipSlot));
    }

    /// <summary>Who looks for materials is led away from both at once.</summary>
    [Fact]
    public void TheInventoryMayGoFirst()
    {
        AddArtefact(0);
        var menu = Open(new CollectableCompareMenu.InitData(Progress(FirstArtefact), list));
        inventory.Destroy();
        menu.OnPop();
    }

    CollectableCompareMenu Open(
        CollectableCompareMenu.InitData data, string kind = "Item", MenuSystem.LayerType layer = MenuSystem.LayerType.Primary)
    {
        bench.Push(new VyrnMenu());
        MenuSystem.BeginPushChildMenu(layer, $"Inventory/PF_Menu_CollectableCompare{kind}", data);
        bench.Frames(16);
        return Assert.IsType<CollectableCompareMenu>(MenuSystem.Get(layer)!.CurrentMenu);
    }

    ICollectable Progress(long id) => member.GetItem(id)!.CreateLoadoutProgress(Hero.Level);

    void AddArtefact(int index) => Add("Item", index, 1 + index);

    void AddHelm(int index, int level, string attribute) => Change(new ChangeObjectAdd("Item",
    [
        new ChangeIntSet("ItemId", DataManager<ItemData>.Inst!.AllData!.First(item => item.Type == GearType.Helm).Id),
        new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", (int)RarityType.Rare), new ChangeIntSet("Element", 0),
        new ChangeStringSet(ResourceCache.AttributeIndex(0), attribute),
    ]) { ResourceId = FirstArtefact + index });

    void Add(string kind, int index, int level, bool isOfOtherKind = false) => Change(new ChangeObjectAdd(kind,
    [
        new ChangeIntSet($"{kind}Id", (kind switch
        {
            "Item" => DataManager<ItemData>.Inst!.AllData!.Where(item => item.Type == GearType.Artefact).Select(item => item.Id),
            "Spell" => DataManager<SpellData>.Inst!.AllData!.Where(spell => Hero.CanCast(spell) && !spell.IsUltimateSpell)
                .Select(spell => spell.Id),
            _ => DataManager<MinionData>.Inst!.AllData!.Select(minion => minion.Id),
        }).ElementAt(isOfOtherKind ? 1 : 0)),
        new ChangeIntSet("Level", level),
    ]) { ResourceId = FirstArtefact + index });

    void Wear(string slot, long id) =>
        Change(new ChangeNavigate(Hero.ResourceId, new ChangeNavigate(Hero.ActiveLoadoutId, new ChangeLongSet(slot, id))));
    void Change(ResourceChange change) => member.ApplyChangeSet(ChangeSet.Of(0, change));

    sealed class OwnedList : Component, ICompareList
    {
        public Func<ICollectable, bool>? QueryIsCollectableInteractable { get; set; }
        public Func<ICollectable, int>? QueryCollectableFlags { get; set; }
        public void RefreshCellViews() => Assert.True(this.Exists(), "A list that has gone is asked to show something.");
        public bool IsFilteredBy(GearType type) => false;
    }
}
