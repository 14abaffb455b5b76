namespace Ostrevan.Client;

public sealed partial class GearSetBonusDisplay
{
    /// <summary>With a place for each bonus that a set can give.</summary>
    public static GearSetBonusDisplay Create(Label name, TWButton? button = null)
    {
        var icons = Enumerable.Range(0, GameVariables.Inst.GearSetEffectPieceRequirements.Length)
            .Select(_ => CollectableFace.Picture()).ToArray();
        var rarities = icons.Select(_ => new Image { Sprite = Kit.Sprite("SA_CommonComponents[pip]"), RaycastTarget = false }).ToArray();
        return new GearSetBonusDisplay
        {
            GearSetNameLabel = name, BonusIcons = icons, BonusIconGradients = rarities, ButtonComponent = button,
            BonusIconsGroup = Kit.Row(
                2,
                [.. icons.Select((icon, at) =>
                    Kit.Row(0, icon.Object.Sized(30, 30), new SceneObject("Rarity", new RectTransform()) { rarities[at] }.Sized(14, 14)))]),
        };
    }
}
