using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A level of the quest pass: its number, on a line that leads from level to level, between the rewards of both tracks.</summary>
public sealed class QuestPassRewardGroupDisplay : VyrnScrollListCellView
{
    const float Height = 148, RewardHeight = 136, LevelSize = 92, LineWidth = 10;

    public static Template<QuestPassRewardGroupDisplay> Template { get; } = new("QuestPassRewardGroup", Build);

    public required QuestPassRewardDisplay FreeReward { get; init; }
    public required QuestPassRewardDisplay PremiumReward { get; init; }
    public required Label LevelText { get; init; }
    public required Sprite UnlockedLevelBackground { get; init; }
    public required Sprite LockedLevelBackground { get; init; }
    public required Image LevelBackground { get; init; }
    public required MetroTile LevelTile { get; init; }
    /// <summary>To the level before.</summary>
    public required Image PreviousLine { get; init; }
    public required Image NextLine { get; init; }

    /// <inheritdoc cref="QuestPassRewardDisplay.Initialise"/>
    public void Initialise(Action<int, bool>? callback)
    {
        FreeReward.Initialise(callback);
        PremiumReward.Initialise(callback);
    }

    /// <param name="level">From 1.</param>
    public void SetData(int level, BattlePassResource battlePass, ResourceChange? freeReward, ResourceChange? premiumReward)
    {
        LevelText.Text = level.Localize();
        FreeReward.SetData(level, premiumReward: false, battlePass, freeReward);
        PremiumReward.SetData(level, premiumReward: true, battlePass, premiumReward);
        var current = battlePass.GetCurrentLevel();
        var isReached = current >= level;
        LevelBackground.Sprite = isReached ? UnlockedLevelBackground : LockedLevelBackground;
        LevelTile.SetTheme(isReached ? ShopColorScheme.Blue : ShopColorScheme.Gray, instant: true);
        PreviousLine.Object.SetActive(level > 1 || current == 0);
        NextLine.Object.SetActive(level < GameVariables.Inst.MaxBattlePassLevel);
        PreviousLine.Color = NextLine.Color = ColorPaletteManager.GetColor(isReached ? "Line_Unlocked" : "Line_Locked");
    }

    static QuestPassRewardGroupDisplay Build()
    {
        var row = new QuestPassRewardGroupDisplay
        {
            FreeReward = QuestPassRewardDisplay.Create(RewardHeight), PremiumReward = QuestPassRewardDisplay.Create(RewardHeight),
            LevelText = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter),
            UnlockedLevelBackground = Kit.Sprite("SA_CommonComponents[ring]"),
            LockedLevelBackground = Kit.Sprite("SA_CommonComponents[ring_quiet]"), LevelBackground = new Image { RaycastTarget = false },
            LevelTile = MetroTile.Create(width: LevelSize, height: LevelSize),
            PreviousLine = new Image { RaycastTarget = false }, NextLine = new Image { RaycastTarget = false },
        };
        // Only rewards can be pressed.
        row.LevelTile.Button!.Enabled = false;
        row.LevelTile.Object.Add([Kit.Stretched(row.LevelBackground, 6).Object, Kit.Stretched(row.LevelText).Object]);
        var level = new SceneObject("Level", new RectTransform())
        {
            Line(row.NextLine, from: 0), Line(row.PreviousLine, from: 0.5f), row.LevelTile.Object.Placed(new(0.5f)),
        }.Sized(LevelSize, Height);
        new SceneObject("Row", new RectTransform())
        {
            row, new HorizontalGroup { Spacing = 14, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter },
            row.FreeReward.Object.Growing().Tall(RewardHeight), level, row.PremiumReward.Object.Growing().Tall(RewardHeight),
        }.Sized(height: Height);
        return row;
    }

    /// <summary>Through half of the row.</summary>
    static SceneObject Line(Image line, float from) => new("Line", new RectTransform
    {
        AnchorMin = new Vector2(0.5f, from), AnchorMax = new Vector2(0.5f, from + 0.5f), SizeDelta = new Vector2(LineWidth, 0),
    }) { line };
}
