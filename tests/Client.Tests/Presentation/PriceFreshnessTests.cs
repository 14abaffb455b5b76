using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>Whoever comes into money elsewhere reads nowhere that it is not enough.</summary>
public sealed class PriceFreshnessTests(ServerContentFixture content)
{
    const int FramesToOpen = 8, MostTabs = 12, Fortune = 5_000_000;

    static readonly string[] purses = ["Coin", "Gem", "Food", "Ore", "Glyph", "Crown", "Honor"];

    /// <summary>Such prices are coloured, or tell how much one lacks.</summary>
    static readonly string[] tooDear = ["<color=", "short"];

    [Fact]
    public void AMenuThatOneComesBackToIsAsGoodAsNew()
    {
        var stale = new List<string>();
        var priced = 0;
        foreach (var address in Start().Templates.Addresses.Where(IsForPlayers).ToArray())
        {
            var member = SampleAccounts.CreateMember(content.Content);
            Fill(member, 0);
            var engine = Open(address, member);
            HashSet<string> later = [];
            if (ReadTabs(engine).Count > 0)
            {
                priced++;
                Fill(member, Fortune);
                ComeBack(engine);
                later = ReadTabs(engine);
            }
            engine.Close();
            if (later.Count == 0) continue;
            engine = Open(address, member);
            stale.AddRange(later.Except(ReadTabs(engine)).Select(text => $"{address}: {text}"));
            engine.Close();
        }
        Assert.InRange(priced, 20, 100);
        Assert.True(stale.Count == 0, $"{stale.Count}\n" + string.Join('\n', stale));
    }

    /// <summary>Letters, minions and others change the account at any time.</summary>
    [Theory]
    [InlineData("Inventory/PF_Menu_ItemUpgrade")]
    [InlineData("PF_Menu_DailyBounties")]
    [InlineData("PF_Menu_LiveEvent_Dungeon")]
    [InlineData("Tavern/PF_Menu_FollowerCrafting_Armorer")]
    [InlineData("Tavern/PF_Menu_FollowerUpgrade")]
    public void WhatThePlayerLooksAtNeitherJumpsNorFadesWhenTheAccountChanges(string address)
    {
        var member = SampleAccounts.CreateMember(content.Content);
        var engine = Open(address, member);
        engine.Screen.Resize(900, 1200);
        Wait();
        var lists = Find<ListView>();
        foreach (var list in lists) list.Position = list.ScrollLength / 2;
        Wait();
        var before = Look();
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeIntAdd("Food", 1)));
        for (var frame = 0; frame < FramesToOpen; frame++)
        {
            engine.Frame(1 / 60f);
            Assert.Equal(before, Look());
        }
        engine.Close();

        void Wait()
        {
            for (var i = 0; i < FramesToOpen; i++) engine.Frame(0.5f);
        }

        T[] Find<T>() where T : Component => [.. engine.Scenes.Roots.SelectMany(static root => root.GetComponentsInChildren<T>())];

        float[] Look() => [.. lists.Select(static list => list.Position), Find<CanvasGroup>().Sum(static group => group.Alpha)];
    }

    /// <summary>As from the shop.</summary>
    static void ComeBack(Engine engine)
    {
        var menus = engine.Scenes.Roots.SelectMany(static root => root.GetComponentsInChildren<VyrnMenu>())
            .Where(static menu => menu.IsActiveAndEnabled).ToArray();
        foreach (var menu in menus) menu.OnExit(willBePoppedOrReplaced: false);
        foreach (var menu in menus) menu.OnControllerEvent(MenuMessages.PurchaseCompleted.Name, true);
        foreach (var menu in menus) menu.OnEnter();
        for (var i = 0; i < FramesToOpen; i++) engine.Frame(0.5f);
    }

    static bool IsForPlayers(string address) => !address.StartsWith("Gallery", StringComparison.Ordinal);

    static void Fill(Member member, int amount) => member.ApplyChangeSet(
        ChangeSet.Of(member.GetDate(), [.. purses.Select(purse => new ChangeIntSet(purse, amount))]), capResource: false);

    Engine Open(string address, Member member)
    {
        var engine = Start();
        engine.Assets.Load<Template>(address, template =>
        {
            if (template!.Prototype.GetComponent<VyrnMenu>() == null) return;
            ScreenPreview.Open(template, address, member, SampleAccounts.CreateHub(content.Content, member),
                SampleAccounts.CreateGoals(content.Content), SampleAccounts.CreateShop(content.Content),
                SampleAccounts.CreateKingdomRoom(content.Content, member), SampleAccounts.CreateAdventureRoom(content.Content));
        });
        for (var i = 0; i < FramesToOpen; i++) engine.Frame(0.5f);
        return engine;
    }

    /// <summary>What cannot be paid, on each of its tabs.</summary>
    static HashSet<string> ReadTabs(Engine engine)
    {
        var texts = new HashSet<string>(Read(engine));
        foreach (var tab in FindTabs(engine).Take(MostTabs).ToArray())
        {
            if (!tab.Exists() || !tab.Object.ActiveInHierarchy) continue;
            tab.IsOn = true;
            engine.Frame(0.5f);
            engine.Frame(0.5f);
            texts.UnionWith(Read(engine));
        }
        return texts;
    }

    static IEnumerable<Toggle> FindTabs(Engine engine) =>
        engine.Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<Toggle>()).Where(toggle => toggle.Group.Exists());

    static IEnumerable<string> Read(Engine engine) =>
        from root in engine.Scenes.Roots
        from label in root.GetComponentsInChildren<Label>()
        where label.IsActiveAndEnabled && label.Text.Contains(RewardUtility.CurrencyIconStart, StringComparison.Ordinal)
            && tooDear.Any(sign => label.Text.Contains(sign, StringComparison.Ordinal))
        select label.Text;

    static Engine Start()
    {
        var engine = OneGame.Begin();
        Screens.Register(engine);
        return engine;
    }
}
