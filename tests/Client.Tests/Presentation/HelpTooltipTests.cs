using System.Numerics;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class HelpTooltipTests(ServerContentFixture fixture) : IDisposable
{
    const int FramesPerSecond = 10;

    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    /// <summary>By keys also one that covers the middle of the window.</summary>
    [Theory]
    [InlineData(AssetAddressConstants.Menu_Tooltip, true)]
    [InlineData(AssetAddressConstants.Menu_Tooltip, false)]
    [InlineData(AssetAddressConstants.Menu_Tooltip, null)]
    [InlineData(AssetAddressConstants.Menu_CollectableDetailsTooltip, true)]
    public void WhateverLeadsAwayClosesATooltip(string address, bool? isPress)
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        var member = bench.Room.Account;
        popups.BeginPushChildMenu(address, address == AssetAddressConstants.Menu_Tooltip
            ? new TooltipMenu.InitData(default, ResourceCache.TypeHash["Coin"])
            : new CollectableDetailsTooltipMenu.InitData(default, member.Items[0], Anchor.MiddleCenter));
        bench.Frames();
        popups.CurrentMenu!.InitialSelection!.Object.GetComponent<Selectable>()!.Select();
        if (isPress == null) bench.Engine.Screen.Resize(720, 1280);
        else if (isPress == true) bench.Engine.Navigator.Submit();
        else bench.Engine.Navigator.Move(MoveDirection.Left);
        bench.Frames();
        Assert.Null(popups.CurrentMenu);
    }

    /// <summary>A ticket is as wide as it is high, and its frame is not.</summary>
    [Fact]
    public void APictureStaysInsideItsFrame()
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(
            AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(default, ResourceCache.TypeHash["LootTicketSkirmish"]));
        bench.Frames();
        var panel = ((TooltipMenu)popups.CurrentMenu!).ToolTipPanel;
        var frame = panel.IconFrame!.Image!;
        var width = frame.Rectangle!.Height * frame.Shown!.Size.X / frame.Shown.Size.Y;
        Assert.InRange(panel.Icon!.Image!.Rectangle!.Width, 1, width);
    }

    /// <summary>As on its sheet.</summary>
    [Fact]
    public void TheElementOfAnEnemyIsNamedBesideItsSign()
    {
        var card = GameHelpTooltip.Create();
        var enemy = DataManager<CharacterData>.Get(CharacterData.BASE_ENEMY_CHARACTER_ID)!;
        card.SetCharacterData(enemy);
        Assert.Equal((enemy.ElementAffinity.Localize(), true), (card.ElementLabel.Text, card.ElementLabel.Object.ActiveSelf));
    }

    /// <summary>Also when the next one comes while the last is between its end and its start.</summary>
    [Fact]
    public void ALongTextRollsAndAShortOneStandsStill()
    {
        var text = Kit.Text("");
        text.Object.Add(new ContentFitter { Height = FitMode.Preferred });
        text.Rectangle!.Pivot = new Vector2(0, 1);
        text.Rectangle.SizeDelta = new Vector2(300, 0);
        var window = new RectTransform { SizeDelta = new Vector2(300, 100) };
        var panel = new HelpTooltip
        {
            Title = Kit.Text(""), Description = text, DescriptionTextTransform = text.Rectangle, DescriptionTextParentTransform = window,
        };
        bench.Primary.Object.Add(new SceneObject("Panel", new RectTransform())
        {
            panel, panel.Title.Object, new SceneObject("Window", window) { text.Object },
        });
        panel.Init(new HelpTooltip.InitData("", string.Concat(Enumerable.Repeat("A word and another. ", 20))));
        var start = text.Rectangle.AnchoredPosition.Y;
        var overflow = text.Rectangle.Height - window.Height;
        Assert.True(overflow > 100);
        bench.Frames(FramesPerSecond);
        Assert.Equal(start, text.Rectangle.AnchoredPosition.Y);
        for (var frames = 0; text.Alpha > 0 && frames < 60 * FramesPerSecond; frames++) bench.Frames(1);
        Assert.Equal((0, start + overflow), (text.Alpha, text.Rectangle.AnchoredPosition.Y));

        panel.Init(new HelpTooltip.InitData("", "Short."));
        bench.Frames(4 * FramesPerSecond);
        Assert.Equal((1, start), (text.Alpha, text.Rectangle.AnchoredPosition.Y));
    }
}
