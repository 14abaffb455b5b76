using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

// What the hero gains by sets, and the gem of his class.
public partial class HeroLoadoutDisplay
{
    readonly List<SpellSetBonusDisplay> spellSetBonusDisplays = [];
    Dictionary<string, List<GearSetBonusData>> activeGearSetBonuses = [];
    string[] activeGearSetBonusesOrderedKeys = [];
    Template? gearSetBonusPrefab, spellSetBonusPrefab;

    public SceneObject? SetScrollGroup { get; init; }
    public ListView? SetScroller { get; init; }
    public AssetReference GearSetBonusAssetReference { get; init; } = new(GearSetAddress);
    public AssetReference SpellSetBonusReference { get; init; } = new(SpellSetAddress);
    public RectTransform? SpellSetBonusDisplayParent { get; init; }
    public Label? UltimateGemLabel { get; init; }
    public TWResourceIcon? UltimateGemIcon { get; init; }
    /// <summary>Only for who has such a gem.</summary>
    public SceneObject? UltimateGemGroup { get; init; }
    /// <summary>−1 for a hero without an ultimate spell.</summary>
    public int ClassGemType { get; private set; } = -1;

    public void ShowGearSetDetails(string gearSet) => ParentMenu.Send(MenuMessages.ShowGearSet, gearSet);
    public void ShowSpellSetDetails(int elementIndex) => ParentMenu.Send(MenuMessages.ShowSpellSet, elementIndex);
    public void ButtonShowUltimateDetails(LoadoutCollectableCellView cell) =>
        ParentMenu.Send(MenuMessages.ShowSpell, (cell.CollectableResourceId, cell.SpellEquipSlot));

    public void ButtonShowUltimateGemDetails(Transform place)
    {
        if (ClassGemType < 0 || MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        const int rarity = (int)RarityType.Mythic;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(
            TooltipMenu.PositionOf(place, popups), LocalizationCodesUtility.GetGemName(ClassGemType),
            LocalizationCodesUtility.GetGemDescription(ClassGemType),
            AssetAddressUtility.GemTypeIcon(ClassGemType),
            AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex(rarity)), rarity,
            Anchor.LowerLeft, showFrame: true));
    }

    void LoadBonuses()
    {
        if (gearSetBonusPrefab == null) Load(GearSetBonusAssetReference, template =>
        {
            gearSetBonusPrefab = template;
            if (SetScroller == null) return;
            SetScroller.CellCreated += cell => ((GearSetBonusDisplay)cell).OnButtonClicked = ShowGearSetDetails;
            SetScroller.Source = this;
        });
        if (spellSetBonusPrefab == null) Load(SpellSetBonusReference, template => spellSetBonusPrefab = template);
        var ultimate = NetMember.GetSpell(Loadout.GetSpellAtEquipSlotIndex(LoadoutResource.UltimateSpellEquipSlot));
        ClassGemType = ultimate?.GetBaseData<SpellData>()?.GetUltimateGemType() ?? -1;
        UltimateGemGroup?.SetActive(ClassGemType >= 0);
        UltimateGemIcon?.SetIconAddress(ClassGemType < 0 ? "" : AssetAddressUtility.GemTypeIcon(ClassGemType));
        UltimateGemLabel?.SetLocalizedText(ClassGemType < 0 ? "" : LocalizationCodesUtility.GetGemName(ClassGemType));
    }

    void Load(AssetReference reference, Action<Template?> onLoaded)
    {
        var hold = ParentMenu.HoldInput(by: reference.RuntimeKey);
        ClientAssetManager.Inst.BeginLoadPrefab(reference, template =>
        {
            using (hold) onLoaded(template);
        }, this);
    }

    // Gear sets.

    void RefreshGearSets()
    {
        activeGearSetBonuses = Loadout.GetGearSetBonuses(NetMember, includeSpellSets: false, filters: null);
        activeGearSetBonusesOrderedKeys = [.. activeGearSetBonuses.Keys];
        var hasSets = activeGearSetBonusesOrderedKeys.Length > 0;
        SetScrollGroup?.SetActive(hasSets);
        PlaceHero(HeroPreview, hasSets);
        if (SetScroller != null) MecUtility.ReloadScrollerWhenActiveInHierarchy(this, SetScroller);
    }

    public virtual int GetNumberOfCells(ListView list) => activeGearSetBonusesOrderedKeys.Length;
    public virtual float GetCellViewSize(ListView list, int dataIndex) =>
        ((RectTransform)gearSetBonusPrefab!.Prototype.Transform).SizeDelta.X;

    public virtual ListCell? GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = (GearSetBonusDisplay)list.TakeCell(gearSetBonusPrefab!);
        var gearSet = activeGearSetBonusesOrderedKeys[dataIndex];
        cell.SetData(gearSet, activeGearSetBonuses[gearSet]);
        return cell;
    }

    // Spell sets.

    void RefreshSpellSetDisplay()
    {
        if (spellSetBonusPrefab == null || SpellSetBonusDisplayParent == null) return;
        var equipped = Array.ConvertAll(Loadout.GetSpellLoadout(includeUltimate: false), id => NetMember.GetSpell(id));
        var reached = GearSetBonusData.GetSpellSetBonuses(equipped, -1).GroupBy(
            bonus => bonus.ElementIndex, bonus => bonus.GearSetBonusCount).ToList();
        for (var i = 0; i < Math.Max(reached.Count, spellSetBonusDisplays.Count); i++)
        {
            if (i == spellSetBonusDisplays.Count)
            {
                var created = spellSetBonusPrefab.Instantiate(SpellSetBonusDisplayParent).GetComponent<SpellSetBonusDisplay>()!;
                created.OnButtonClicked = ShowSpellSetDetails;
                spellSetBonusDisplays.Add(created);
            }
            spellSetBonusDisplays[i].Object.SetActive(i < reached.Count);
            if (i < reached.Count) spellSetBonusDisplays[i].SetData(
                reached[i].Key, 1 + Array.IndexOf(GameVariables.Inst.SpellSetEffectPieceRequirements, reached[i].Max()));
        }
    }
}
