/*
 * Builds the scene objects of the star bar and holds the pictures that the other half of the class
 * changes. Each star is a pair of filled pictures, one behind the other, and the chest place
 * stacks a glow, a faint chest and the real chest picture. Build only lays these out; what they
 * show comes from SetChestStars, which OnCreated calls once to start out hidden.
 */
using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class ChestStars
{
    const float StarSize = 44, ChestSize = 76;

    readonly Star[] stars =
        [.. Enumerable.Range(0, GameVariables.Inst.MaxChestStars).Select(_ => new Star(Picture("star_back"), Picture("star")))];
    readonly Image chestPicture = new() { KeepsAspect = true, RaycastTarget = false };
    /// <summary>
    /// The lowest chest at a fifth of its opacity, which ShowChest enables only while there is no
    /// real chest to show.
    /// </summary>
    readonly Image chestToCome = new()
    {
        Sprite = Kit.Sprite(ChestOf(tier: 0, "")), Color = Color.White.WithAlpha(EmptyAlpha), KeepsAspect = true, RaycastTarget = false,
    };
    readonly Image glow = new() { Sprite = Kit.Effect("soft"), Color = Palette.Light.WithAlpha(0.6f), RaycastTarget = false };
    readonly CanvasGroup group = new();
    readonly TWImage chest;

    /// <summary>
    /// Set here because a field initializer cannot refer to another instance field.
    /// </summary>
    public ChestStars() => chest = new TWImage { Image = chestPicture };

    /// <summary>Where a fighter is shown from whom stars may come.</summary>
    public Func<int, RectTransform?>? FindPortrait { get; init; }

    public VyrnButton Button { get; } = new();
    public RectTransform ChestPlace => chestPicture.Rectangle!;

    /// <summary>A big picture of the chest, then the stars.</summary>
    public SceneObject Build() => new("ChestStars",
        new RectTransform { SizeDelta = new Vector2(ChestSize + stars.Length * StarSize + 40, ChestSize) })
    {
        this, group, chest, new Image { Sprite = Kit.Sprite("SA_CommonComponents[pill]"), Mode = ImageMode.Sliced }, Button,
        new HorizontalGroup { FillsAcross = false, Padding = new Padding(14, 0), ChildAlignment = Anchor.MiddleLeft },
        new SceneObject("Chest",
            new RectTransform())
        {
            Kit.Stretched(glow, -14), Kit.Stretched(chestToCome), Kit.Stretched(chestPicture),
        }.Sized(ChestSize, ChestSize),
        stars.Select(star =>
            new SceneObject("Star",
                new RectTransform()) { Kit.Stretched(star.Back).Object, Kit.Stretched(star.Fill).Object }.Sized(StarSize, StarSize)),
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        // A total of -1 hides the group, and any later total from 0 up passes the check in
        // BeginUpdateChestStars.
        SetChestStars(-1, "");
    }

    void SetActive(bool active) => CanvasGroupExtensions.SetActive(group, active);

    static Image Picture(string name) =>
        new() { Sprite = Kit.Sprite($"SA_PuzzleBattleUI[{name}]"), Mode = ImageMode.Filled, RaycastTarget = false };

    /// <param name="Back">Faint until the star holds something.</param>
    sealed record Star(Image Back, Image Fill);
}
