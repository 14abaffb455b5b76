namespace Ostrevan.Client.Tests.Server;

/// <summary>The quest pass as players meet it.</summary>
public sealed class PlayedQuestPassTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task ALevelIsBoughtCollectedAndTheMenuShowsIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.Server!.ChangeOther(
            member.MemberId, [new ChangeIntSet("Gem", 500), new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked)]);
        game.Step(() => member.HasUnlockedQuestPass(), "pass");
        // It has opened since the player came home.
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_QuestPass);
        var menu = game.WaitForMenu<QuestPassMenu>(MenuSystem.LayerType.Primary);
        Assert.False(menu.RewardPanel.CollectButton.Interactable);
        var heard = new List<string>();
        game.Engine.Audio.Posted += (name, _) => heard.Add(name);
        menu.UnlockLevel(menu.RewardPanel.UnlockLevelResourceCost);
        game.WaitForMenu<PurchaseConfirmationSingleItemMenu>(MenuSystem.LayerType.Popup).OnConfirmPurchaseEvent();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => menu.RewardPanel.CollectButton.Interactable && !menu.InputBlocked, "level");
        Assert.Equal((1, 350), (menu.ActiveQuestPass.GetCurrentLevel(), member.Gems));
        Assert.Contains("Purchase", heard);
        // Time brings the next level, but never what has to be bought.
        string[] states = ["[READY!]", "[QUEST_PASS_TYPE_01]", "[LOCKED]", "[LOCKED]"];
        Assert.Equal(states.Select(state => state.Localize()), menu.RewardPanel.Scroller.ActiveCells.Cast<PassRewardCellView>()
            .OrderBy(row => row.DataIndex).Take(2).SelectMany(row => row.Rewards).Select(reward => reward.Tile.SubTitleText!.Text));
        menu.OnCollectAllPressed();
        game.Step(() => !menu.RewardPanel.CollectButton.Interactable && !menu.InputBlocked, "reward");
        Assert.Equal(380, member.Gems);
        menu.OnCloseButton();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>Offers lie over it, and a task asks for coins.</summary>
    [Fact]
    public async Task WhoBuysCoinsOverThePassFindsTheLevelsThatTheyHaveOpened()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked), new ChangeIntSet("Gem", 500));
        var task = member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_EPIC].Single(task => task.TaskId == "QuestPass_Epic_Coins");
        game.ReturnWith(new ChangeNavigate(task.ResourceId, new ChangeIntSet("Count", task.GetTaskData()!.Amount - 1)));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_QuestPass);
        var menu = game.WaitForMenu<QuestPassMenu>(MenuSystem.LayerType.Primary);
        var done = menu.TaskPanel.TaskTypeToggles[(int)QuestPassTaskPanel.TaskTypeMode.EpicTasks].TaskCompletionProgress;
        Assert.Equal((false, 0), (menu.RewardPanel.CollectButton.Interactable, done.DisplayValue));

        var basket = ShopProductDataManager.GetByRecipeId("shop_basket_workshop")!.Id!;
        menu.Ask((ClientRoom room) => room.Do_PurchaseProduct(new ProductPurchaseData(basket)));
        game.Step(() => menu.RewardPanel.CollectButton.Interactable, "levels");
        Assert.Equal(1, done.DisplayValue);
        Assert.Empty(game.Errors);
    }

    /// <summary>It is sold until the player comes home.</summary>
    [Fact]
    public async Task APassThatHasJustEndedTellsThatNoTimeIsLeft()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.Server!.ChangeOther(member.MemberId,
            [new ChangeIntSet("Crown", 5000), new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked)]);
        game.Step(() => member.HasUnlockedQuestPass(), "pass");
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_QuestPass);
        var menu = game.WaitForMenu<QuestPassMenu>(MenuSystem.LayerType.Primary);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet(
            "DateOffset", (int)(GameVariables.GetNextBattlePassReset(menu.ActiveQuestPass.Date) + 90 - Utc.GetDate()))));
        menu.PurchasePass(BattlePassType.Premium);
        var offer = game.WaitForMenu<PurchaseConfirmationBaseMenu>(MenuSystem.LayerType.Popup);
        Assert.EndsWith(LocalizationUtility.GetTimeSpan(0), offer.DescriptionText!.Text, StringComparison.Ordinal);
    }
}
