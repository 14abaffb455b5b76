namespace Ostrevan.Client;

public sealed partial class GameHelpTooltip
{
    const float SignSize = 36;

    public new static GameHelpTooltip Create()
    {
        TWImage source = Sign(), target = Sign(), slot = Sign();
        Label costTitle = Fact(), cost = Fact(), level = Fact(), rarity = Fact(), element = Fact();
        costTitle.Color = Palette.Quiet;
        var facts = Kit.Row(10, source.Image!, element, target.Image!, slot.Image!, costTitle, cost, level, rarity);
        facts.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        return Build(parts => new GameHelpTooltip
        {
            Title = parts.Title, Description = parts.Description, DescriptionSubText = parts.SubText,
            Icon = parts.Icon, SubIcon = parts.SubIcon, IconBackground = parts.Background, IconFrame = parts.Frame,
            IconMaskFrame = parts.MaskFrame, HeaderBackground = parts.Header,
            IconMask = parts.Mask, IconGroup = parts.IconGroup, AlphaGroup = parts.Group, SpellManaSourceIcon = source,
            StatusEffectTargetIcon = target, SpellEquipSlotIcon = slot, ManaCostTitleLabel = costTitle, ManaCostLabel = cost,
            LevelLabel = level, RarityLabel = rarity, ElementLabel = element,
        }, facts);
    }

    static Label Fact()
    {
        var fact = Kit.Text("", FontSizes.Note, bold: true);
        fact.Wraps = false;
        return fact;
    }

    static TWImage Sign()
    {
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        var sign = new TWImage { Image = image };
        new SceneObject("Sign", new RectTransform()) { image, sign }.Sized(SignSize, SignSize).SetActive(false);
        return sign;
    }
}
