using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>What developers can do to their citadel from the cheats menu.</summary>
/// <param name="requestNetClient">The minions' errands are asked of the room directly.</param>
public sealed class TavernMenuCheats(VyrnMenu owner, Func<Client?> requestNetClient)
{
    public const string Followers = "Followers", SideQuestsGroup = "Side Quests", Missions = "Missions";

    string[]? followerNames, sideQuestDisplay;
    ChapterQuestData[]? sideQuests;

    static int[] Roles => ResourceCache.FollowerRoleHashes;

    public string[] FollowerListDisplayNames => followerNames ??= Array.ConvertAll(Roles, NameOf);

    /// <summary>The first has always been there.</summary>
    public string[] UnlockableFollowerListDisplayNames => FollowerListDisplayNames[1..];

    public ChapterQuestData[] SideQuests => sideQuests ??=
        [.. DataManager<ChapterQuestData>.Inst!.AllData!.Where(quest => !string.IsNullOrEmpty(quest.FollowerFileBase))];

    public string[] SideQuestDisplay =>
        sideQuestDisplay ??= Array.ConvertAll(SideQuests, quest => $"{quest.FollowerFileBase} : {quest.Id}");

    static string NameOf(int role)
    {
        var name = ResourceCache.HashType[role];
        return name == Constants.Followers.Citadel ? "Your Citadel"
            : $"{CitadelFollowerName(name).Localize()}: <i>{CitadelTitle(name).Localize()}</i>";
    }

    public void AddAll()
    {
        AddFollowerCheats();
        AddSideQuestCheats();
        AddMinionMissionCheats();
    }

    public static void RemoveAll()
    {
        RemoveFollowerCheats();
        RemoveSideQuestCheats();
        RemoveMinionMissionCheats();
    }

    public void AddFollowerCheats()
    {
        RemoveFollowerCheats();
        Add(Followers,
            new CheatDataList("Unlock", name => owner.Send(
                MenuMessages.UnlockFollowers, [Roles[Array.IndexOf(UnlockableFollowerListDisplayNames, name) + 1]]),
                UnlockableFollowerListDisplayNames, 0),
            new CheatData("Unlock All", () => owner.Send(MenuMessages.UnlockFollowers, Roles)),
            new CheatData("Restore Locks", () => owner.Send(MenuMessages.RestoreFollowers)),
            new CheatData(""),
            new CheatDataNumber("Add Follower Levels", levels => owner.Send(MenuMessages.AddFollowerLevels, levels), 1),
            new CheatDataListNumber("Modify Follower Standing", null, 0, FollowerListDisplayNames, 0),
            new CheatData("Reset Follower Levels", () => owner.Send(MenuMessages.ResetFollowers)),
            new CheatData(""),
            new CheatDataNumber("Add Citadel XP", amount => owner.Send(MenuMessages.AddCitadelExperience, amount), 100),
            new CheatDataNumber("Add Citadel Levels", levels => owner.Send(MenuMessages.AddCitadelLevel, levels), 1,
                helpText: "Sets XP, still needs to be manually leveled"),
            new CheatData("Reset Citadel Level", () => owner.Send(MenuMessages.ResetCitadelLevel)),
            new CheatData("Reset Citadel Experience", () => owner.Send(MenuMessages.ResetCitadelExperience)),
            new CheatData(TextUtility.ColorString(new Color(1, 0, 0), "Remove Citadel"), () => owner.Send(MenuMessages.RemoveCitadel)));
    }

    public static void RemoveFollowerCheats() => CheatsMenu.RemoveCheatGroup(Followers);

    /// <summary>They only tell what there is.</summary>
    public void AddSideQuestCheats()
    {
        RemoveSideQuestCheats();
        Add(SideQuestsGroup,
            new CheatDataList("Add Side Quest", null, SideQuestDisplay, 0), new CheatDataNumber("Add Chapter SideQuests", null, 1),
            new CheatDataList("Progress Side Quest", null, FollowerListDisplayNames, 0), new CheatData("Clear All"));
    }

    public static void RemoveSideQuestCheats() => CheatsMenu.RemoveCheatGroup(SideQuestsGroup);

    public void AddMinionMissionCheats()
    {
        RemoveMinionMissionCheats();
        Add(Missions,
            new CheatData("Refresh Missions", () => Ask("RefreshMinionMissions")),
            new CheatData("Clear Open Missions", () => Ask("ClearOpenMinionMissions")));
    }

    public static void RemoveMinionMissionCheats() => CheatsMenu.RemoveCheatGroup(Missions);

    void Ask(string cheat)
    {
        if (requestNetClient()?.PrimaryRoom is not ClientRoom_Tavern room)
            throw new InvalidOperationException("Could not get the tavern client room");
        room.Do_Cheat(cheat);
    }

    static void Add(string group, params CheatData[] cheats)
    {
        foreach (var cheat in cheats) CheatsMenu.AddCheat(group, cheat);
    }
}
