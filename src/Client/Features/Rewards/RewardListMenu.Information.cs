namespace Ostrevan.Client;

// What is told of a reward.
public partial class RewardListMenu
{
    string?[] overrideNames = [];

    public required CanvasGroupController RewardInformationCanvas { get; init; }
    public required WindowFitter InformationFitter { get; init; }
    public required Label NameLabel { get; init; }
    public required Label HelpLabel { get; init; }
    public required Label LevelLabel { get; init; }
    public required Label AmountLabel { get; init; }
    public required SceneObject RarityGroup { get; init; }
    /// <summary>One more for each rarity.</summary>
    public required Image[] RarityStars { get; init; }
    public required TWImage ElementImage { get; init; }
    public required ChestTypeIcon ChestTypeIcon { get; init; }
    /// <summary>Celebrates what comes with levels.</summary>
    public required ParticleSystem LeveledCollectableEffect { get; init; }

    /// <param name="disableExtraOptions">Only tells.</param>
    void SetRewardData(int index, bool disableExtraOptions = false, bool firstTimeReveal = false)
    {
        if (index < 0 || NetMember is not { } member) return;
        var reward = PendingRewards[index];
        var about = Describe(PendingRewards[index]);
        NameLabel.SetLocalizedText(CanPutOn(reward, member) ? about.Name : overrideNames[index] ?? about.Name);
        NameLabel.Color = reward is ChangeObjectAdd
            ? ColorPaletteManager.GetColorForRarity(RewardUtility.GetRevealRarity(reward)) : Palette.Cream;
        HelpLabel.SetLocalizedText(about.Help);
        Show(LevelLabel, about.Level > 0 ? "[LEVEL_N]".Localize(about.Level) : "");
        Show(AmountLabel, about.Amount is { } amount ? "[X_N]".Localize(amount.Localize()) : "");
        RarityGroup.SetActive(about.Rarity >= 0);
        for (var star = 0; star < RarityStars.Length; star++) RarityStars[star].Object.SetActive(star <= about.Rarity);
        ElementImage.SetImageAddress(about.Element >= 0 ? AssetAddressUtility.MasteryIcon(about.Element) : "");
        ShowChestType(reward);
        LeveledCollectableEffect.Stop();
        if (firstTimeReveal && about is { Rarity: >= 0, Level: > 1 }) LeveledCollectableEffect.Play();
        ShineFor(reward);
        if (disableExtraOptions) HideOptions();
        else SetExtraOptionsDisplay(reward, member);

        static void Show(Label label, string text)
        {
            label.Object.SetActive(text != "");
            label.Text = text;
        }
    }

    /// <summary>The sheet below tells the amount of the one in the middle, so its tile leaves it out.</summary>
    void ShowAmountsOnTiles()
    {
        foreach (var (index, entry) in RewardEntries.Index())
            entry.ShowLabel(index != CurrentRewardDataIndex || Describe(PendingRewards[index]).Amount == null);
    }

    RewardDescription Describe(ResourceChange reward) =>
        RewardDescription.Of(reward, NetMember!, data, statusEffects, Owner?.GetCurrentRoomController()?.LiveEvents ?? []);

    void ShowChestType(ResourceChange reward)
    {
        if (reward is not ChangeObjectAdd added || !added.IsChest())
        {
            ChestTypeIcon.Hide();
            return;
        }
        added.GetChestVariables(out _, out var type, out _, out var chapter);
        ChestTypeIcon.SetIcon(type, chapter, "");
    }

    /// <summary>What there was no room for may have been taken apart at once.</summary>
    bool IsGone(ResourceChange reward) =>
        reward is ChangeObjectAdd { ResourceId: > 0 } added && added.IsCollectable()
            && NetMember?.TryGetCollectable(added.ResourceId, out _) == false;

    /// <summary>The name says from now on what has become of it.</summary>
    void Rename(int index, string affix)
    {
        if (NetMember == null) return;
        overrideNames[index] = NameWithFate(PendingRewards[index], affix);
        SetRewardData(CurrentRewardDataIndex);
        if (index == CurrentRewardDataIndex) SelectNextStep();
    }

    string NameWithFate(ResourceChange reward, string affix) => $"{Describe(reward).Name.Localize()} {affix.Localize()}";
}
