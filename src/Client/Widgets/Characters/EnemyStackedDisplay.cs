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

    public VyrnMenu? Owner { get; private set; }
    public BattleCast Cast { get; private set; } = new([], null, null);

    public static EnemyStackedDisplay Create(float width)
    {
        EnemyStackedDisplay display = null!;
        var (boss, miniBoss, list) = (CharacterListItem.Template.Build().GetComponent<CharacterListItem>()!, CharacterListItem.Template.Build().GetComponent<CharacterListItem>()!, Kit.List(horizontal: true));
        var others = new CharacterList { Scroller = list, MaxWidth = width };
        list.Object.Add(others);
        display = new EnemyStackedDisplay
        {
            BossEnemyHolder = Hold(boss, () => display.ButtonShowBossDetails()), MiniBossEnemyHolder = Hold(miniBoss, () => display.ButtonShowMiniBossDetails()),
            EnemyListHolder = list, BossEnemyItem = boss, MiniBossEnemyItem = miniBoss, EnemyList = others,
        };
        Kit.Column(12, Kit.Row(12, display.BossEnemyHolder, display.MiniBossEnemyHolder), display.EnemyListHolder.Sized(width, CharacterListItem.Height)).Add(display);
        return display;
    }

    public void SetData(VyrnMenu? owner, BattleData? battle, int difficulty) => SetData(owner, BattleCast.Of(battle, difficulty));

    public void SetData(VyrnMenu? owner, BattleCast cast)
    {
        (Owner, Cast) = (owner, cast);
        BossEnemyHolder.SetActive(cast.Boss != null);
        MiniBossEnemyHolder.SetActive(cast.MiniBoss != null);
        EnemyListHolder.SetActive(cast.Others.Count > 0);
        if (cast.Others.Count > 0) EnemyList.SetCharacters(cast.Others);
        if (cast.Boss != null) BossEnemyItem.SetData(new CharacterListItem.Data(cast.Boss));
        if (cast.MiniBoss != null) MiniBossEnemyItem.SetData(new CharacterListItem.Data(cast.MiniBoss));
    }

    public void ButtonShowBossDetails() => ShowEnemyDetails(Cast.Boss);
    public void ButtonShowMiniBossDetails() => ShowEnemyDetails(Cast.MiniBoss);

    void ShowEnemyDetails(CharacterDataProgress? character)
    {
        if (character == null || Owner is not { InputBlocked: false }) return;
        MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed, new CharacterPreviewDetailedMenu.DetailedInitData(character.Id, character.Level, overrideSpells: character.Spells));
    }

    static SceneObject Hold(CharacterListItem item, Action onClick)
    {
        var button = (VyrnButton)Kit.NewButton();
        button.Clicked = onClick;
        item.Object.Add(button);
        var place = item.Object.Sized(CharacterListItem.Width + 60, CharacterListItem.Height);
        place.GetComponent<LayoutElement>()!.FlexibleHeight = 0;
        return place;
    }
}
