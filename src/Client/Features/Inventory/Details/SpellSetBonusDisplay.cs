using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>What a hero gains by several spells of one colour.</summary>
public sealed class SpellSetBonusDisplay : VyrnScrollListCellView
{
    public required Label GearSetNameLabel { get; init; }
    public SceneObject? BonusIconsGroup { get; init; }
    public IReadOnlyList<TWImage> BonusIcons { get; init; } = [];
    public TWButton? ButtonComponent { get; init; }
    /// <summary>Is called with the element.</summary>
    public Action<int>? OnButtonClicked { get; set; }
    public int ElementIndex { get; private set; } = -1;
    public Selectable? Selectable => ButtonComponent?.Button;

    public void SetData(int elementIndex, int setEffectCount)
    {
        ElementIndex = elementIndex;
        BonusIconsGroup?.SetActive(setEffectCount > 0);
        if (setEffectCount == 0)
        {
            GearSetNameLabel.SetLocalizedText("[NO_BONUS]");
            return;
        }
        GearSetNameLabel.SetLocalizedText(GetGearSetName(GameVariables.Inst.SpellSetEffectName), setEffectCount.ToNumeral(),
            elementIndex == -1 ? "" : ((ElementType)elementIndex).Localize());
        for (var i = 0; i < BonusIcons.Count; i++)
        {
            BonusIcons[i].Object.SetActive(i <= setEffectCount);
            BonusIcons[i].SetImageAddress(i <= setEffectCount ? AssetAddressUtility.MasteryIcon(elementIndex) : "");
        }
    }

    public void ButtonShowSpellSetDetails() => OnButtonClicked?.Invoke(ElementIndex);
}
