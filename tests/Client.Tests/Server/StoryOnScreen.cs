using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A player who always does what leads on in the story.</summary>
sealed class StoryOnScreen(PlayedGame game)
{
    const int MostSteps = 400;

    HeroResource Hero => game.Client.Member!.GetActiveHero()!;
    static VyrnMenu? Menu => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;

    /// <summary>What the player has come to, in order.</summary>
    public List<string> Way { get; } = [];

    /// <summary>Begun, and not yet left.</summary>
    BattleOnScreen? battle;

    public bool IsBetweenBattles => battle == null;

    public void PlayToEndOfChapter(int chapter) => PlayUntil(() => game.Client.Member!.GetHighestCompletedChapterIndex() >= chapter);

    public void PlayUntil(Func<bool> isEnough)
    {
        while (!isEnough())
        {
            Assert.True(Way.Count < MostSteps, string.Join(", ", Way));
            try
            {
                GoOn();
            }
            catch (InterruptedException)
            {
                Way.Add("interrupted");
            }
        }
    }

    void GoOn()
    {
        game.Step(
            () => Menu is { InputBlocked: false } or RewardListGameResultMenu or RewardListMenu
                && LoadingScreenUtility.LoadingScreenCount == 0, $"after {string.Join(", ", Way.TakeLast(5))}");
        var menu = Menu!;
        if (game.Shell.CurrentRoomController is AnchorRoomController) battle = null;
        Way.Add(
            $"{menu.GetType().Name} "
                + $"{Hero.StoryQuestProgress!.QuestId}:{Hero.StoryQuestProgress.PartIndex}.{Hero.StoryQuestProgress.StepIndex}");
        switch (menu)
        {
            case AnchorBase hub:
                WearTheBest(game);
                hub.FavouriteBattleButton.Button.Clicked!();
                break;
            case StoryMapMenu map: map.ContinueButton.Clicked!(); break;
            case PrebattleMenu preparation:
                game.Step(() => !Lessons.Follow(), "lesson");
                preparation.StartBattleButton.Clicked!();
                break;
            case ConversationMenu: new HeldConversation(game).HoldToEnd(); break;
            case BattleGameController:
                battle ??= new BattleOnScreen(game, seed: (uint)Way.Count);
                battle.Arrive();
                battle.PlayToEnd();
                battle.ReadResults();
                break;
            case GameResultsContinueStoryMenu result: result.ButtonReturnToAnchor(); break;
            case InterstitialsMenu or FlashOfferMenu: menu.CloseMenu(); break;
            case DailyLoginRewardsMenu gifts:
                game.Step(() => gifts.AnimationComplete, "today's gift");
                gifts.ThanksButton.Click();
                break;
        }
        var idleFrames = 0;
        game.Step(() =>
        {
            // A press may be lost with the connection. Players press again.
            if (menu is AnchorBase { InputBlocked: false } hub && hub.Exists() && Menu == hub && ++idleFrames % 300 == 0)
                hub.FavouriteBattleButton.Button.Clicked!();
            if (menu is not (AnchorBase or StoryMapMenu or PrebattleMenu or ConversationMenu or BattleGameController
                or GameResultsContinueStoryMenu or InterstitialsMenu or FlashOfferMenu or DailyLoginRewardsMenu) && menu.Exists())
                Lessons.PassRewards(menu);
            // A lesson has shown the way to the citadel.
            if (game.Shell.CurrentRoomController is TavernRoomController && menu is { InputBlocked: false } && !Lessons.Follow())
                menu.SendBackButtonEvent();
            return !menu.Exists() || Menu != menu;
        }, $"leaving {Way[^1]}");
    }

    public static void WearTheBest(PlayedGame game)
    {
        var best = new BestLoadout(game.Client.Member!);
        var room = (ClientRoom)game.Client.PrimaryRoom!;
        foreach (var (item, slot) in best.FindItems().ToArray()) game.Step(room.Do_EquipItem(item.ResourceId, slot).GetComplete);
        foreach (var (spell, slot) in best.FindSpells().ToArray()) game.Step(room.Do_EquipSpell(spell.ResourceId, slot).GetComplete);
    }
}
