using System.Numerics;

namespace Ostrevan.Client;

public partial class BattleLoadingMenu
{
    const float FadeTime = 0.25f, ListWidth = 960, BoardPlace = 224, CardGap = 16;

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
        return BuildSign(menu, menu.BattleNameLabel);
    }

    /// <summary>As large as the cards on it.</summary>
    static SceneObject BuildEnemies(BattleLoadingMenu menu)
    {
        Label gear = Kit.Text("[GEAR_SCORE]", color: Palette.Quiet), score = Kit.Heading(""), difficulty = Kit.Heading("");
        foreach (var label in new[] { gear, score, difficulty }) label.Wraps = false;
        var cards = Kit.List(horizontal: true);
        cards.Padding = default;
        cards.Spacing = CardGap;
        cards.CentersCells = true;
        cards.Object.Sized(ListWidth, CharacterListItem.CardHeight);
        menu.EnemyList = new CharacterList { Scroller = cards, MaxWidth = ListWidth, Look = CharacterListItem.Card };
        menu.EnemyGearScore = new EnemyGearScoreDisplay { ScoreText = score, DifficultyText = difficulty };
        menu.EnemyListCanvasController = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0, BlocksRaycasts = false } };
        var board = Kit.Panel(Kit.Row(16, gear, score, difficulty), Kit.Row(0, cards))
            .Placed(new Vector2(0.5f, 0), new Vector2(0, BoardPlace));
        foreach (var part in (Component[])[new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred },
            menu.EnemyList, menu.EnemyGearScore, menu.EnemyListCanvasController.CanvasGroup!, menu.EnemyListCanvasController])
            board.Add(part);
        return board;
    }
}
