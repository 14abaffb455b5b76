using Ostrevan.Client.Tests.Core;
using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

public sealed class ScreenReachTests(ServerContentFixture content)
{
    [Fact]
    public void EveryPageOfEveryScreenIsReadAndEveryControlIsReachedByDirections()
    {
        List<string> lost = [], unwritten = [], closed = [], faults = [];
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        var hub = SampleAccounts.CreateHub(content.Content, member);
        var goals = SampleAccounts.CreateGoals(content.Content);
        var shop = SampleAccounts.CreateShop(content.Content);
        var kingdom = SampleAccounts.CreateKingdomRoom(content.Content, member);
        var adventure = SampleAccounts.CreateAdventureRoom(content.Content);
        foreach (var address in Start().Templates.Addresses.ToArray())
        {
            var engine = Start();
            engine.Assets.Load<Template>(
                address, template => ScreenPreview.Open(template!, address, member, hub, goals, shop, kingdom, adventure));
            var hasOpened = false;
            for (var i = 0; i < 40; i++)
            {
                engine.Frame(0.1f);
                hasOpened |= IsOpen(engine, address);
            }
            if (!hasOpened && !NeedsGame(address)) closed.Add(address);
            if (IsRefusedFirst()) faults.Add($"{address}: an early press refuses");
            var known = new HashSet<Selectable>();
            Check(engine, address, known);
            foreach (var page in new PageTurner(engine).TurnAll())
            {
                if (engine.Navigator.Current == null && Selectable.All.Any(engine.Navigator.CanGoTo))
                    lost.Add($"{address}, {page}: where one is");
                Check(engine, $"{address}, {page}", known);
            }
            engine.Close();
        }
        Assert.True(closed.Count == 0, string.Join("\n", closed));
        Assert.True(lost.Count == 0, string.Join('\n', lost));
        Assert.True(unwritten.Count == 0, string.Join('\n', unwritten));
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Check(Engine engine, string page, HashSet<Selectable> known)
        {
            unwritten.AddRange(ShownKeys.Find(engine).Select(text => $"{page}: {text}"));
            var walk = new ReachWalk(engine);
            var before = known.Count;
            known.UnionWith(Selectable.All.Where(engine.Navigator.CanGoTo));
            // Most choices change nothing that one could go to.
            if (known.Count > before) lost.AddRange(walk.FindLost().Select(control => $"{page} {control}"));
            // Only keys show their frames.
            walk.Press(Key.Tab);
            faults.AddRange(ScreenFaults.Find(engine).Distinct().Select(fault => $"{page}: {fault}"));
        }
    }

    /// <summary>Not at what merely stands highest, such as a star, an arrow or a cross.</summary>
    [Theory]
    [InlineData(AssetAddressConstants.Menu_Battles, "Story")]
    [InlineData(AssetAddressConstants.Menu_Building, "Whatever fits")]
    [InlineData(AssetAddressConstants.Menu_MinionVault, "Ink Squid")]
    [InlineData(AssetAddressConstants.Menu_MissionDetails, "Rain Frog")]
    [InlineData(AssetAddressConstants.Menu_QuestPass, "Take it all")]
    [InlineData(AssetAddressConstants.Menu_SideQuest, "Fight")]
    [InlineData(AssetAddressConstants.Menu_TourneySummary, "Find an opponent")]
    [InlineData(AssetAddressConstants.Menu_VersusPlayer, "Fight")]
    [InlineData(AssetAddressConstants.Menu_VIP, "A Week by the Fire")]
    public void AScreenBeginsWithWhatOneComesFor(string address, string expected)
    {
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        var hub = SampleAccounts.CreateHub(content.Content, member);
        var shop = SampleAccounts.CreateShop(content.Content);
        var engine = Start();
        engine.Assets.Load<Template>(address, template => ScreenPreview.Open(template!, address, member, hub, shop: shop));
        Run(engine, 40);
        engine.Navigator.SelectFirst();
        Assert.Contains(expected, engine.Navigator.Current!.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
        engine.Close();
    }

    [Theory]
    [InlineData(AssetAddressConstants.Menu_Shop)]
    [InlineData(AssetAddressConstants.Menu_Prebattle_QuestProgress)]
    public void UpAndDownLeadToWhatStandsThereNotToWhatIsNearerAside(string address)
    {
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        var (hub, shop) = (SampleAccounts.CreateHub(content.Content, member), SampleAccounts.CreateShop(content.Content));
        var engine = Start();
        engine.Assets.Load<Template>(address, template => ScreenPreview.Open(template!, address, member, hub, shop: shop));
        Run(engine, 40);
        if (Finding.FindAll<ShopMenu>().FirstOrDefault() is { } counter)
            Assert.Equal(counter.FreeDailyCell.SelectableButton, counter.FolderCells[0].SelectableButton!.FindNeighbour(MoveDirection.Up));
        else
        {
            var menu = Finding.FindAll<PrebattleMenu>().Single();
            var picture = menu.PrebattleDisplay.BattleDetailsTile.DetailsToggle!;
            Assert.Equal(menu.GearButton.Button, picture.FindNeighbour(MoveDirection.Down));
        }
        engine.Close();
    }

    /// <summary>What slides in again is not there at once, and the bar above it is.</summary>
    [Fact]
    public void WhoLooksAtTheirGearBeforeAFollowersQuestComesBackToItsButton()
    {
        const string address = AssetAddressConstants.Menu_SideQuest;
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        var hub = SampleAccounts.CreateHub(content.Content, member);
        var engine = Start();
        engine.Assets.Load<Template>(address, template => ScreenPreview.Open(template!, address, member, hub));
        Run(engine, 40);
        var gear = Finding.FindAll<PanelQuestData>().Single().Equipment.Object.GetComponentInChildren<VyrnButton>()!;
        Press(Key.Tab);
        gear.Select();
        Press(Key.Enter);
        Assert.Single(Finding.FindAll<InventoryMenu>());
        for (var presses = 0; Finding.FindAll<InventoryMenu>().Any() && presses < 12; presses++) Press(Key.Escape);
        Assert.Equal(gear, engine.Navigator.Current);
        engine.Close();

        void Press(Key key)
        {
            new ReachWalk(engine).Press(key);
            Run(engine, 20);
        }
    }

    /// <summary>The card that they lie on can be pressed, too, and is nearer.</summary>
    [Fact]
    public void DirectionButtonsLeadFromOneRewardOfABountyToTheNext()
    {
        const string address = AssetAddressConstants.Menu_SelectDailyBounty;
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        var (hub, goals) = (SampleAccounts.CreateHub(content.Content, member), SampleAccounts.CreateGoals(content.Content));
        var engine = Start();
        engine.Assets.Load<Template>(address, template => ScreenPreview.Open(template!, address, member, hub, goals));
        Run(engine, 40);
        var manager = ControllerManager.Inst!;
        Press(GamepadButton.LeftStick);
        foreach (var card in Finding.FindAll<PanelTaskData>())
        {
            Selectable[] rewards = [.. card.ResourceList.Scroller!.ActiveCells.Select(cell => cell.GetComponent<Selectable>()!)];
            Assert.True(rewards.Length > 1);
            manager.SetVirtualMousePointerToSelectable(rewards[0]);
            Run(engine, 10);
            foreach (var next in rewards.Skip(1)) Assert.Equal(next, Press(GamepadButton.DPadRight));
            foreach (var next in rewards.Reverse().Skip(1)) Assert.Equal(next, Press(GamepadButton.DPadLeft));
        }
        engine.Close();

        Selectable? Press(GamepadButton button)
        {
            foreach (var kind in (DeviceEventKind[])[DeviceEventKind.GamepadButtonDown, DeviceEventKind.GamepadButtonUp])
            {
                engine.Devices.Post(new DeviceEvent(kind, Code: (int)button));
                Run(engine, 2);
            }
            return manager.LastSelectedSelectable;
        }
    }

    [Theory]
    [InlineData(AssetAddressConstants.Menu_Chat, "North ")]
    [InlineData(AssetAddressConstants.Menu_Converstaion, "North Go on by itself", "West Skip")]
    [InlineData(AssetAddressConstants.Menu_GameResults_ContinueStory, "West Gear")]
    [InlineData(AssetAddressConstants.Menu_SelectHero, "Start Go on")]
    [InlineData(AssetAddressConstants.Menu_SelectHeroPopup, "North All about them")]
    public void WhatAGamepadPressesByAButtonOfItsOwnShowsWhichOne(string address, params string[] expected)
    {
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        var hub = SampleAccounts.CreateHub(content.Content, member);
        var engine = Start();
        engine.Assets.Load<Template>(address, template => ScreenPreview.Open(template!, address, member, hub));
        Run(engine, 40);
        Assert.Empty(FindSigns());
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, Code: (int)GamepadButton.LeftStick));
        Run(engine, 2);
        Assert.Equal(expected, FindSigns().Order());
        engine.Close();

        static IEnumerable<string> FindSigns() => Finding.FindAll<ControllerIcon>()
            .Where(static icon => icon.ControllerImage.Object.ActiveInHierarchy)
            .Select(static icon => $"{icon.IconType} {icon.Object.Parent!.GetComponentsInChildren<Label>().FirstOrDefault()?.Text}");
    }

    /// <summary>Without another wish keys begin at the first button, and that is for declining.</summary>
    static bool IsRefusedFirst() => MenuSystem.All.SelectMany(system => system.CurrentMenus).Any(menu => menu.InitialSelection == null
        && menu.Object.GetComponentsInChildren<Label>(includeInactive: true)
            .Exists(label => label.Text == "[KINGDOM_DECLINE]" || label.Text == "[KINGDOM_DECLINE]".Localize()));

    /// <summary>These are nothing without a battle, or another game, that has begun.</summary>
    static bool NeedsGame(string address) => address.StartsWith("Puzzle", StringComparison.Ordinal);

    /// <summary>True also for what is no menu.</summary>
    static bool IsOpen(Engine engine, string address) =>
        engine.Assets.Hold<Template>(address)!.Prototype.GetComponent<VyrnMenu>() is not { } wanted
        || MenuSystem.All.Any(system => system.CurrentMenus.Exists(menu => menu.IsLoaded && menu.GetType() == wanted.GetType()));

    static void Run(Engine engine, int frames)
    {
        for (var i = 0; i < frames; i++) engine.Frame(0.1f);
    }

    static Engine Start()
    {
        var engine = OneGame.Begin();
        // What was chosen on one screen changes no other.
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        VaultFilter.ForgetAll();
        Screens.Register(engine);
        return engine;
    }
}
