using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class OpenChestTests(ServerContentFixture fixture)
{
    const int Tier = 1;

    /// <summary>A new day, or friends who call, may close everything.</summary>
    [Fact]
    public void WhoIsCalledAwayFromAChestSeesTheWorldAgain()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var world = ReferenceHandle.Get<Camera>("BaseCamera")!;
        OpenChest(bench);
        for (var frames = 0; world.Enabled && frames < 60; frames++) bench.Frames(1);
        Assert.False(Assert.IsType<OpenChestMenu>(bench.Primary.CurrentMenu).RewardsShown);

        bench.Primary.BeginPopAllMenus();
        bench.Frames(20);
        Assert.Null(bench.Primary.CurrentMenu);
        Assert.True(world.Enabled);
    }

    /// <summary>From then on the chest's own camera is looked through.</summary>
    [Fact]
    public void TheTableDoesNotJumpWhenTheChestFallsInAnUprightWindow()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Engine.Screen.Resize(720, 1280);
        OpenChest(bench);
        var firstViews = new Dictionary<Camera, float>();
        for (var frames = 0; firstViews.Count < 2 && frames < 120; frames++)
        {
            bench.Frames(1);
            if ((bench.Primary.CurrentMenu as OpenChestMenu)?.Stage.Object.GetComponent<CameraPicture>() is { Camera: var camera })
                firstViews.TryAdd(camera, camera.FieldOfView);
        }
        Assert.Equal(2, firstViews.Count);
        Assert.Equal(firstViews.Values.First(), firstViews.Values.Last(), 0.1f);
    }

    /// <summary>Also for a chest of the shop, which only tells how it looks.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(Tier)]
    public void WhatWasInAChestFlashesInTheColourOfTheChest(int toldTier)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            RewardUtility.GetChestPrefabAddress(ResourceCache.TypeHash["ChestRegular"], Tier), toldTier, [new ChangeIntAdd("Coin", 5)], "",
            Tutorials.StepId.Invalid, isFromRewardsList: false, onRewardListCloseOverride: null));
        for (var frames = 0; bench.Primary.CurrentMenu is not RewardListMenu && frames < 1200; frames++) bench.Frames(1);

        var flash = Assert.IsType<RewardListMenu>(bench.Primary.CurrentMenu).OpenEffectColourController.ParticleSystems[0];
        var chest = ColorPaletteManager.GetColorForRarity(
            RewardUtility.GetResourceRarityColorIndex(ResourceCache.TypeHash["ChestRegular"], Tier));
        Assert.Equal(chest.WithAlpha(1), flash.StartColor.Min.WithAlpha(1));
    }

    static void OpenChest(MenuBench bench) =>
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            ResourceCache.TypeHash["ChestRegular"], Tier, [new ChangeIntAdd("Coin", 5)], "", Tutorials.StepId.Invalid,
            isFromRewardsList: false, onRewardListCloseOverride: null));
}
