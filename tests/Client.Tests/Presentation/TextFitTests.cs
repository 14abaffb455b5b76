using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Client.Tests.Features.Hub.Menu;
using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>Translations are longer than the English, or break elsewhere. Every text is to be read where it stands.</summary>
public sealed partial class TextFitTests(ServerContentFixture content) : IDisposable
{
    const int FramesToOpen = 8;
    const float Tolerance = 4;

    /// <summary>Free room between the texts of a card and its edge.</summary>
    const float CardEdge = 10;

    /// <summary>What no preview opens: each stands in a battle or behind a reward, and has nothing to show without it.</summary>
    static readonly string[] neverAlone =
    [
        nameof(BattleGameController), nameof(BattleGameCharacterSummaryMenu), nameof(EnemyBattleOverlayMenu),
        nameof(MinigameGameController), nameof(RewardListAdventureNode), nameof(RewardListQuestRewards), nameof(RewardListStoryRewards),
    ];

    Engine? engine;

    public static TheoryData<LanguageType> Languages =>
        [.. Enum.GetValues<LanguageType>().Where(LocalizationManager.IsLanguageAvailable)];

    public void Dispose()
    {
        engine?.Close();
        LocalizationManager.LanguageForNow = null;
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryTextFitsItsPlace(LanguageType language)
    {
        var unread = new List<string>();
        var closed = new List<string>();
        var longest = new Dictionary<string, string>();
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), [new ChangeIntSet("Coin", 12_345_678)]));
        var hub = SampleAccounts.CreateHub(content.Content, member);
        var goals = SampleAccounts.CreateGoals(content.Content);
        var shop = SampleAccounts.CreateShop(content.Content);
        var kingdom = SampleAccounts.CreateKingdomRoom(content.Content, member);
        var adventure = SampleAccounts.CreateAdventureRoom(content.Content);
        LocalizationManager.LanguageForNow = language;
        foreach (var address in Start().Templates.Addresses.Where(IsForPlayers).ToArray())
        {
            engine = Start();
            engine.Tasks.Start(LengthenTextsAsync(longest));
            engine.Assets.Load<Template>(
                address, template => ScreenPreview.Open(template!, address, member, hub, goals, shop, kingdom, adventure));
            Settle(engine);
            unread.AddRange(FindUnread(engine).Distinct().Select(text => $"{address}: {text}"));
            if (engine.Assets.Hold<Template>(address)!.Prototype.GetComponent<VyrnMenu>()?.GetType() is { } screen
                && !MenuSystem.All.Any(system => system.CurrentMenus.Exists(menu => menu.GetType() == screen && menu.IsLoaded)))
                closed.Add(screen.Name);
            engine.Close();
        }
        Assert.Equal(neverAlone.Order(), closed.Order());
        Assert.True(unread.Count == 0, $"{unread.Count}\n" + string.Join('\n', unread));
    }

    /// <summary>What is longer lies under the picture of the next.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryEnemysCardHasRoomForItsName(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_ChallengeEnemies, language);
        var layer = MenuSystem.Get(MenuSystem.LayerType.Popup)!.Transform;
        CharacterListItem[] cards = [CharacterListItem.Template.Instantiate(layer), CharacterListItem.Card.Instantiate(layer)];
        var unread = new HashSet<string>();
        foreach (var enemy in DataManager<CharacterData>.Inst!.AllData!.Where(character =>
            CharacterData.IsInEnemyCharacterIdRange(character.Id)))
        {
            foreach (var card in cards) card.SetData(new(enemy, level: 50, environmentId: 1));
            screen.Frame(0.1f);
            unread.UnionWith(cards.SelectMany(card => FindUnread(card.Object, CardEdge)));
        }
        Assert.True(unread.Count == 0, $"{unread.Count}\n" + string.Join('\n', unread));
    }

    /// <summary>It was written small where the word about them took a second line.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void WhatCouldBeDoneForSpellsLeavesTheirNameItsSize(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_Challenges, language, isUpright: true);
        var spells = Finding.FindAll<HeaderLoadoutItems>().Single().Spells;
        spells.SetMessageDisplay(ActiveHeroCollectableMetroTileButton.MessageType.Upgrade);
        Settle(screen);
        var name = spells.Object.GetComponent<HubTile>()!.Name;
        Assert.Equal(name.Measure(null).Y, name.TextSize.Y, tolerance: 1);
        Assert.Empty(FindUnread(spells.Object, Tolerance));
    }

    /// <summary>The number was torn in two where a long text stood beside it.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void HowManySitAtATableIsReadInOneLine(LanguageType language)
    {
        Open(AssetAddressConstants.Menu_PartySearchResults, language);
        var numbers = Finding.FindAll<PartySearchResultEntry>().SelectMany(row => row.Object.GetComponentsInChildren<Label>())
            .Where(label => label.Text.EndsWith(" / 4", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(numbers);
        Assert.All(numbers, number => Assert.Equal(number.Measure(null).Y, number.TextSize.Y, tolerance: 1));
    }

    /// <summary>A price that took a second line was hardly to be read.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void WhatItCostsToHurryAnErrandIsReadInOneLine(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_Tavern, language);
        var menu = Finding.FindAll<TavernMenu>().Single();
        menu.ToggleOnTab((int)TavernMenu.TavernTabType.MinionMissions);
        Settle(screen);
        var price = menu.ActivePanel!.Object.GetComponentsInChildren<Button>().SelectMany(button =>
            button.Object.GetComponentsInChildren<Label>()).First(label => label.Text.Contains("coin", StringComparison.Ordinal));
        Assert.InRange(price.TextSize.Y, 0.7f * price.Measure(null).Y, price.Measure(null).Y);
    }

    /// <summary>Some had smaller letters than the next one.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void TheNamesOfAllHelpPagesHaveOneSize(LanguageType language)
    {
        Open(AssetAddressConstants.Menu_HelpCenter, language);
        var names = Finding.FindAll<HelpCenterMenu>().Single().ActivePanel!.Object.GetComponentsInChildren<Label>()
            .Where(label => label.FontSize == FontSizes.Heading).ToArray();
        Assert.NotEmpty(names);
        Assert.All(names, name => Assert.True(name.TextSize.Y > 0.95f * name.Measure(name.Rectangle!.Width).Y, name.Text));
    }

    /// <summary>In one line it was smaller than anything beside it.</summary>
    [Fact]
    public void TheShopOfAnAdventureHasTwoLinesForItsName()
    {
        Open(AssetAddressConstants.Menu_AdventureMap, LanguageType.English);
        var name = Finding.FindAll<AdventureMapMenu>().Single().Supplies.ShopButton.Name;
        Assert.True(name.TextSize.Y > name.Measure(null).Y, $"{name.TextSize}");
    }

    /// <summary>A long description pushed the question up under them.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void WhatAnAdventureAsksStandsBelowTheSignsOfItsRules(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_AdventureDifficulty, language, isUpright: true);
        var tile = Finding.FindAll<AdventurePreviewTile>().Single();
        var signs = tile.Object.GetComponentsInChildren<AdventureNodeRequirementIcon>();
        var question = tile.Object.GetComponent<MetroTile>()!.TitleText!;
        foreach (var adventure in DataManager<AdventureEventData>.Inst!.AllData!)
        {
            AdventureDataManager.Get(adventure!.GetAdventureId(), map => tile.SetData(map!, adventure));
            Settle(screen);
            var top = question.Rectangle!.GetWorldArea().Top;
            Assert.All(signs, sign => Assert.True(((RectTransform)sign.Transform).GetWorldArea().Y >= top, $"{adventure.Id}"));
        }
    }

    /// <summary>Japanese and Chinese have commas of their own.</summary>
    [Theory]
    [InlineData(AssetAddressConstants.Menu_PartyInvite)]
    [InlineData(AssetAddressConstants.Menu_VersusPlayer)]
    public void NoEnglishCommaPartsWhatIsToldOfSomebody(string address)
    {
        var texts = Open(address, LanguageType.Japanese).Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<Label>())
            .Where(label => label.IsActiveAndEnabled).Select(label => label.Text).ToArray();
        Assert.Contains(texts, text => text.Contains(" · ", StringComparison.Ordinal));
        Assert.DoesNotContain(texts, text => text.Contains(", ", StringComparison.Ordinal));
    }

    /// <summary>They stand there only below a bar.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void TheWaysOfTheMenuHaveRoomForTheirNames(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_PausePopup, language);
        var ways = Finding.FindAll<PausePopupMenu>().Single().Shortcuts;
        ways.Object.SetActive(true);
        Settle(screen);
        Assert.Empty(FindUnread(ways.Object, Tolerance));
    }

    /// <summary>On the day before, what is told beside it is longest.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryHolidaysNameHasRoomBesideItsCountdown(LanguageType language)
    {
        LocalizationManager.LanguageForNow = language;
        using var hub = new HubBench(content);
        hub.Engine.Screen.Resize(720, 1280);
        hub.Frames(10);
        var row = hub.Menu.TimedEventsList.Scroller.ActiveCells.OfType<HolidayEventButton>().First();
        var unread = new HashSet<string>();
        foreach (var title in DataManager<HolidayEventData>.Inst!.AllData!.Select(holiday => holiday.Title!).Distinct())
        {
            var start = hub.Member.GetDate() + TimeUtility.SECONDS_IN_DAY - 1;
            row.SetData(new(HolidayEventsList.TimedEventType.HolidayEvent, 0, title, "")
                { CountdownDate = start, CountdownKey = "[UNLOCKS_IN_N]" }, hub.Member.GetDateOffset());
            hub.Frames(3);
            unread.UnionWith(FindUnread(row.Object, Tolerance));
        }
        Assert.True(unread.Count == 0, $"{unread.Count}\n" + string.Join('\n', unread));
    }

    /// <summary>Also beside what the minion is at, and for how long.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryMinionsNameFitsItsCell(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_Tavern, language);
        var menu = Finding.FindAll<TavernMenu>().Single();
        menu.ToggleOnTab((int)TavernMenu.TavernTabType.MinionVault);
        Settle(screen);
        var cells = menu.ActivePanel!.Object.GetComponentsInChildren<MinionVaultCellView>()
            .Where(cell => cell.CollectableResourceId > 0).ToArray();
        Assert.Contains(cells, cell => cell.MissionStatusLabel.Text != "");
        var unread = new HashSet<string>();
        foreach (var minion in DataManager<MinionData>.Inst!.AllData!)
        {
            foreach (var cell in cells) cell.Name!.SetLocalizedText(minion.Name);
            screen.Frame(0.1f);
            unread.UnionWith(cells.SelectMany(cell => FindUnread(cell.Object, Tolerance)));
        }
        Assert.True(unread.Count == 0, $"{unread.Count}\n" + string.Join('\n', unread));
    }

    /// <summary>Whoever leaves out a little of everything reads a long list of what is left.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void WhatTheInventoryShowsIsReadToItsEnd(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_Inventory, language);
        var list = Finding.FindAll<InventoryMenu>().Single().VaultList;
        var filter = list.VaultFilter!;
        filter.SetRarityActive(RarityType.Common, false);
        filter.SetElementActive(ElementType.Fire, false);
        filter.UpgradableOnly = true;
        filter.ChosenFilterGearType = GearType.Weapon.AsFlag() | GearType.Helm.AsFlag() | GearType.Ring.AsFlag();
        list.RefreshFilterText();
        Settle(screen);
        Assert.Empty(FindUnread(list.FilterTextGroup!, Tolerance));
    }

    /// <summary>The plate is lower than other places where this is asked: the lines lay on one another.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void WhoeverIsAskedAboutSpidersBeforeASkirmishCanReadIt(LanguageType language)
    {
        var screen = Open(AssetAddressConstants.Menu_Skirmish, language);
        var question = Finding.FindAll<MetroTileBattleDetails>().Single().PhobiaWarningDisplay!;
        question.Show(PhobiaType.Arachnophobia);
        Settle(screen);
        Assert.All(question.ContentArea.GetComponentsInChildren<Label>(), line =>
            Assert.True(line.Rectangle!.Height + Tolerance >= line.Measure(line.Rectangle.Width).Y, line.Text));
    }

    /// <summary>Where much is grey the window had no room for all the reasons, and wrote them in tiny letters.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void WhyAnOptionIsGreyIsReadInLettersOfFullSize(LanguageType language)
    {
        QuickOptionsPopupMenu.Option details = new("[VIEW_DETAILS]", () => true), report = new("[REPORT_PLAYER]", () => true),
            mute = new("[BLOCK_CHAT_MESSAGES]", () => true), befriend = Refuse("[SEND_FRIEND_REQUEST]", "[FRIENDSHIP_OFFERED]");
        var screen = Open(AssetAddressConstants.Menu_Battles, language);
        // A follower at a party's table, below the bar.
        Check(MenuSystem.LayerType.Primary, new("Pim",
            Refuse("[PROMOTE_TO_LEADER]", "[ERROR_ONLY_PARTY_LEADER_CAN_PROMOTE]"), details,
            Refuse("[SEND_KINGDOM_INVITE]", "[KINGDOM_INVITE_NEEDS_KINGDOM]"), befriend,
            Refuse("[KICK_FROM_PARTY]", "[ERROR_ONLY_PARTY_LEADER_CAN_KICK]"), mute, report));
        // A guest in a kingdom.
        Check(MenuSystem.LayerType.Popup, new("Pim",
            new("[KINGDOM_PROMOTE]", null, "Pim"), Refuse("[KINGDOM_DEMOTE]", "[ERROR_KINGDOM_RANK]"), details, befriend,
            Refuse("[SEND_PARTY_INVITE]", "[PARTY_INVITE_NEEDS_PARTY]"), Refuse("[KINGDOM_KICK]", "[ERROR_KINGDOM_RANK]"), mute, report)
        {
            SubTitle = "[LAST_ACTIVE_NOW]", TitleIconAddress = AssetAddressUtility.KingdomRankIcon(0),
        });

        void Check(MenuSystem.LayerType layer, QuickOptionsPopupMenu.InitData options)
        {
            MenuSystem.BeginPushChildMenu(layer, AssetAddressConstants.Menu_QuickOptionsPopup, options);
            Settle(screen);
            var menu = Assert.IsType<QuickOptionsPopupMenu>(MenuSystem.Get(layer)!.CurrentMenu);
            var reasons = menu.ButtonListParent.Children.Select(line => line.Object.GetComponent<Label>()).OfType<Label>().ToArray();
            Assert.Equal(options.Options.Count(option => option.WhyNot != null), reasons.Length);
            Assert.All(reasons, reason =>
                Assert.True(reason.Rectangle!.Height + 1 >= reason.Measure(reason.Rectangle.Width).Y, reason.Text));
        }

        static QuickOptionsPopupMenu.Option Refuse(string text, string reason) => new(text, null) { WhyNot = reason };
    }

    /// <summary>The sample shows one gear set, one enemy and one chapter. In their places stand those with the longest names.</summary>
    /// <param name="longest">Is filled once for a language.</param>
    static IEnumerator<Wait> LengthenTextsAsync(Dictionary<string, string> longest)
    {
        yield return Wait.Until(() => LocalizationManager.Inst is { LocalizationLoaded: true });
        var texts = LocalizationManager.Inst!.Entries!;
        if (longest.Count == 0)
            foreach (var kind in texts.Where(text => !text.Value.Contains('%')).GroupBy(text => WhatDiffers().Replace(text.Key, "")))
            {
                var most = kind.MaxBy(text => text.Value.Length).Value;
                foreach (var (key, _) in kind) longest[key] = most;
            }
        foreach (var (key, text) in longest) texts[key] = text;
    }

    /// <summary>In the keys of what can stand in the same place.</summary>
    [GeneratedRegex(@"(?<=^\[(CHARACTER|SCN_ENV|HUNT_NAME|VERSUS_LEAGUE|PROFESSION|RARITY|MASTERIES)_)\d+|(?<=^\[.*)\d+(?=.*_NAME\]$)"
        + @"|(?<=^\[(GEARSET|SKINSOWNED|STATUS)_).*(?=_NAME\]$)")]
    private static partial Regex WhatDiffers();

    static bool IsForPlayers(string address) => !address.StartsWith("Gallery", StringComparison.Ordinal);

    static IEnumerable<string> FindUnread(Engine engine) => engine.Scenes.Roots.SelectMany(root => FindUnread(root, Tolerance));

    /// <summary>Labels take smaller letters by themselves, as long as one can read them.</summary>
    static IEnumerable<string> FindUnread(SceneObject part, float tolerance)
    {
        foreach (var label in part.GetComponentsInChildren<Label>())
        {
            if (!label.IsActiveAndEnabled || label.Text == "" || label.Color.A == 0) continue;
            var place = label.Rectangle!.Rect;
            if (place.Width < 2 || place.Height < 2) continue;
            if (label.BreaksWords) yield return $"{label} breaks a word: {label.Text}";
            var size = label.TextSize;
            if (size.X > place.Width + tolerance || size.Y > place.Height + tolerance)
                yield return $"{label} {size.X:0} x {size.Y:0} in {place.Width:0} x {place.Height:0}: {label.Text}";
        }
    }

    /// <summary>One screen of the sample account, until the test is over.</summary>
    Engine Open(string address, LanguageType language, bool isUpright = false)
    {
        LocalizationManager.LanguageForNow = language;
        engine = Start();
        if (isUpright) engine.Screen.Resize(720, 1280);
        var member = SampleAccounts.CreateMember(content.Content);
        var hub = SampleAccounts.CreateHub(content.Content, member);
        var adventures = SampleAccounts.CreateAdventureRoom(content.Content);
        engine.Assets.Load<Template>(address, template => ScreenPreview.Open(template!, address, member, hub, adventure: adventures));
        Settle(engine);
        return engine;
    }

    static void Settle(Engine engine)
    {
        for (var i = 0; i < FramesToOpen; i++) engine.Frame(0.5f);
    }

    static Engine Start()
    {
        var engine = OneGame.Begin();
        Screens.Register(engine);
        return engine;
    }
}
