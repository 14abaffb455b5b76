using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A difficulty that one may choose: for whom it is, and what it pays.</summary>
public sealed class AdventureDifficultyToggle : VyrnBehaviour
{
    const int MostRewards = 4;
    internal const float Height = 256;
    const float IconSize = 72, RewardSize = 40;

    readonly TWImage difficultyIcon;
    readonly Label difficultyText = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter),
        levelText = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
        recommendedText = Kit.Text("[RECOMMENDED]", FontSizes.Note, Palette.Good, bold: true, Anchor.MiddleCenter),
        progressCalloutText = Kit.Text("", FontSizes.Note, bold: true);
    readonly SceneObject progressCallout;
    readonly BundleResourceIcon[] rewardItems =
        [.. Enumerable.Range(0, MostRewards).Select(_ => BundleResourceIcon.Create(RewardSize, Palette.Cream))];
    Action<int>? onSelected;

    public AdventureDifficultyToggle(ToggleGroup group)
    {
        var icon = Kit.Icon("SA_Difficulty[icon_difficulty_adventure_00]", IconSize);
        var chosen = Kit.Ornament("chosen");
        difficultyIcon = new TWImage { Image = icon };
        icon.Object.Add(difficultyIcon);
        progressCallout = Kit.Ribbon(progressCalloutText);
        Toggle = new VyrnToggle { Group = group, Mark = chosen, ValueChanged = _ => OnSelected() };
        var lines = Kit.Column(4, Kit.Row(0, icon).Tall(IconSize), difficultyText, levelText, recommendedText, Kit.Spacer(),
            Kit.Row(12, [.. rewardItems.Select(item => item.Object)]).Tall(RewardSize));
        ((RectTransform)lines.Transform).Stretch(16, 16, 16, 16);
        var card = Kit.Pressable("Difficulty", Toggle, "slot", lines, Kit.Stretched(chosen).Object,
            progressCallout.Placed(Vector2.UnitY, new Vector2(-6, 24)));
        card.Add(this);
    }

    public enum ProgressState { Normal, InProgress, Completed, Locked }

    public VyrnToggle Toggle { get; }
    /// <summary>By which the difficulty is known everywhere; −1 before one is shown.</summary>
    public int DifficultyIndex { get; private set; } = -1;

    public void SetData(
        int difficultyIndex, int minLevel, int maxLevel, ProgressState state, IReadOnlyList<ResourceChange>? rewards,
        Action<int> whenSelected)
    {
        DifficultyIndex = difficultyIndex;
        onSelected = whenSelected;
        difficultyIcon.SetImageAddress(AssetAddressUtility.AdventureDifficultyIcon(difficultyIndex));
        difficultyText.SetLocalizedText(LocalizationCodesUtility.AdventureDifficulty(difficultyIndex));
        levelText.SetLocalizedText("[LEVEL_N_TO_N]", minLevel, maxLevel);
        SetRecommended(false);
        progressCallout.SetActive(state != ProgressState.Normal);
        progressCalloutText.SetLocalizedText(state switch
        {
            ProgressState.InProgress => "[IN_PROGRESS_HEADER]", ProgressState.Completed => "[COLLECTED_HEADER]",
            _ => "[ADVENTURE_HARDER_TOO_LATE]",
        });
        Toggle.Interactable = state is ProgressState.Normal or ProgressState.InProgress;
        Toggle.SetVisualTheme($"{state}");
        foreach (var (index, item) in rewardItems.Index()) item.SetData(rewards?.ElementAtOrDefault(index));
    }

    public void SetRecommended(bool recommended) => recommendedText.Object.SetActive(recommended);

    void OnSelected() => onSelected?.Invoke(Toggle.IsOn ? DifficultyIndex : -1);
}
