namespace Ostrevan.Client;

/// <summary>The enemies of a battle: its boss, the one before, and all others in a row.</summary>
public sealed class EnemyStackedDisplay : VyrnBehaviour
{
    public required SceneObject BossEnemyHolder { get; init; }
    public required SceneObject MiniBossEnemyHolder { get; init; }
    public required SceneObject EnemyListHolder { get; init; }
    public required CharacterListItem BossEnemyItem { get; init; }
    public required CharacterListItem MiniBossEnemyItem { get; init; }
    public required CharacterList EnemyList { get; init; }
    /// <summary>Where the lot decides who of the list comes.</summary>
    public required Label DrawnLabel { get; init; }

    public BattleCast Cast { get; private set; } = new([], null, null);

    public static EnemyStackedDisplay Create(float width)
    {
        var boss = CharacterListItem.Template.Build().GetComponent<CharacterListItem>()!;
        var miniBoss = CharacterListItem.Template.Build().GetComponent<CharacterListItem>()!;
        var list = Kit.List(horizontal: true);
        var others = new CharacterList { Scroller = list, MaxWidth = width };
        list.Object.Add(others);
        var drawn = Kit.Note("");
        drawn.Alignment = Anchor.MiddleCenter;
        var display = new EnemyStackedDisplay
        {
            BossEnemyHolder = Hold(boss), MiniBossEnemyHolder = Hold(miniBoss), BossEnemyItem = boss, MiniBossEnemyItem = miniBoss,
            EnemyListHolder = Kit.Column(4, drawn, list.Object.Sized(width, CharacterListItem.Height)), EnemyList = others,
            DrawnLabel = drawn,
        };
        Kit.Column(12, Kit.Row(12, display.BossEnemyHolder, display.MiniBossEnemyHolder), display.EnemyListHolder).Add(display);
        return display;
    }

    public void SetData(BattleData? battle, int difficulty) => SetData(BattleCast.Of(battle, difficulty), battle?.EnvironmentId ?? 0);

    public void SetData(BattleCast cast, int environmentId)
    {
        Cast = cast;
        BossEnemyHolder.SetActive(cast.Boss != null);
        MiniBossEnemyHolder.SetActive(cast.MiniBoss != null);
        EnemyListHolder.SetActive(cast.Others.Count > 0);
        if (cast.Others.Count > 0) EnemyList.SetCharacters(cast.Others, environmentId);
        DrawnLabel.Object.SetActive(cast.DrawnCount > 0);
        CharacterList.TellDrawn(DrawnLabel, cast.DrawnCount);
        if (cast.Boss != null) BossEnemyItem.SetData(new CharacterListItem.Data(cast.Boss, environmentId));
        if (cast.MiniBoss != null) MiniBossEnemyItem.SetData(new CharacterListItem.Data(cast.MiniBoss, environmentId));
    }

    static SceneObject Hold(CharacterListItem item)
    {
        var place = item.Object.Sized(height: CharacterListItem.Height).Growing();
        place.GetComponent<LayoutElement>()!.FlexibleHeight = 0;
        return place;
    }
}
