using System.Numerics;
using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

/// <summary>One challenge: a picture of who waits there, and what it brings. It starts the battle, and later hands over the
/// reward.</summary>
public sealed class ChallengeBattleButton : VyrnBehaviour
{
    /// <summary>From so many levels above the active hero on it says that it is hard.</summary>
    const int HardLevels = 10;

    const float IconSize = 44, InfoSize = 60;

    public enum ActionType { StartBattle, CollectRewards, ShowEnemies }

    public required MetroTile Tile { get; init; }
    public required Label LevelText { get; init; }
    /// <summary>The battle is won.</summary>
    public required Label CollectText { get; init; }
    public required TWResourceIcon RewardIcon { get; init; }
    public required Label RewardAmountText { get; init; }
    public required SceneObject CompletedCheckMark { get; init; }
    public required SceneObject HardIndicator { get; init; }
    public required SceneObject InfoButton { get; init; }

    public Action<ActionType, DailyBattleResource>? OnAction { get; set; }
    /// <summary>None for an empty slot.</summary>
    public DailyBattleResource? CurrentDailyBattleData { get; private set; }
    /// <summary>To whose screen the button leads in place of a challenge; Count for none.</summary>
    public BattleModes QuickBattleMode { get; private set; } = BattleModes.Count;

    internal static ChallengeBattleButton Create()
    {
        ChallengeBattleButton button = null!;
        var tile = MetroTile.Create(() => button.OnButtonProgressChallenge(), 0, 0);
        tile.ShowPhotographs();
        (Label level, Label collect, Label amount, Label hard) = (Kit.Note("", Palette.Cream),
            Kit.Text("[COLLECT_REWARD]", FontSizes.Body, Palette.Good, bold: true),
            Kit.Text("", bold: true), Kit.Text("[CHALLENGE_HARD]", FontSizes.Note, Palette.Bad, bold: true));
        var info = Kit.IconButton("SA_MenuIcons[search]", () => button.OnButtonShowEnemies(), InfoSize);
        button = new ChallengeBattleButton
        {
            Tile = tile, LevelText = level, CollectText = collect, RewardIcon = TWResourceIcon.Create(), RewardAmountText = amount,
            CompletedCheckMark = Kit.Icon("SA_QuestMap[map_hunt_done]", InfoSize), HardIndicator = hard, InfoButton = info,
        };
        var reward = Kit.Row(8, button.RewardIcon.Object.Sized(IconSize, IconSize), amount);
        reward.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        foreach (var line in (SceneObject[])[level, hard, collect, reward]) tile.TitleText!.Object.Parent!.Add(line);
        tile.Object.Add(info.Object.Placed(Vector2.One, new Vector2(-12, -12)));
        tile.Object.Add(button.CompletedCheckMark.Placed(Vector2.One, new Vector2(-12, -12)));
        tile.Object.Add(button);
        return button;
    }

    public void SetChallengeBattleData(DailyBattleResource? battle, int heroLevel)
    {
        CurrentDailyBattleData = battle?.IsValid() == true ? battle : null;
        QuickBattleMode = BattleModes.Count;
        RewardIcon.Object.Parent!.SetActive(true);
        Tile.Object.SetActive(CurrentDailyBattleData != null);
        if (CurrentDailyBattleData is not { } challenge) return;
        var state = challenge.State;
        Tile.SetBackgroundImage(BattlePictures.AddressOf(challenge.BattleId, isUpright: true));
        Tile.SetText(GetTitle(challenge), "");
        Tile.Interactable = state != DailyBattleState.RewardCollected;
        RewardIcon.SetImage(challenge.GetRewardChange());
        RewardAmountText.SetLocalizedText(challenge.RewardAmount);
        LevelText.Text = GetLevel(challenge);
        LevelText.Object.SetActive(state != DailyBattleState.Completed);
        CollectText.Object.SetActive(state == DailyBattleState.Completed);
        CompletedCheckMark.SetActive(state == DailyBattleState.RewardCollected);
        HardIndicator.SetActive(state == DailyBattleState.Available && FindLevel(challenge) >= heroLevel + HardLevels);
        InfoButton.SetActive(state == DailyBattleState.Available);
    }

    /// <summary>Leads to battles of the kind that are there every day.</summary>
    public void SetQuickBattleData(BattleModes mode)
    {
        CurrentDailyBattleData = null;
        QuickBattleMode = mode;
        var name = mode.ToString().ToUpperInvariant();
        Tile.Object.SetActive(true);
        Tile.SetBackgroundImage(AssetAddressUtility.BattleTileBackground(mode, small: false));
        Tile.SetText("[CHALLENGES_MORE]", $"[{name}_SUBTITLE_SHORT]");
        Tile.Interactable = true;
        foreach (var part in new[] { LevelText.Object, CollectText.Object, CompletedCheckMark, HardIndicator, InfoButton,
            RewardIcon.Object.Parent! }) part.SetActive(false);
    }

    public void OnButtonProgressChallenge()
    {
        if (QuickBattleMode != BattleModes.Count)
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, BattleModeScreens.AddressOf(QuickBattleMode)!);
        if (CurrentDailyBattleData is not { State: not DailyBattleState.RewardCollected and var state } challenge) return;
        OnAction?.Invoke(state == DailyBattleState.Completed ? ActionType.CollectRewards : ActionType.StartBattle, challenge);
    }

    public void OnButtonShowEnemies()
    {
        if (CurrentDailyBattleData is { } challenge) OnAction?.Invoke(ActionType.ShowEnemies, challenge);
    }

    internal static string GetLevel(DailyBattleResource challenge) => "[LV_N]".Localize(FindLevel(challenge));

    /// <summary>That of whoever comes last, as other fights tell it.</summary>
    static int FindLevel(DailyBattleResource challenge) => new EnemyLevels(
        DataManager<BattleData>.Get(challenge.BattleId)!, GearScoreDataManager.GetDataByLevel(challenge.BattleLevel)).OfBoss;

    internal static string GetTitle(DailyBattleResource challenge)
    {
        var chapter = DataManager<ChapterQuestData>.Get(challenge.ChapterId)?.ChapterIndex ?? 1;
        return challenge.BattleType != BattleData.Type.ChallengeDungeon ? LocalizationManager.GetText("[CHAPTER_N]", chapter.ToNumeral())
            : LocalizationCodesUtility.GetDungeonName(
                StoryQuestDataManager.GetStoryQuestDataFromChapterIndex(chapter)?.Id ?? challenge.ChapterId);
    }
}
