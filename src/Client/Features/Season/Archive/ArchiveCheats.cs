namespace Ostrevan.Client;

/// <summary>What developers can do about past seasons from the cheats menu.</summary>
static class ArchiveCheats
{
    public const string CheatGroup = "Archive";

    public static void Add(ArchiveMenu menu)
    {
        Remove();
        var seasons = SeasonDataManager.GetAllPreviousSeasons(menu.NetMember!.GetDate()).ToArray();
        if (seasons.Length == 0) return;
        string[] names = Array.ConvertAll(seasons, season => $"{season.SeasonVersionString}: {season.Name!.Localize()}");
        int[] all = Array.ConvertAll(seasons, season => season.Id);
        CheatData[] cheats =
        [
            new CheatDataNumber("Add Ancient Coins", amount => Ask("AddAncientCoins", amount), 50), new CheatData(""),
            new CheatDataList("Gain Archive Access", name => Ask("GainArchiveAccess", IdOf(name)), names, 0),
            new CheatDataList("Remove Archive Access", name => Ask("RemoveArchiveAccess", IdOf(name)), names, 0),
            new CheatData("Gain All Archive Access", () => Ask("GainArchiveAccess", all)),
            new CheatData("Remove All Archive Access", () => Ask("RemoveArchiveAccess", all)),
        ];
        foreach (var cheat in cheats) CheatsMenu.AddCheat(CheatGroup, cheat);

        int IdOf(string name) => all[Array.IndexOf(names, name)];
        void Ask(string cheat, params int[] values) =>
            menu.Ask((ClientRoom room) => room.Do_Cheat(cheat, values), _ => menu.RefreshData());
    }

    public static void Remove() => CheatsMenu.RemoveCheatGroup(CheatGroup);
}
