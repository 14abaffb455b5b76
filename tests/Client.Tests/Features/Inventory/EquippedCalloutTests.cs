using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class EquippedCalloutTests(ServerContentFixture fixture)
{
    static readonly ItemData[] helms =
        [.. DataManager<ItemData>.Inst!.AllData!.Where(item => item.Type == GearType.Helm && !string.IsNullOrEmpty(item.GearSet))];

    /// <param name="equipped">Level of what is put on, 0 for nothing.</param>
    [Theory]
    [InlineData(20, 0, "Put on: ", "+", "Power CriticalHitChance", "")]
    [InlineData(0, 20, "Put away: ", "", "", "Power CriticalHitChance")]
    [InlineData(20, 20, "Put on: ", "-", "CriticalHitChance", "LifeBonus")]
    public void ACardTellsWhatHasChanged(int equipped, int unequipped, string title, string sign, string gained, string lost)
    {
        using var bench = new PanelBench(fixture.Content);
        var put = Create(equipped, "Power", "CriticalHitChance");
        var away = equipped == 0 ? Create(unequipped, "Power", "CriticalHitChance") : Create(unequipped, "Power", "LifeBonus");
        var card = EquippedCallout.Create();
        bench.Place(card.Object);
        for (var time = 0; time < 2; time++) card.SetData(bench.Member, bench.Hero, put, away);
        bench.Frames();
        Assert.Equal(title + helms[0].Name().Localize(), card.TitleLabel.Text);
        var change = (put?.ItemStats!.Armor ?? 0) - (away?.ItemStats!.Armor ?? 0);
        Assert.Equal(change == 0 ? "-" : sign + Math.Abs(change).Localize(), card.Stat.ValueLabel.Text);
        Assert.InRange(card.Rectangle!.Height, 200, 520);
        Assert.Equal((gained, lost), (Read(card.AttributesGainedGroup), Read(card.AttributesLostGroup)));

        static string Read(SceneObject group) =>
            string.Join(' ', group.GetComponentsInChildren<AttributeIcon>(includeInactive: true).Select(icon => icon.AttributeBase));
    }

    /// <summary>Also while the server has still to answer.</summary>
    [Fact]
    public void TheGearScoreMovesAsTheHeadOfTheScreenShowsIt()
    {
        using var bench = new PanelBench(fixture.Content);
        var card = EquippedCallout.Create();
        bench.Place(card.Object);
        for (var level = 1; level <= 12; level++)
        {
            bench.Member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", helms[0].Id),
                new ChangeIntSet("Level", level), new ChangeIntSet("Element", -1)]) { ResourceId = 79_000 + level }]));
            var hero = bench.Hero;
            var before = bench.Hero.GetGearScore();
            var worn = Find(hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Helm));
            card.SetData(bench.Member, hero, Find(79_000 + level), worn);
            var foretold = card.GearScore.ValueLabel.Text;
            bench.Member.ApplyChangeSet(ChangeSet.Of(0, [hero.GetEquipItemToActiveLoadoutChange(79_000 + level, EquipSlotType.Helm)]));
            card.SetData(bench.Member, hero, Find(79_000 + level), worn);
            var change = hero.GetGearScore() - before;
            var expected = change == 0 ? "-" : TextUtility.GetSignForValue(change) + Math.Abs(change).Localize();
            Assert.Equal((expected, expected), (foretold, card.GearScore.ValueLabel.Text));
        }

        ItemDataProgress? Find(long id) => bench.Member.GetItem(id)?.GetProgress(bench.Hero.Level, disableItemAbilities: false);
    }

    /// <summary>The fractions of so many jewels come to a little more than a whole number.</summary>
    [Theory]
    [InlineData(14, RarityType.Epic)]
    [InlineData(16, RarityType.Rare)]
    public void APieceThatIsAsGoodMovesNoGearScore(int level, RarityType rarity)
    {
        const long Worn = 79_001, Other = 79_002, FirstJewel = 79_010;
        using var bench = new PanelBench(fixture.Content);
        var card = EquippedCallout.Create();
        bench.Place(card.Object);
        Add(Worn, EquipSlotType.Helm, 5, RarityType.Common);
        Add(Other, EquipSlotType.Helm, 5, RarityType.Common);
        Wear(Worn, EquipSlotType.Helm);
        for (var slot = EquipSlotType.Ring1; slot <= EquipSlotType.Artefact3; slot++)
        {
            Add(FirstJewel + (int)slot, slot, level, rarity);
            Wear(FirstJewel + (int)slot, slot);
        }
        card.SetData(bench.Member, bench.Hero, Find(Other), Find(Worn));
        Assert.Equal("-", card.GearScore.ValueLabel.Text);

        void Add(long id, EquipSlotType slot, int level, RarityType rarity)
        {
            var kind = DataManager<ItemData>.Inst!.AllData!.First(item => item.Type.AvailableEquipSlots().Contains(slot));
            Change(new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", kind.Id), new ChangeIntSet("Level", level),
                new ChangeIntSet("CurrentRarity", (int)rarity), new ChangeIntSet("Element", -1)]) { ResourceId = id });
        }

        void Wear(long id, EquipSlotType slot) => Change(bench.Hero.GetEquipItemToActiveLoadoutChange(id, slot));
        void Change(ResourceChange change) => bench.Member.ApplyChangeSet(ChangeSet.Of(0, change));
        ItemDataProgress Find(long id) => bench.Member.GetItem(id)!.GetProgress(bench.Hero.Level, disableItemAbilities: false);
    }

    /// <summary>Two of the same count as one piece of their set.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ASecondRingOfTheSameKindBringsNoBonus(bool isTwin, bool gains)
    {
        using var bench = new PanelBench(fixture.Content);
        var pieces = DataManager<ItemData>.Inst!.AllData!.ToLookup(item => item.GearSet ?? "");
        var ring = pieces.SelectMany(set => set).First(item => item is { Type: GearType.Ring, GearSet: not (null or "") });
        var worn = isTwin ? ring : pieces[ring.GearSet!].First(item => item.Type != GearType.Ring);
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [Add(79_001, worn.Id), Add(79_002, ring.Id)]));
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [
            bench.Hero.GetEquipItemToActiveLoadoutChange(79_001, worn.Type.AvailableEquipSlots().First())]));
        var card = EquippedCallout.Create();
        bench.Place(card.Object);
        card.SetData(bench.Member, bench.Hero, bench.Member.GetItem(79_002)!.GetProgress(1, disableItemAbilities: false), null);
        Assert.Equal(gains, card.SetBonusGainedGroup.ActiveSelf);

        static ChangeObjectAdd Add(long id, int item) => new("Item",
            [new ChangeIntSet("ItemId", item), new ChangeIntSet("Level", 1), new ChangeIntSet("Element", -1)]) { ResourceId = id };
    }

    [Fact]
    public void ChangesAreToldOneAfterTheOther()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var notices = MenuSystem.Get(MenuSystem.LayerType.Notification)!;
        notices.BeginPushChildMenu("Inventory/PF_Menu_EquippedCallout", new EquippedCalloutMenu.InitData(Create(5), null));
        // The next change comes before the first can be read.
        for (var frame = 0; frame < 20 && notices.CurrentMenu is not { IsLoaded: true }; frame++) bench.Frames(1);
        var menu = Assert.IsType<EquippedCalloutMenu>(notices.CurrentMenu);
        Assert.True(menu.TryReuse(new EquippedCalloutMenu.InitData(null, Create(5))));
        var tenths = 0;
        for (; menu.Exists() && tenths < 100; tenths++) bench.Frames(1);
        Assert.InRange(tenths, 46, 58);
    }

    [Fact]
    public void ACardLeavesTheGreenButtonFree()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var notices = MenuSystem.Get(MenuSystem.LayerType.Notification)!;
        notices.BeginPushChildMenu("Inventory/PF_Menu_EquippedCallout", new EquippedCalloutMenu.InitData(Create(5), null));
        bench.Frames();
        var menu = Assert.IsType<EquippedCalloutMenu>(notices.CurrentMenu);
        var card = menu.ActiveCallout.Rectangle!;
        var button = Kit.CallToAction("[OKAY]").Object;
        var usual = card.GetWorldArea();
        menu.Object.Add(button.Placed(new(0.5f, 0), new(0, 100)).Awaken());
        bench.Frames(2);
        var area = ((RectTransform)button.Transform).GetWorldArea();
        Assert.Equal((true, false), (usual.Overlaps(area), card.GetWorldArea().Overlaps(area)));
    }

    static ItemDataProgress? Create(int level, params string[] attributes)
    {
        if (level == 0) return null;
        var own = new CharacterAttributes();
        foreach (var name in attributes) own[name] = 2;
        return new ItemDataProgress(helms[0].Id, level, ElementType.Ice, RarityType.Rare, addDefaultUniqueAbility: true, own);
    }
}
