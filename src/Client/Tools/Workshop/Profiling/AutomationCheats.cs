using static Ostrevan.Client.BenchmarkUtilities;

namespace Ostrevan.Client;

/// <summary>Lets developers hand over the game for a while.</summary>
public static class AutomationCheats
{
    const string CheatGroup = "Automation";

    static readonly string[] conversationWays = ["Read", "Skip"];

    public static void InitialiseCheats()
    {
        Add(new CheatData("Go to the hub", () => Run(LoadToAnchorMenu)));
        Add(new CheatData("Go to the battles", () => Run(LoadToBattlesMenu)));
        Add(new CheatData("Win the next battle", () => Run(() => CompleteBattleByCheating(TIME_OUT_TIME))));
        Add(new CheatDataList("Play the conversation", way =>
            Run(() => CompleteConversation(way == conversationWays[1], TIME_OUT_TIME)), conversationWays, 0));
        Add(new CheatDataNumber("Create a hero", hero => Run(() => CompleteNameHero(hero, TIME_OUT_TIME)), 6, helpText:
            "By the number of a character, or any where there is none, as soon as the choice is open."));
        AddChoice<AssetDownloadDialog.Result>("Answer the download", answer => CompleteAssetDownloadDialog(answer, TIME_OUT_TIME));
        AddChoice<ChestActionSingleMenu.ResultType>("Deal with the chest", ActionChestMenu);
    }

    static void AddChoice<T>(string name, Func<T, TaskHandle> task) where T : struct, Enum =>
        Add(new CheatDataList(name, chosen => Run(() => task(Enum.Parse<T>(chosen))), [.. Enum.GetNames<T>().Where(IsRealChoice)], 0));

    static bool IsRealChoice(string name) => name is not ("None" or "Invalid" or "Count");

    static void Add(CheatData cheat) => CheatsMenu.AddCheat(CheatGroup, cheat);

    static void Run(Func<TaskHandle> task)
    {
        CheatsMenu.Close();
        task();
    }
}
