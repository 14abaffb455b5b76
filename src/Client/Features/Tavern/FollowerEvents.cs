using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>What several screens ask of followers, and what is asked once more before it is done.</summary>
static class FollowerEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        { SeeFollower, See, WrongData.Ignored },
        { CollectGoal, (ClientRoom_Tavern room, long goal) => room.Do_AcceptGoalsReward(goal), WrongData.NoGoal },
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
        { ResetCitadelLevel, (ClientRoom_Tavern room) => room.Do_CitadelResetLevel() },
        { UnlockFollowers, (ClientRoom_Tavern room, int[] roles) => room.Do_Cheat(UnlockFollowers.Name, roles) },
        { AddFollowerLevels, (ClientRoom_Tavern room, int levels) => room.Do_Cheat(AddFollowerLevels.Name, levels) },
        { AddCitadelExperience, (ClientRoom_Tavern room, int amount) => room.Do_Cheat(AddCitadelExperience.Name, amount) },
        { AddCitadelLevel, (ClientRoom_Tavern room, int levels) => room.Do_Cheat(AddCitadelLevel.Name, levels) },
        { RestoreFollowers, (ClientRoom_Tavern room) => room.Do_Cheat(RestoreFollowers.Name) },
        { ResetFollowers, (ClientRoom_Tavern room) => room.Do_Cheat(ResetFollowers.Name) },
        { ResetCitadelExperience, (ClientRoom_Tavern room) => room.Do_Cheat(ResetCitadelExperience.Name) },
        { RemoveCitadel, (ClientRoom_Tavern room) => room.Do_Cheat(RemoveCitadel.Name) },
    };

    static void See(ControllerEvent call, int hash)
    {
        if (call.Account!.TryGetFollower(hash, out var follower) && follower.IsNew())
            call.Request((ClientRoom_Tavern room) => room.Do_UpdateFollowerFlags(hash, follower.Flags | (int)FollowerFlags.Seen));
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
}
