using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One course of the dinner, on its plate.</summary>
public sealed class MetroTileSeasonPass : VyrnBehaviour
{
    const float PlateWidth = 380, PlateHeight = 290, Overlap = 20, NarrowPlateWidth = 260, NarrowPlateHeight = 198, NarrowMargin = 40;

    SceneObject plate = null!, card = null!;

    public required BattlePassType SeasonPassType { get; init; }
    public required Label HeroSkinLabel { get; init; }
    public required SceneObject PurchasedGroup { get; init; }
    /// <summary>Whoever pays hears when the season ends.</summary>
    public required Label TimeRemaining { get; init; }
    public required SceneObject TimeGroup { get; init; }
    /// <summary>Leads to all that the pass brings, and to its price.</summary>
    public required TWButton PurchaseButton { get; init; }

    public static MetroTileSeasonPass Create(BattlePassType type, Action onPress)
    {
        var index = (int)type;
        var isFree = type == BattlePassType.Free;
        var variables = GameVariables.Inst.Season;
        var (ink, quiet) = isFree ? (Palette.Ink, Palette.QuietInk) : (Palette.Cream, Palette.Quiet);
        var ends = Kit.Note("");
        var tile = new MetroTileSeasonPass
        {
            SeasonPassType = type, HeroSkinLabel = Kit.Text("", color: ink), PurchaseButton = TWButton.On(Kit.Button("", onPress)),
            PurchasedGroup =
                Kit.Row(10, Kit.Spacer(), Kit.Icon("SA_CommonComponents[check]", 40).Object,
                Kit.Text("[SEASON_COURSE_SERVED]", color: ink, bold: true).Object, Kit.Spacer()),
            TimeRemaining = ends, TimeGroup = Kit.Row(0, Kit.Spacer(), Kit.Hourglass(ends), Kit.Spacer()).Tall(36),
        };
        var battles = Line("[SEASON_BATTLES_A_DAY]", variables.BattlesEnergyPerSeasonPassLevel[index]);
        SceneObject[] gains = isFree ? [battles, Line("[SEASON_WHOLE_STORY]"), Line("[SEASON_EVERY_GOAL]")] :
        [
            battles, Line("[SEASON_GOALS_MORE]", (int)variables.SeasonPassGoalsBonusPercentages[..(index + 1)].Sum()),
            Line("[SEASON_PASS_TOKENS]", variables.BankTokensPerSeasonPassLevel[..(index + 1)].Sum()), tile.HeroSkinLabel.Object,
        ];
        SceneObject[] content =
        [
            Kit.Heading($"[SEASON_COURSE_{index:00}]", ink).Object,
            Kit.Text($"[SEASON_COURSE_{index:00}_ABOUT]", FontSizes.Note, quiet, alignment: Anchor.MiddleCenter).Object,
            .. gains, Kit.Spacer(), tile.PurchasedGroup, tile.TimeGroup,
            Kit.Row(0, Kit.Spacer(), tile.PurchaseButton.Object.Sized(300), Kit.Spacer()),
        ];
        tile.plate = Kit.Thing(type switch { BattlePassType.Free => "soup", BattlePassType.Premium => "cloche", _ => "cloche_gold" });
        tile.card = isFree ? Kit.Parchment(content) : Kit.Panel(content);
        _ = new SceneObject("Course", new RectTransform()) { tile, tile.card, tile.plate };
        return tile;

        SceneObject Line(string text, params object?[] amounts)
        {
            var label = Kit.Text("", color: ink);
            label.SetLocalizedText(text, amounts);
            return Kit.Row(12, Kit.Icon("SA_CommonComponents[pip]", 18).Object, label.Object.Growing());
        }
    }

    /// <summary>In an upright window the plate stands on the card.</summary>
    public void Arrange(bool isNarrow)
    {
        plate.Placed(new Vector2(isNarrow ? 1 : 0.5f, 1), isNarrow ? new Vector2(-NarrowMargin) : Vector2.Zero);
        ((RectTransform)plate.Transform).SizeDelta = isNarrow ? new Vector2(NarrowPlateWidth, NarrowPlateHeight)
            : new Vector2(PlateWidth, PlateHeight);
        ((RectTransform)card.Transform).Stretch(0, 0, 0, isNarrow ? 0 : PlateHeight - Overlap);
    }

    /// <param name="cost">None for a pass that the player has.</param>
    public void SetPurchasePrice(ResourceChange[]? cost, Member member)
    {
        var isBought = cost is not { Length: > 0 };
        PurchasedGroup.SetActive(isBought);
        TimeGroup.SetActive(!isBought);
        // What was bought can be read again.
        PurchaseButton.Object.SetActive(SeasonPassType != BattlePassType.Free);
        PurchaseButton.SetText(isBought ? "[DETAILS_HEADER]"
            : RewardUtility.GetDisplayResourceCosts(cost!, iconFirst: true, member: member, showPlayerResourceAmount: false));
    }

    public void SetBonusRewards(IReadOnlyDictionary<BattlePassType, ResourceRecipe> rewards)
    {
        HeroSkinLabel.Text = rewards.TryGetValue(SeasonPassType, out var recipe)
            ? RewardUtility.GetHeroSkinNamesFromResourceChanges(recipe.Changes) : "";
        HeroSkinLabel.Object.SetActive(HeroSkinLabel.Text != "");
    }
}
