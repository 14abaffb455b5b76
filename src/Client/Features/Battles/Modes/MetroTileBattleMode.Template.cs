using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class MetroTileBattleMode
{
    const float Margin = 22, StarSize = 60, PortraitSize = 120;

    /// <param name="isLarge">Has the room to say everything at length.</param>
    public static MetroTileBattleMode Create(bool isLarge)
    {
        MetroTileBattleMode tile = null!;
        var frame = MetroTile.Create(() => tile.OnButtonSelectBattleMode());
        frame.ShowPhotographs();
        frame.TitleText!.FontSize = isLarge ? FontSizes.Title : FontSizes.Heading;
        (Label extra, Label alt, Label hero, Label enemy, Label danger, Label amount) = (Kit.Text(
            "", FontSizes.Note, Palette.Light, bold: true), Kit.Note("", Palette.Cream),
            Kit.Text("", FontSizes.Body, bold: true), Kit.Text("", FontSizes.Body, bold: true), Kit.Note("", Palette.Light),
            Kit.Text("", FontSizes.Body, bold: true));
        var portrait = Picture(PortraitSize);
        var icon = Picture(PortraitSize);
        var resource = Picture(40);
        var enemyScore = new EnemyGearScoreDisplay { ScoreText = enemy, DifficultyText = danger };
        var enemyGroup = Kit.Row(8, Kit.Icon("SA_MenuIcons[battle]", 30), enemy, danger);
        enemyGroup.Add(enemyScore);
        BattlesTourneyIcon[] badges = [.. Enumerable.Range(0, 3).Select(_ => BattlesTourneyIcon.Create())];
        var callout = ControllerIcon.Create(ControllerIconMapper.ControllerButton.North);
        tile = new MetroTileBattleMode
        {
            MetroTile = frame, ExtraTextGroup = extra, ExtraText = extra, ProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            AltProgressBarText = alt, CharacterPortrait = new TWImage { Image = portrait }, ImageIcon = new TWImage { Image = icon },
            ResourceImageIcon = new TWImage { Image = resource }, ResourceAmountGroup = Kit.Row(8, resource, amount),
            ResourceAmountText = amount,
            GearScoreArea = Kit.Row(8, Kit.Icon("SA_MenuIcons[shield]", 30), hero, Kit.Box("Gap", 14), enemyGroup),
            HeroGearScoreText = hero, EnemyGearScoresContainers = [enemyGroup], EnemyGearScores = [enemyScore],
            TourneyIconArea = Kit.Row(14, [.. badges]),
            BattlesTourneyIcons = badges, NotificationIcon = MenuNotificationIcon.OnCorner(frame), ControllerIconCallout = callout,
            FavouriteButton = isLarge ? null : Kit.IconButton("SA_MenuIcons[star]", () => tile.OnButtonSetFavouriteBattleMode(), StarSize),
            ContinueButton = isLarge ? (VyrnButton)Kit.CallToAction("[CONTINUE]", () => tile.OnButtonSelectBattleMode()) : null,
        };
        tile.GearScoreArea.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        tile.ResourceAmountGroup.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        foreach (var part in (Component[])[tile, tile.CharacterPortrait, tile.ImageIcon, tile.ResourceImageIcon]) frame.Object.Add(part);
        frame.Button!.Cursor.OnControllerContextualButtonPressed = tile.OnControllerContextualButtonPressed;
        LayOut(tile, frame);
        return tile;
    }

    /// <summary>All texts stand on the lower edge.</summary>
    static void LayOut(MetroTileBattleMode tile, MetroTile frame)
    {
        var texts = frame.TitleText!.Object.Parent!;
        var inside = texts.Parent!;
        var column = Kit.Column(
            6, tile.ExtraTextGroup, texts, tile.AltProgressBarText, tile.ResourceAmountGroup!, tile.GearScoreArea, tile.ProgressBar);
        var group = column.GetComponent<VerticalGroup>()!;
        (group.ChildAlignment, group.Padding) = (Anchor.LowerLeft, new Padding(Margin, Margin, Margin, Margin));
        inside.Add(Kit.Stretched(new Image { Color = Color.Clear, RaycastTarget = false }).Object);
        ((RectTransform)column.Transform).Stretch();
        inside.Add(column);
        if (tile.ContinueButton != null) column.Add(tile.ContinueButton.Object);
        frame.Object.Add((tile.FavouriteButton?.Object ?? BuildFavouriteSign()).Placed(Vector2.One, new Vector2(-12, -12)));
        frame.Object.Add(tile.ControllerIconCallout!.Object.Placed(Vector2.One, new Vector2(-80, -20)));
        frame.Object.Add(tile.TourneyIconArea!.Placed(new Vector2(0, 1), new Vector2(Margin, -Margin)));
        frame.Object.Add(tile.ImageIcon!.Image!.Object.Placed(new Vector2(0, 1), new Vector2(Margin, -Margin)));
        frame.Object.Add(tile.CharacterPortrait!.Image!.Object.Placed(new Vector2(0, 1), new Vector2(Margin, -Margin)));
    }

    static SceneObject BuildFavouriteSign()
    {
        var star = Kit.Icon("SA_MenuIcons[star_full]", StarSize);
        star.Color = Palette.Light;
        return star.Object;
    }

    static Image Picture(float size)
    {
        var image = Kit.Icon("SA_MenuIcons[battle]", size);
        image.Object.SetActive(false);
        return image;
    }
}
