using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class EnemyDifficultyBadge
{
    const float SignShare = 0.6f;

    /// <summary>The sign alone, for places that tell the level themselves.</summary>
    public static EnemyDifficultyBadge CreateSign(float size)
    {
        var badge = new EnemyDifficultyBadge { DifficultyIcon = CreateIcon(), BadgeBattlePositionAdjusment = 0 };
        _ = new SceneObject("Difficulty",
            new RectTransform { SizeDelta = new Vector2(size) }) { badge, badge.DifficultyIcon!.Object.Within(Vector2.Zero, Vector2.One) };
        return badge;
    }

    /// <summary>The level in its diamond, with the sign on the corner.</summary>
    /// <param name="rank">Stands beside it, below the name, and is gone for who has none.</param>
    public static EnemyDifficultyBadge Create(float size, Label rank)
    {
        var level = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        level.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var badge = new EnemyDifficultyBadge
        {
            DisplayType = BadgeDisplayType.Full, DifficultyIcon = CreateIcon(), LevelDiamondIcon = CreateIcon(), LevelText = level,
            DifficultyText = rank, DifficultyTextObject = rank,
        };
        _ = new SceneObject("Difficulty", new RectTransform { SizeDelta = new Vector2(size) })
        {
            badge, badge.LevelDiamondIcon!.Object.Within(Vector2.Zero, Vector2.One), Kit.Stretched(level, size * 0.15f),
            badge.DifficultyIcon!.Object.Within(new Vector2(SignShare), new Vector2(1.2f)),
        }.Sized(size, size);
        return badge;
    }

    static TWImage CreateIcon()
    {
        var icon = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        _ = new SceneObject("Icon", new RectTransform()) { icon, Kit.Stretched(icon.Image).Object };
        return icon;
    }
}
