using System.Numerics;

namespace Ostrevan.Client;

public partial class BattleLoadingMenu
{
    const float FadeTime = 0.25f, ListWidth = 960, ListHeight = 112, ListPlace = 224, ScoreHeight = 38;

    [Template(AssetAddressConstants.Menu_BattleLoading)]
    static SceneObject Build()
    {
        var menu = new BattleLoadingMenu { UseLoadingIconOverlay = false };
        var screen = BuildScreen(menu, BuildName(menu), BuildEnemies(menu));
        var entrance = new FadeMenuTransition { MenuCanvasController = menu.RootCanvasGroup, Duration = FadeTime };
        menu.PushTransition = entrance;
        screen.Add(entrance);
        return screen;
    }

    [Sample]
    static MenuData Sample() => InitData.CreateInitData(BattleData.BASE_BATTLE_ID, -1, -1, BattleData.Type.Regular, "The Toll Bridge");

    static SceneObject BuildName(BattleLoadingMenu menu)
    {
        menu.BattleNameLabel = BuildTitle(FontSizes.Title);
        return menu.BattleNameLabel.Object.Placed(new Vector2(0.5f, 1), new Vector2(0, -TitlePlace));
    }

    static SceneObject BuildEnemies(BattleLoadingMenu menu)
    {
        var (score, difficulty) = (Kit.Text("", bold: true), Kit.Text("", bold: true));
        menu.EnemyList = new CharacterList { Scroller = Kit.List(horizontal: true), MaxWidth = ListWidth };
        menu.EnemyGearScore = new EnemyGearScoreDisplay { ScoreText = score, DifficultyText = difficulty };
        menu.EnemyListCanvasController = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0, BlocksRaycasts = false } };
        menu.EnemyList.Scroller.Object.Sized(ListWidth, ListHeight);
        var area = Kit.Column(4, Kit.Row(16, Kit.Text("[GEAR_SCORE]"), score, difficulty), Kit.Row(0, menu.EnemyList.Scroller))
            .Placed(new Vector2(0.5f, 0), new Vector2(0, ListPlace));
        ((RectTransform)area.Transform).SizeDelta = new Vector2(ListWidth, ListHeight + ScoreHeight);
        area.Add(menu.EnemyList);
        area.Add(menu.EnemyGearScore);
        area.Add(menu.EnemyListCanvasController.CanvasGroup!);
        area.Add(menu.EnemyListCanvasController);
        return area;
    }
}
