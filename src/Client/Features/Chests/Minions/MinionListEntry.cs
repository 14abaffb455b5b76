namespace Ostrevan.Client;

/// <summary>A minion with its level and, when a chest waits to be opened, how long it would take and what extra it may bring.</summary>
public sealed partial class MinionListEntry : VyrnScrollListCellView
{
    public required MetroTile Tile { get; init; }
    public required Label BonusKeyChanceLabel { get; init; }
    public required TWImage BonusKeyImage { get; init; }

    public VyrnButton? Button => Tile.Button;
    public long MinionResourceId { get; private set; }
    public Action<long>? OnMinionEntrySelected { get; set; }

    public void ButtonOnMinionSelected() => OnMinionEntrySelected?.Invoke(MinionResourceId);

    public void SetData(MinionDataProgress minion, ChestResource? chest)
    {
        MinionResourceId = minion.Id;
        Tile.SetLayout(new MetroTile.Config
        {
            IconOverrideAddress = minion.MinionData!.IconAddress(), TitleText = minion.GetName(),
            BackgroundImageOverride = AssetAddressUtility.DungeonBackground(minion.RelicType),
        });
        Tile.SetSubtitleText(chest == null ? "" : LocalizationUtility.GetDuration(GameVariables.Inst.GetChestMissionTime(chest, minion)));
        Tile.SetTheme(((RarityType)minion.RarityIndex).ToColorScheme(), instant: true);
        Tile.SetCostText(minion.Level.Localize());
        ShowBonus(chest, minion.CunningBonusPercentageChance);
    }

    void ShowBonus(ChestResource? chest, float chance)
    {
        if (chest == null || chance <= 0)
        {
            BonusKeyChanceLabel.Text = "";
            BonusKeyImage.ClearImage();
            return;
        }
        BonusKeyChanceLabel.SetLocalizedText("[MINION_CUNNING_BONUS_SHORT]", chance.Localize(1));
        BonusKeyImage.SetImageAddress(
            RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[ResourceCache.GetChestKeyResourceName(chest.Tier)]));
    }
}
