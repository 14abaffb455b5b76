using System.Numerics;
using static Ostrevan.Client.ShopItemListPanel;

namespace Ostrevan.Client;

/// <summary>How each kind of entry looks in a drawer.</summary>
static class ShopItemCells
{
    const int Contents = 3;
    const float ContentSize = 46, ContentGap = 4, MoreWidth = 200, HalfThing = 96, FrameWidth = 8, BoosterShift = 64;

    static readonly Dictionary<DisplayPrefabType, Func<ShopItemCellViewMetro>> kinds = new()
    {
        [DisplayPrefabType.Product] = () => InCompartment(new ShopItemCellViewMetroProduct()),
        [DisplayPrefabType.ProductPair] = CreatePair,
        [DisplayPrefabType.Bundle] = () => WithContents(new ShopItemCellViewMetroBundle()),
        [DisplayPrefabType.BundleIcon] = () => WithContents(new ShopItemCellViewMetroBundle()),
        [DisplayPrefabType.BundleNPC] = () => WithContents(new ShopItemCellViewMetroBundle()),
        [DisplayPrefabType.BundleChest] = () => InCompartment(new ShopItemCellViewMetroBundleChest()),
        [DisplayPrefabType.Bank] = () => WithContents(new ShopItemCellViewMetroBank()),
        [DisplayPrefabType.ProductChest] = () => InCompartment(new ShopItemCellViewMetroProduct()),
        [DisplayPrefabType.CrownSubscription] = () => InCompartment(new ShopItemCellViewMetroCrownSubscription()),
    };

    public static ShopItemCellViewMetro Create(DisplayPrefabType kind) => kinds[kind]();

    static T InCompartment<T>(T cell, params SceneObject[] contents) where T : ShopItemCellViewMetro
    {
        cell.Layout = ShopItemUILayout.CreateCompartment(cell.OnPressed, cell.ButtonPreviewSkin, contents);
        cell.Layout.Object.Add(cell);
        return cell;
    }

    /// <summary>Small pictures beside the large one tell what else is in it.</summary>
    static T WithContents<T>(T cell) where T : ShopItemCellViewMetroBundle
    {
        cell.RewardIcons = [.. Enumerable.Range(0, Contents).Select(_ => BundleResourceIcon.Create(ContentSize))];
        var more = Kit.Note("[AND_MORE]", Palette.Cream);
        more.Wraps = false;
        cell.AndMoreText = more;
        var pictures = Kit.Column(ContentGap, [.. cell.RewardIcons.Select(icon => icon.Object)]);
        const float height = Contents * (ContentSize + ContentGap);
        pictures.Place(Vector2.UnitY, 12, -16, ContentSize, height);
        pictures.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.UpperLeft;
        cell.AndMoreText.Place(Vector2.UnitY, 12, -16 - height, MoreWidth, 28);
        return InCompartment(cell, pictures, cell.AndMoreText);
    }

    /// <summary>For the shops of adventures: somebody stands behind the thing, where it is from.</summary>
    public static ShopItemCellViewMetroBooster CreateBooster()
    {
        var place = new Image { RaycastTarget = false };
        var character = new Image { KeepsAspect = true, RaycastTarget = false };
        var effect = BundleResourceIcon.Create(ContentSize);
        var more = Kit.Note("[AND_MORE]", Palette.Cream);
        more.Alignment = Anchor.UpperRight;
        more.Look = new TextLook(Outline: 3, OutlineColor: Palette.Night);
        var cell = InCompartment(
            new ShopItemCellViewMetroBooster
            {
                BackgroundImage = new TWImage { Image = place }, CharacterDisplayImage = new TWImage { Image = character },
                RewardItem = effect.ResourceIcon, RewardItemGroup = effect.Object, AndMoreText = more,
            },
            effect.Object.Placed(Vector2.UnitY, new Vector2(12, -16)), more.Object.Placed(Vector2.One, new Vector2(-12, -16)));
        var scene = new SceneObject("Place", new RectTransform().Stretch(FrameWidth, FrameWidth, FrameWidth, FrameWidth))
        {
            new ClipMask(), MetroTile.Covering(place), cell.BackgroundImage, cell.CharacterDisplayImage,
            new SceneObject("Character", new RectTransform()) { character }.Within(new(-0.1f, 0.38f), new(0.75f, 1)),
        };
        ((RectTransform)cell.Layout.ThingGroup!.Transform).AnchoredPosition += new Vector2(BoosterShift, 0);
        cell.Object.Add(scene);
        scene.Transform.SiblingIndex = 0;
        return cell;
    }

    /// <summary>Two shelves in one compartment.</summary>
    static ShopItemCellViewMetro CreatePair()
    {
        var top = OnShelf();
        var bottom = OnShelf();
        var pair = new ShopItemCellViewMetroPair { SplitProductTop = top, SplitProductBottom = bottom, Layout = top.Layout };
        _ = new SceneObject("Pair", new RectTransform()) { pair, new VerticalGroup { Spacing = 10, FillsLine = true }, top.Object.Growing(),
            bottom.Object.Growing() };
        return pair;
    }

    static ShopItemCellViewMetroProduct OnShelf()
    {
        var cell = new ShopItemCellViewMetroProduct();
        cell.Layout = ShopItemUILayout.CreateOnShelf(cell.OnPressed, HalfThing);
        cell.Layout.Object.Add(cell);
        return cell;
    }
}
