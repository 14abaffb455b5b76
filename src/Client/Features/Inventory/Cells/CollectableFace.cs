using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The square picture of a collectable, with all that can be read off it: how rare it is, its level, its element, and marks
/// in its corners. Everything keeps its share of the square, whatever its size.</summary>
static class CollectableFace
{
    static readonly Vector4 insets = new(10, -10, -8, 14);

    /// <param name="button">Gets its parts.</param>
    /// <param name="background">Shows the rarity.</param>
    /// <param name="extra">Lies over everything else.</param>
    public static SceneObject Create(CollectableButton button, TWImage background, params SceneObject?[] extra)
    {
        button.GearLeftRightTopBottomOffset = insets;
        button.SpellLeftRightTopBottomOffset = insets;
        button.MinionLeftRightTopBottomOffset = insets;
        button.EmptyLeftRightTopBottomOffset = new Vector4(16, -16, -14, 18);
        button.IconItem = TWResourceIcon.Create();
        button.IconItem.Rectangle!.Stretch();
        (button.IconElement, button.Level) = (Picture(), Mark());
        button.ElementGroup = button.IconElement.Object.Within(new(0.03f, 0.03f), new(0.31f, 0.31f));
        button.LevelGroup = button.Level.Object.Within(new(0.3f, 0.03f), new(0.95f, 0.27f));
        button.NewIcon = Badge("SA_CommonComponents[badge]", new(0.74f, 0.74f), 0.3f, "!");
        button.FavouriteIconFlag = Badge("SA_Gear[collectable_locked]", new(0.74f, 0.46f), 0.24f);
        button.UpgradeableIconFlag = Badge("SA_Gear[gear_upgrade]", new(0.02f, 0.46f), 0.24f);
        button.ImprovementIconFlag = Badge("SA_Gear[notify_better]", new(0.02f, 0.72f), 0.26f);
        return new SceneObject("Face", new RectTransform())
        {
            background, button.IconItem, button.ElementGroup, button.LevelGroup, button.UpgradeableIconFlag, button.ImprovementIconFlag,
            button.FavouriteIconFlag, button.NewIcon, extra.OfType<SceneObject>(),
        };
    }

    /// <summary>A picture that is still to be loaded, on an object of its own.</summary>
    public static TWImage Picture(ImageMode mode = ImageMode.Simple)
    {
        var image = new Image { Mode = mode, KeepsAspect = mode == ImageMode.Simple, RaycastTarget = false };
        var picture = new TWImage { Image = image };
        _ = new SceneObject("Picture", new RectTransform().Stretch()) { picture, Kit.Stretched(image).Object };
        // Without a picture yet it would be white.
        image.Object.SetActive(false);
        return picture;
    }

    /// <summary>A small word on a picture.</summary>
    public static Label Mark(Anchor alignment = Anchor.LowerRight)
    {
        var label = Kit.Text("", FontSizes.Note, Palette.Cream, bold: true, alignment);
        label.Wraps = false;
        label.MinimumSize = 11;
        label.Look = new TextLook(Outline: 3, OutlineColor: Palette.Night);
        return label;
    }

    public static SceneObject Badge(string icon, Vector2 corner, float size, string text = "")
    {
        var badge = new SceneObject("Badge",
            new RectTransform()) { new Image { Sprite = Kit.Sprite(icon), KeepsAspect = true, RaycastTarget = false } };
        if (text != "") badge.Add(Kit.Stretched(Kit.Text(text, FontSizes.Note, Color.White, bold: true, Anchor.MiddleCenter)).Object);
        badge.Within(corner, corner + new Vector2(size));
        badge.SetActive(false);
        return badge;
    }
}
