namespace Ostrevan.Client;

/// <summary>A card that tells what a change of gear has brought and taken.</summary>
public sealed partial class EquippedCallout : VyrnBehaviour
{
    public required CanvasGroupController CanvasController { get; init; }
    public required Label TitleLabel { get; init; }
    public required Label StatNameLabel { get; init; }
    public required ChangeLine Stat { get; init; }
    public required ChangeLine GearScore { get; init; }
    public required SceneObject SetBonusGainedGroup { get; init; }
    public required TWImage SetBonusGainedIcon { get; init; }
    public required SceneObject SetBonusLostGroup { get; init; }
    public required TWImage SetBonusLostIcon { get; init; }
    public required SceneObject SetBonusNoChangesGroup { get; init; }
    public required SceneObject AttributesGainedGroup { get; init; }
    public required SceneObject AttributesLostGroup { get; init; }

    /// <summary>How far a number has moved, in the colour of its direction.</summary>
    public sealed record ChangeLine(TWImage NotifyIcon, Label ValueLabel, ColorPaletteGroupPicker ColorGroupPicker)
    {
        /// <param name="iconAddress">For a number that has moved.</param>
        public void Show(int change, string iconAddress)
        {
            ValueLabel.Text = change == 0 ? "-" : TextUtility.GetSignForValue(change) + Math.Abs(change).Localize();
            NotifyIcon.SetImageAddress(change == 0 ? "" : iconAddress);
            ColorGroupPicker.SetGraphicColors(change == 0 ? "Text_Detail" : change > 0 ? "Text_Green" : "Text_Red");
        }
    }

    /// <summary>At least one of the two is given.</summary>
    public void SetData(Member member, HeroResource hero, ItemDataProgress? equipped, ItemDataProgress? unequipped)
    {
        var item = (equipped ?? unequipped)!;
        TitleLabel.SetLocalizedText(equipped != null ? "[EQUIPPED:_N]" : "[UNEQUIPPED:_N]", item.Name().Localize());
        ShowStat(item.BaseItemData!.Type, equipped, unequipped);
        var isWorn = hero.ActiveLoadout!.GetCollectableEquipSlot(item) != "";
        var isDone = isWorn == (equipped != null);
        ShowGearScore(hero, equipped, unequipped, isDone);
        ShowSets(member, hero, equipped, unequipped, isDone);
        ShowAttributes(AttributesGainedGroup, equipped, unequipped);
        ShowAttributes(AttributesLostGroup, unequipped, equipped);
    }

    void ShowGearScore(HeroResource hero, ItemDataProgress? equipped, ItemDataProgress? unequipped, bool isDone)
    {
        var score = equipped?.GetGearScore(hero.Level) ?? 0;
        var before = unequipped?.GetGearScore(hero.Level) ?? 0;
        GearScore.Show(
            isDone ? -hero.GetGearScoreGain(equipped?.Id ?? 0, score, before) : hero.GetGearScoreGain(unequipped?.Id ?? 0, before, score),
            AssetAddressUtility.GearCompareIcon(score, before));
    }

    void ShowStat(GearType type, ItemDataProgress? equipped, ItemDataProgress? unequipped)
    {
        var name = CharacterStatExtensions.GearPrimaryStats.GetValueOrDefault(type)?[0];
        Stat.ValueLabel.Object.Parent!.SetActive(name != null);
        if (name == null) return;
        StatNameLabel.SetLocalizedText(CharacterStatExtensions.BuildStatDisplayName(name, label: StatLabel.Caps));
        var value = equipped?.GetPrimaryStatValue() ?? 0;
        var before = unequipped?.GetPrimaryStatValue() ?? 0;
        Stat.Show(value - before, AssetAddressUtility.CompareIcon(value, before));
    }

    /// <summary>A bonus comes with the last of the pieces that it needs, and goes with it.</summary>
    /// <param name="isDone">False while the server has still to answer, and the loadout is as it was.</param>
    void ShowSets(Member member, HeroResource hero, ItemDataProgress? equipped, ItemDataProgress? unequipped, bool isDone)
    {
        var (gained, lost) = (equipped?.BaseItemData!.GearSet ?? "", unequipped?.BaseItemData!.GearSet ?? "");
        hero.ActiveLoadout!.GetGearSetBonuses(member, out var slots, includeSpellSets: false, [gained, lost]);
        var isNew = gained != lost;
        var hasGained = isNew && gained != "" && !HasTwin(equipped!) && IsTier(CountPieces(gained) + (isDone ? 0 : 1));
        var hasLost = isNew && lost != "" && !HasTwin(unequipped!) && IsTier(CountPieces(lost) + (isDone ? 1 : 0));
        SetBonusNoChangesGroup.SetActive(!hasGained && !hasLost);
        SetBonusGainedGroup.SetActive(hasGained);
        SetBonusGainedIcon.SetImageAddress(hasGained ? AssetAddressUtility.GearSetIcon(gained) : "");
        SetBonusLostGroup.SetActive(hasLost);
        SetBonusLostIcon.SetImageAddress(hasLost ? AssetAddressUtility.GearSetIcon(lost) : "");

        int CountPieces(string set) => slots.GetValueOrDefault(set)?.Count ?? 0;
        // Two of the same count as one piece.
        bool HasTwin(ItemDataProgress piece) => piece.BaseItemData!.Type.AvailableEquipSlots().Any(slot =>
            member.GetItem(hero.ActiveLoadout!.GetEquippedItemResourceId(slot)) is { } worn
                && worn.ItemId == piece.ItemId && worn.ResourceId != piece.Id);

        static bool IsTier(int pieces) => GameVariables.Inst.GearSetEffectPieceRequirements.Contains(pieces);
    }

    /// <summary>Those that only one of the two has, whatever their values.</summary>
    static void ShowAttributes(SceneObject group, ItemDataProgress? item, ItemDataProgress? other)
    {
        foreach (var line in group.GetComponentsInChildren<AttributeIcon>(includeInactive: true).ToArray()) line.Object.Destroy();
        var own = item?.Attributes?.Where(attribute => other?.Attributes?.ContainsKey(attribute.Key) != true).ToArray() ?? [];
        group.SetActive(own.Length > 0);
        foreach (var (name, value) in own)
        {
            var line = AttributeIcon.Create(height: 40);
            line.Object.Awaken();
            line.Transform.SetParent(group.Transform, keepWorldPlacement: false);
            line.Button!.Navigation = NavigationMode.None;
            line.SetAttribute(name, value, item!);
        }
    }
}
