using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Menus that have gone when the server answers them, as when a new day closes them all.</summary>
public sealed class LateAnswerTests(ServerContentFixture fixture)
{
    const long Chest = 777_000;

    [Fact]
    public async Task AnAnswerDoesNoHarmToAMenuThatHasGone()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        foreach (var ask in new Action<HeroProfileMenu>[] { menu => menu.ChangePortraitFrame(0), menu => menu.DropdownSetLoadoutIndex(1) })
        {
            hub.Send(MenuMessages.ShowMember, member.MemberId);
            var menu = game.WaitForMenu<HeroProfileMenu>(LayerType.Primary);
            ask(menu);
            Assert.NotEmpty(game.Client.GetSyncList());
            LeaveBeforeTheAnswer(game, menu);
            game.Step(() => game.Client.GetSyncList().Count == 0 && !hub.InputBlocked, "the hub again");
            Assert.Same(hub, Get(LayerType.Primary)!.CurrentMenu);
        }
        // Nobody waits for what could not be sent.
        Assert.Throws<ArgumentException>(() => hub.Ask((ClientRoom room) => Wardrobe.EquipItem(room, 1, "Tail")));
        Assert.False(hub.InputBlocked);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatAChestHeldIsShownInAnyCase()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var chest = ChestResource.Create(0, 0, 1, "genericchest", 0);
        chest.ResourceId = Chest;
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [chest.Clone(), new ChangeIntAdd("ChestKey0", 1)]));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginPushChildMenu(LayerType.Primary, "PF_Menu_ChestActionSingle_ChestVault", new ChestActionSingleMenu.InitData(
            member.GetChest(Chest)!, onActioned: null, Tutorials.StepId.Invalid, null, "", mustBeActioned: false));
        var menu = game.WaitForMenu<ChestActionSingleMenu>(LayerType.Primary);
        menu.Actions.ButtonUnlockChestWithKeys();
        LeaveBeforeTheAnswer(game, menu);
        game.WaitForMenu<OpenChestMenu>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>The player's side goes on, and hears nothing.</summary>
    static void LeaveBeforeTheAnswer(PlayedGame game, VyrnMenu menu)
    {
        menu.Owner!.BeginRemoveMenu(menu, waitForTransition: false);
        for (var frame = 0; menu.Exists(); frame++)
        {
            Assert.True(frame < 600, "600 frames");
            game.Engine.Frame(1 / 60f);
        }
    }
}
