using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.TavernRoomController;

namespace Ostrevan.Client;

/// <summary>What the player asks of the followers and of the citadel itself.</summary>
static class FollowerEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        { SeeFollower, See, WrongData.Ignored },
        { UpgradeFollower, Upgrade },
        {
            LevelUpCitadel, (ClientRoom_Tavern room, (int Group, int Skill) wanted) => room.Do_CitadelLevelUp(wanted.Group, wanted.Skill),
            WrongData.ShownAlone
        },
        { ResetCitadel, (ClientRoom_Tavern room) => room.Do_CitadelResetLevel() },
        { Craft, (ClientRoom_Tavern room, int follower) => room.Do_FollowerCraft(follower) },
        {
            CraftRecipe, (ClientRoom_Tavern room, FollowerCraftData wanted) =>
                room.Do_FollowerCraftWithChoice(wanted.FollowerHash, wanted.RecipeIndex, wanted.SelectedChoices),
            WrongData.ShownForMessageData
        },
        {
            CraftSlots, (ClientRoom_Tavern room, CraftInventorySlotsData wanted) => room.Do_FollowerCraftInventorySpace(
                wanted.FollowerHash, wanted.GearSlotIncrements, wanted.SpellSlotIncrements, wanted.MinionSlotIncrements),
            WrongData.ShownForMessageData
        },
        { SpeedUpFollower, (ClientRoom_Tavern room, int follower) => room.Do_FollowerSpeedUp(follower) },
        { CollectFromFollower, (ClientRoom_Tavern room, int follower) => room.Do_FollowerCollect(follower) },
        { CollectFromFollowers, (ClientRoom_Tavern room, int[] followers) => room.Do_FollowerCollectAll(followers) },
        {
            Trade, (ClientRoom_Tavern room, FollowerTradeData wanted) => room.Do_FollowerTrade(
                wanted.FollowerHash, wanted.RecipeIndex, wanted.SelectedTradeResources, wanted.SelectedTradeResultResources),
            WrongData.ShownForMessageData
        },
        {
            BuyFromFollower, (ClientRoom_Tavern room, (int Follower, string Recipe) wanted) =>
                room.Do_FollowerPurhcase(wanted.Follower, wanted.Recipe),
            WrongData.ShownForMessageData
        },

        {
            ReforgeAttributes, (call, wanted) => Confirm(
                call, "[REFORGE_ATTRIBUTES_CONFIRM_MESSAGE]",
                room => room.Do_FollowerReforgeAttributes(wanted.Follower, wanted.Item, forceReforge: false)),
            WrongData.ShownForMessageData
        },
        {
            ReforgeElement, (call, wanted) => Confirm(
                call, "[REFORGE_ELEMENT_CONFIRM_MESSAGE]",
                room => room.Do_FollowerReforgeElement(wanted.Follower, wanted.Item, forceReforge: false)),
            WrongData.ShownForMessageData
        },
        { SelectElement, Select, WrongData.ShownForMessageData },
        {
            ConfirmAttributes, (ClientRoom_Tavern room, (long Item, bool TakesNew) choice) =>
                room.Do_FollowerReforgeAttributesConfirm(choice.Item, choice.TakesNew),
            WrongData.ShownForMessageData
        },
        {
            ConfirmElement, (ClientRoom_Tavern room, (long Item, bool TakesNew) choice) =>
                room.Do_FollowerReforgeElementConfirm(choice.Item, choice.TakesNew),
            WrongData.ShownForMessageData
        },

        { EndSideQuestTalk, (ClientRoom_Tavern room, SideQuestConversationData talk) => EndTalkIn(room, talk) },
        {
            CollectQuestRewards, (ClientRoom_Tavern room, (long Id, int Expected) quest) =>
                room.Do_AcceptQuestRewards(quest.Id, quest.Expected),
            WrongData.TypedForData
        },
        {
            StartMinionMission, (ClientRoom_Tavern room, (long Mission, long[] Minions) crew) =>
                room.Do_MinionMissionStart(crew.Mission, crew.Minions),
            WrongData.TypedForData
        },
        { CollectMinionMission, (ClientRoom_Tavern room, long mission) => room.Do_MinionMissionCollectReward(mission),
            WrongData.TypedForData },
        { SkipMinionMission, (ClientRoom_Tavern room, long mission) => room.Do_MinionMissionSkip(mission), WrongData.TypedForData },
        { CollectGoal, (ClientRoom_Tavern room, long goal) => room.Do_AcceptGoalsReward(goal), WrongData.NoGoal },
    };

    static void See(ControllerEvent call, int hash)
    {
        if (call.Account!.TryGetFollower(hash, out var follower) && follower.IsNew())
            call.Request((ClientRoom_Tavern room) => room.Do_UpdateFollowerFlags(hash, follower.Flags | (int)FollowerFlags.Seen));
    }

    static void Upgrade(ControllerEvent call, FollowerUpgradeData wanted)
    {
        if (call.Account!.TryGetFollower(wanted.FollowerHash, out var follower))
            call.Request((ClientRoom_Tavern room) => room.Do_FollowerUpgrade(follower, wanted.TargetLevel, wanted.TargetRarity));
        else WrongData.Shown(call);
    }

    static void Select(ControllerEvent call, (int Follower, long Item, int Element) wanted)
    {
        var item = call.Account!.GetItem(wanted.Item) ?? throw new ArgumentException($"Unable to get item for {wanted.Item}");
        var question = "[SELECT_ELEMENT_CONFIRM_MESSAGE]".Localize(
            LocalizationUtility.Element(wanted.Element).Localize(), LocalizationUtility.Element(item.Element).Localize());
        Confirm(call, question, room => room.Do_FollowerSelectElement(wanted.Follower, wanted.Item, wanted.Element));
    }

    static void Confirm(ControllerEvent call, string question, Func<ClientRoom_Tavern, SyncInfo> request) =>
        MessageDialog.ShowMessage("[REFORGE_HEADER]", question, "[CANCEL_HEADER]", "[REFORGE_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) call.Request(request);
        });

    static SyncInfo EndTalkIn(ClientRoom_Tavern room, SideQuestConversationData talk)
    {
        var end = talk.ConversationCompleteData;
        return room.Do_ConversationCompleted(talk.QuestProgress, end.StandingInfluences, end.DialogueId, end.Skipped, end.TimePlayed);
    }
}
