using Ostrevan.Client.Tests.Features.Hub.Menu;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Results;

/// <summary>What the list of rewards tells beside the picture.</summary>
public sealed class RewardDescriptionTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    Member Member => hub.Member;

    public void Dispose() => hub.Dispose();

    /// <summary>A purse that is full says so, and how to get a larger one.</summary>
    [Theory]
    [InlineData("Ore", -1, false)]
    [InlineData("Ore", 0, true)]
    [InlineData("Coin", 5, true)]
    public void APlayerSeesWhatFitsIntoThePurse(string purse, int overCap, bool isFull)
    {
        var cap = Member.GetResourceCap(Enum.Parse<ResourceCapType>(purse));
        hub.Change(new ChangeIntSet(purse, cap + overCap));
        var help = Describe(new ChangeIntAdd(purse, 3)).Help;
        Assert.Contains($"/{cap.Localize()}", help);
        Assert.Equal(isFull, help.Contains("<color"));
        Assert.Equal(isFull && Member.GetResourceCapIcreaseHelp(Enum.Parse<ResourceCapType>(purse)) != null, help.Split('\n').Length > 3);
    }

    /// <summary>The note never takes the place of the amount, and does not sound as if coins were lost that have come.</summary>
    [Theory]
    [InlineData(37, "[RESOURCE_CAPPED_KEPT]")]
    [InlineData(0, "[RESOURCE_CAPPED_COIN]")]
    public void AFullPurseIsToldWithWhatItStillTook(int received, string note)
    {
        hub.Change(new ChangeIntSet("Coin", Member.GetCoinCap()));
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeIntAdd("Coin", received), member: Member);
        Assert.True(cell.SubLabelGroup!.ActiveSelf);
        Assert.Contains(received.Localize(), cell.Label!.Text);
        Assert.Contains(LocalizationManager.GetText(note), cell.SubLabel!.Text);
    }

    /// <summary>Gear that just fits is no reason to worry.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void AVaultIsFullOnlyWhenSomethingLiesBesideIt(int beside, bool isFull)
    {
        while (Member.Items.Count < Member.GetResourceCap(ResourceCapType.GearType) + beside) hub.Change(Item());
        var about = Describe(Item());
        Assert.Equal((3, 2, 1, isFull), (about.Level, about.Rarity, about.Element, about.Help.Split("\n\n")[^1].Contains("<color")));
    }

    /// <summary>Of two rings the weaker one would come off. The one that is put on has nothing to beat any more.</summary>
    [Fact]
    public void AFoundRingIsMeasuredByTheOneThatItWouldReplace()
    {
        ChangeObjectAdd strong = Ring(level: 9), weak = Ring(level: 1), found = Ring(level: 5);
        foreach (var ring in (ChangeObjectAdd[])[strong, weak, found]) hub.Change(ring);
        PutOn(EquipSlotType.Ring1, strong);
        PutOn(EquipSlotType.Ring2, weak);
        Assert.Contains("(+", Describe(found).Help);
        PutOn(EquipSlotType.Ring2, found);
        Assert.DoesNotContain("(", Describe(found).Help);
    }

    [Fact]
    public void WhatNobodyOwnsIsNotCounted()
    {
        Assert.Equal("7", Describe(new ChangeIntAdd("BankToken", 3) { From = 4 }).Help.Split(' ')[^1]);
        Assert.DoesNotContain("\n", Describe(new ChangeIntAddEnergy("Energy", 5)).Help);
    }

    /// <summary>Whoever renews a stay has used up the days before.</summary>
    [Fact]
    public void OnlyTheVipDaysThatAreLeftAreCounted()
    {
        hub.Change(new ChangeIntSet("VipTotalDays", 37));
        hub.Change(new ChangeIntSet("VipDay", 30));
        Assert.Equal("7", Describe(new ChangeIntAdd("VipTotalDays", 7)).Help.Split(' ')[^1]);
    }

    /// <summary>Each event has its own energy.</summary>
    [Theory]
    [InlineData("Siege", "7")]
    [InlineData("SiegeMax", "7")]
    [InlineData("Dungeon", null)]
    public void TheEnergyOfAnEventIsCounted(string token, string? owned)
    {
        hub.Change(LiveEventProgressResource.Create(liveEventId: 31, maxEnergy: 7, joinDate: 0, active: true));
        var parser = new RecipeParser();
        var help = Describe(parser.ExpectResourceChange(parser.Tokenize($"{{ChangeIntAddEnergy,\"{token}\",5}}"))).Help;
        Assert.Equal(owned, help.Contains('\n') ? help.Split(' ')[^1] : null);
    }

    [Fact]
    public void WhatIsRareAsARewardHasWordsToo()
    {
        ResourceChange[] rewards =
        [
            .. ResourceCache.FollowerRoleHashes.Select(role => new ChangeObjectAdd(ResourceCache.HashType[role], [])),
            new ChangeIntSet("BattlePassType", (int)BattlePassType.Premium),
            new ChangeIntSet("BattlePassType", (int)BattlePassType.PremiumPlus),
        ];
        foreach (var about in rewards.Select(Describe)) Assert.DoesNotContain("[", about.Name.Localize() + about.Help.Localize());
    }

    /// <summary>Of a gift that is still to be drawn only the kind is known.</summary>
    [Fact]
    public void TheTooltipOfAFollowerOrAGiftHasWordsToo()
    {
        var button = new ResourceToolTipButton();
        hub.Menu.Object.Add(new SceneObject("Button", new RectTransform()) { button });
        ResourceChange[] rewards =
        [
            .. ResourceCache.FollowerRoleHashes.Select(role => new ChangeObjectAdd(ResourceCache.HashType[role], [])),
            new ChangeItemObjectAdd([300036, 300066]), new ChangeIntAddFollowerCrystal(1),
        ];
        foreach (var reward in rewards)
        {
            button.SetData(reward);
            button.ShowTooltip();
            hub.Frames(12);
            var tooltip = Assert.IsType<TooltipMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
            Assert.All(tooltip.Object.GetComponentsInChildren<Label>(), static line => Assert.DoesNotContain("[", line.PlainText));
            tooltip.CloseMenu();
            hub.Frames(12);
        }
    }

    /// <summary>The same effect may be a gift or a burden.</summary>
    [Theory]
    [InlineData("Player", "You: Tough")]
    [InlineData("Enemy", "Enemies: Tough")]
    public void AnEffectTellsWhoHasIt(string target, string name)
    {
        var parser = new RecipeParser();
        var effect = parser.ExpectResourceChange(parser.Tokenize($"{{ChangeModifierAdd,\"Modifiers\",\"Tough\",\"{target}\",1}}"));
        Assert.Equal(name, Describe(effect).Name);
    }

    void PutOn(EquipSlotType slot, ChangeObjectAdd item)
    {
        var loadout = Member.GetActiveHero()!.ActiveLoadout!.ResourceId;
        hub.Change(new ChangeNavigate("%ActiveHero%", new ChangeNavigate(
            loadout, new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(slot), item.ResourceId))));
    }

    static ChangeObjectAdd Ring(int level) =>
        new("Item", [new ChangeIntSet("ItemId", 300062), new ChangeIntSet("Level", level)]) { ResourceId = 7000 + level };

    static ChangeObjectAdd Item() =>
        new("Item", [new ChangeIntSet("ItemId", 300000), new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 2),
            new ChangeIntSet("Element", 1)]);

    RewardDescription Describe(ResourceChange reward) => RewardDescription.Of(reward, Member, new RewardListData([reward]),
        new StatusEffectBook(3), [new LiveEventData { EventId = 31, EventType = LiveEventType.Siege }]);
}
