using Ostrevan.Client.Tests.Features.Events;
using Ostrevan.Utility;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class LoadoutCellTests(ServerContentFixture fixture) : IDisposable
{
    readonly PanelBench bench = new(fixture.Content);

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASpellTellsWhatItCosts(bool isUltimate)
    {
        var cell = LoadoutCollectableCellView.CreateForSpell(isUltimate ? LoadoutResource.UltimateSpellEquipSlot : 0);
        bench.Place(cell.Object);
        var data = DataManager<SpellData>.Inst!.AllData!.First(spell => spell.IsUltimateSpell == isUltimate);
        cell.SetData(new SpellDataProgress(data.Id, 5, 0, 0, 0, 0, 0), bench.Member, showLoadoutMode: false);
        Assert.Contains($"{data.ManaCost![0]}", cell.CollectableButton!.LabelElement!.Text, StringComparison.Ordinal);
        Assert.True(cell.CollectableButton.ElementGroup!.ActiveInHierarchy);
        cell.SetData(null, bench.Member, showLoadoutMode: false);
        Assert.False(cell.CollectableButton.ElementGroup.ActiveSelf);
    }

    /// <summary>Gems of every kind fill it, not only those that it makes.</summary>
    [Fact]
    public void AnUltimateSpellAsksForNoGemOfOneKind()
    {
        var cell = LoadoutCollectableCellView.CreateForSpell(LoadoutResource.UltimateSpellEquipSlot);
        bench.Place(cell.Object);
        var data = DataManager<SpellData>.Inst!.AllData!.First(spell => spell.IsUltimateSpell);
        cell.SetData(new SpellDataProgress(data.Id, 5, 0, 0, 0, 0, 0), bench.Member, showLoadoutMode: false);
        Assert.False(cell.CollectableButton!.IconElement!.Object.ActiveInHierarchy);
        Assert.Equal("Match 20 gems", cell.CollectableButton.LabelElement!.Text);
    }

    [Fact]
    public void TheSignOfASetGoesWithThePiece()
    {
        var cell = LoadoutCollectableCellView.CreateForGear(EquipSlotType.Helm);
        bench.Place(cell.Object);
        var helm = Array.Find(DataManager<ItemData>.Inst!.AllData!, item => item is { Type: GearType.Helm, GearSet.Length: > 0 })!;
        var worn = new ItemDataProgress(helm.Id, 5, ElementType.Fire, RarityType.Rare, addDefaultUniqueAbility: false, attributes: null);
        cell.SetData(worn, bench.Member, showLoadoutMode: false);
        var sign = ((LoadoutCollectableButton)cell.CollectableButton!).GearSetIcon!;
        Assert.True(sign.IsSetAddress(AssetAddressUtility.GearSetIcon(helm.GearSet!)));
        cell.SetData(null, bench.Member, showLoadoutMode: false);
        Assert.True(sign.IsSetAddress(""));
    }

    /// <summary>Signs that two spells have not earned leave it their room.</summary>
    [Fact]
    public void TheNameOfASpellSetStandsOnOneLine()
    {
        SpellSetBonusDisplay set = null!;
        Engine.Current.Assets.Load<Template>(
            HeroLoadoutDisplay.SpellSetAddress, template => set = template!.Instantiate().GetComponent<SpellSetBonusDisplay>()!);
        bench.Frames(2);
        bench.Place(set.Object);
        set.SetData((int)ElementType.Fire, setEffectCount: 1);
        bench.Frames(2);
        Assert.InRange(set.GearSetNameLabel.GetPreferred(0), 1, set.GearSetNameLabel.Rectangle!.Width);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ARowMarksTheSlotInWhichAnotherLoadoutHoldsIt(bool isWornNow, bool isMarked)
    {
        var spell = bench.Member.NormalSpells[^1];
        var other = bench.Hero.Loadouts.First(loadout => loadout != bench.Hero.ActiveLoadout);
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeNavigate(bench.Hero.ResourceId,
            new ChangeNavigate(other.ResourceId, new ChangeLongSet(LoadoutResource.SpellEquipSlotResourceType(2), spell.ResourceId)))]));
        var row = VaultCollectableCellView.CreateRow();
        bench.Place(row.Object);
        row.QueryIsEquipped = _ => isWornNow;
        row.QueryNumEquippedLoadouts = _ => 1;
        row.SetData(spell.GetProgress(0), bench.Member, CollectableVaultMode.View);
        var mark = row.CollectableButton.AlternateEquippedSlotIcon!;
        Assert.Equal(isMarked, mark.Object.ActiveSelf);
        Assert.Equal(isMarked, mark.SlotIcon!.IsSetAddress(AssetAddressUtility.SpellLoadoutIcon(2)));
        Assert.True(row.CollectableButton.LoadoutCountDisplay!.ActiveSelf);
    }

    [Fact]
    public void TheSpellOfAMinionComesAndGoesWithItAndLeadsToIt()
    {
        var (cell, spell) = LoadoutCollectableCellView.CreateForMinion(0);
        bench.Place(cell.Object);
        bench.Place(spell.Object);
        var pressed = new List<LoadoutCollectableCellView>();
        cell.OnClicked += pressed.Add;
        cell.SetData(bench.Member.Minions[0].GetProgress(0), bench.Member, showLoadoutMode: false);
        Assert.True(spell.Object.ActiveSelf);
        spell.OnClickedEvent();
        Assert.Equal([cell], pressed);
        cell.SetData(null, bench.Member, showLoadoutMode: false);
        Assert.False(spell.Object.ActiveSelf);
    }

    [Fact]
    public void TheColourOfAMinionGoesWithIt()
    {
        var (cell, _) = LoadoutCollectableCellView.CreateForMinion(0);
        bench.Place(cell.Object);
        var background = ((LoadoutCollectableButton)cell.CollectableButton!).Background!;
        cell.SetData(bench.Member.Minions[0].GetProgress(0), bench.Member, showLoadoutMode: false);
        Assert.False(background.IsSetAddress(""));
        cell.SetData(null, bench.Member, showLoadoutMode: false);
        Assert.True(background.IsSetAddress(""));
    }

    /// <summary>Where nothing can be improved, no sign invites to it, and keys find no button.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void ASignThatLeadsNowhereIsNotShown(bool hasListener, bool canImprove)
    {
        var cell = LoadoutCollectableCellView.CreateForSpell(0);
        bench.Place(cell.Object);
        if (hasListener) cell.OnMoreInfo += _ => { };
        var spell = bench.Member.NormalSpells[0].GetProgress(0);
        spell.DisplayFlags = canImprove ? CollectableUtility.FlagTypes.Upgradable : 0;
        cell.SetData(spell, bench.Member, showLoadoutMode: false);
        Assert.Equal(hasListener && canImprove, cell.MoreInfoButton!.Object.ActiveInHierarchy);
    }

    /// <summary>Another hero could use a better weapon, but this one has grown no further.</summary>
    [Fact]
    public void WhatIsGoodEnoughForItsHeroInvitesToNoUpgradeEitherWhenItIsPressed()
    {
        using var screen = new ListBench(fixture, AssetAddressConstants.Menu_Inventory, member =>
        [
            new ChangeIntSet("HighestHeroLevel", 50), new ChangeIntSet("Coin", 1_000_000), new ChangeIntSet("ShardWeapon", 1_000_000),
            new ChangeNavigate(
                member.GetActiveHero()!.GetWeapon()!.ResourceId, new ChangeIntSet("Level", member.GetActiveHero()!.Level)),
        ]);
        Assert.True(screen.Member.GetActiveHero()!.GetWeapon().CanUpgrade(screen.Member));
        screen.Frames(30);
        var weapon = ((InventoryMenu)screen.Menu).LoadoutDisplay.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableButton!;
        Assert.Equal(0, weapon.CurrentFlags & CollectableUtility.FlagTypes.Upgradable);
        weapon.Button!.Click();
        Assert.Equal(0, weapon.CurrentFlags & CollectableUtility.FlagTypes.Upgradable);
    }
}
