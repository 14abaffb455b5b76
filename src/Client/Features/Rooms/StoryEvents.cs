using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>The way to the story.</summary>
static class StoryEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        { ShowStoryMap, ShowMap },
        { SetBattleDifficulty, (_, difficulty) => UserPreferences.PuzzleGame.SelectedBattleDifficulty = difficulty,
            WrongData.TypedForMessage },
    };

    /// <summary>In rooms where the story goes on.</summary>
    public static readonly RequestTable<IStoryRoom> InRoom = new()
    {
        { MenuMessages.EndTalk, (room, talk) => room.EndTalk(talk), WrongData.TypedForMessageData },
        { CollectQuestRewards, (room, done) => room.Do_AcceptQuestRewards(done.Quest, done.ExpectedQuest), WrongData.TypedForData },
    };

    /// <summary>In the story of the active hero.</summary>
    public static SyncInfo<List<ResourceChange>> EndTalk(this IStoryRoom room, ConversationMenu.ConversationCompleteData talk) =>
        room.Do_ConversationCompleted(
            room.Client.Member!.GetActiveHero()!.StoryQuestProgress!, talk.StandingInfluences, talk.DialogueId, talk.Skipped,
            talk.TimePlayed);

    /// <summary>The loading screen names the part that comes next.</summary>
    static void ShowMap(ControllerEvent call) => LoadingScreenUtility.DoWithLoadingScreen(
        call.Controller.PushStoryMapAsync(), Menu_LoadingScreen_QuestPart, DescribeNextPart(call.Account?.GetActiveHero()));

    static LoadingMenu.InitData? DescribeNextPart(HeroResource? hero)
    {
        if (QuestProgressUtility.GetCurrentProgressData(hero?.StoryQuestProgress) is not { QuestComplete: false } next) return null;
        var part = LocalizationManager.GetText("[PART_N:_NAME]", next.PartId + 1, next.QuestChapterPartName.Localize());
        var chapterName = LocalizationCodesUtility.QuestChapterName(next.QuestId).Localize();
        return new LoadingMenu.InitData(
            AssetAddressUtility.DungeonBackground(next.ChapterIndex), mainText: part.InCapitals(),
            subText: LocalizationManager.GetText("[CHAPTER_N:_NAME]", next.ChapterIndex.ToNumeral(), chapterName));
    }
}
