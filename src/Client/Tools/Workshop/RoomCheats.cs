/*
 * Lists requests that the server carries out, grouped by the place in the game where they apply.
 * Add registers them, and picking one calls Ask, which looks for a joined room of the needed type
 * at that moment. A cheat can thus be listed long before its room is joined; picked too early, it
 * sends nothing and logs a warning.
 */
namespace Ostrevan.Client;

/// <summary>What the server does for developers in one room only.</summary>
public static class RoomCheats
{
    public const string CheatGroup = "Rooms";

    public static void InitialiseCheats()
    {
        Add("In the hub",
            new CheatData("Coins", () => Ask<ClientRoom_Anchor>(static room => room.Do_HaxBuyCoin())),
            new CheatDataNumber("Go to a quest of the story", quest => Ask<ClientRoom_Anchor>(room =>
                room.Do_HaxStoryQuestProgress(quest, progressFlags: 0)), StoryQuestDataManager.FirstChapterId));
        Add("At the post",
            new CheatDataNumber("A letter with gems", gems => Ask<ClientRoom_Mail>(room => room.Do_CheatMail(
                MailResource.MAIL_TYPE_GENERAL, "From the workshop", "With kind regards.", [new ChangeIntAdd("Gem", gems)])), 10));
        Add("In a live event",
            new CheatDataNumber("Energy", energy => Ask<ClientRoom_Event>(room => room.Do_CheatEnergy(energy)), 10),
            new CheatDataNumber("Score", score => Ask<ClientRoom_Event>(room => room.Do_CheatScore(score)), 1000),
            new CheatDataNumber("Tier", tier => Ask<ClientRoom_Event>(room => room.Do_CheatTier(tier)), 1));
        Add("In the chat", new CheatData("A fault of the server", () => Ask<ClientRoom_Chat>(static room => room.Do_CrashPlox())));
    }

    static void Add(string place, params CheatData[] cheats)
    {
        // The place itself is added first, as a cheat with a label and no action, and so heads its
        // group as long as the menu keeps the order of adding.
        foreach (var cheat in cheats.Prepend(new CheatData(place))) CheatsMenu.AddCheat(CheatGroup, cheat);
    }

    static void Ask<T>(Action<T> ask) where T : class
    {
        if (StructureController.Inst?.NetClient?.FindRoom<T>() is { } room) ask(room);
        else Debug.LogWarning($"The player is in no {typeof(T).Name}.");
    }
}
