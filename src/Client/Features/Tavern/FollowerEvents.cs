using static Ostrevan.Client.MenuMessages;
using static Ostrevan.GameVariables;

namespace Ostrevan.Client;

/// <summary>What several screens ask of followers, and what is asked once more before it is done.</summary>
static class FollowerEvents
{
    public static readonly RequestTable<ClientRoom_Tavern> Table = new()
    {
        { SeeFollower, See, WrongData.Ignored },
        { CollectGoal, (room, goal) => room.Do_AcceptGoalsReward(goal), WrongData.NoGoal },
        {
            ReforgeAttributes, (call, wanted) => Confirm(
                call, wanted.Follower, CrafterRecipeNames.FollowerAttributeReforge, "[REFORGE_ATTRIBUTES_CONFIRM_MESSAGE]".Localize(),
                room => room.Do_FollowerReforgeAttributes(wanted.Follower, wanted.Item, forceReforge: false)),
            WrongData.ShownForMessageData
        },
        {
            ReforgeElement, (call, wanted) => Confirm(
                call, wanted.Follower, CrafterRecipeNames.FollowerElementReforge, "[REFORGE_ELEMENT_CONFIRM_MESSAGE]".Localize(),
                room => room.Do_FollowerReforgeElement(wanted.Follower, wanted.Item, forceReforge: false)),
            WrongData.ShownForMessageData
        },
        { SelectElement, Select, WrongData.ShownForMessageData },
        { ConfirmAttributes, (room, choice) => room.Do_FollowerReforgeAttributesConfirm(choice.Item, choice.TakesNew),
            WrongData.ShownForMessageData },
        { ConfirmElement, (room, choice) => room.Do_FollowerReforgeElementConfirm(choice.Item, choice.TakesNew),
            WrongData.ShownForMessageData },
        { ResetCitadelLevel, room => room.Do_CitadelResetLevel() },
        { UnlockFollowers, (room, roles) => room.Do_Cheat(UnlockFollowers.Name, roles) },
        { AddFollowerLevels, (room, levels) => room.Do_Cheat(AddFollowerLevels.Name, levels) },
        { AddCitadelExperience, (room, amount) => room.Do_Cheat(AddCitadelExperience.Name, amount) },
        { AddCitadelLevel, (room, levels) => room.Do_Cheat(AddCitadelLevel.Name, levels) },
        { RestoreFollowers, room => room.Do_Cheat(RestoreFollowers.Name) },
        { ResetFollowers, room => room.Do_Cheat(ResetFollowers.Name) },
        { ResetCitadelExperience, room => room.Do_Cheat(ResetCitadelExperience.Name) },
        { RemoveCitadel, room => room.Do_Cheat(RemoveCitadel.Name) },
    };

    static void See(ControllerEvent call, int hash)
    {
        if (call.Account!.TryGetFollower(hash, out var follower) && follower.IsNew())
            call.Controller.Ask((ClientRoom_Tavern room) => room.Do_UpdateFollowerFlags(hash, follower.Flags | (int)FollowerFlags.Seen));
    }

    static void Select(ControllerEvent call, (int Follower, long Item, int Element) wanted)
    {
        var item = call.Account!.GetItem(wanted.Item) ?? throw new ArgumentException($"Unable to get item for {wanted.Item}");
        var question = "[SELECT_ELEMENT_CONFIRM_MESSAGE]".Localize(
            LocalizationUtility.Element(wanted.Element).Localize(), LocalizationUtility.Element(item.Element).Localize());
        Confirm(
            call, wanted.Follower, CrafterRecipeNames.FollowerElementSelect, question,
            room => room.Do_FollowerSelectElement(wanted.Follower, wanted.Item, wanted.Element));
    }

    /// <summary>What is done, and what it costs, in one question.</summary>
    /// <param name="nameRecipe">Of the follower's type.</param>
    static void Confirm(
        ControllerEvent call, int follower, Func<string, string> nameRecipe, string question, Func<ClientRoom_Tavern, SyncInfo> request)
    {
        var type = ResourceCache.HashType[follower];
        var price = GetFollowerCraftingCostRecipe(nameRecipe(type), type, call.Account!.FindFollower(type)!.Level).Changes;
        MessageDialog.ShowMessage(
            "[REFORGE_HEADER]", $"{question}\n{MessageDialog.TellPrice(price)}", "[CANCEL_HEADER]", "[REFORGE_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) call.Controller.Ask(request);
            });
    }
}
