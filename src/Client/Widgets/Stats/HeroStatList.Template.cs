namespace Ostrevan.Client;

public partial class HeroStatList
{
    const float IconSize = 44;

    ListCell? summary, kingdom, masteries, primaryStats;

    public ListView HeroDetailScroller { get; } = Kit.List();

    protected Label HeroName { get; } = Kit.Heading("");
    protected Label HeroLevel { get; } = Kit.Text("", bold: true, color: Palette.Brass, alignment: Anchor.MiddleCenter);
    protected Label HeroPowerAmount { get; } = Kit.Text("", bold: true);
    protected Label HeroSpeedAmount { get; } = Kit.Text("", bold: true);
    protected Label HeroHealthAmount { get; } = Kit.Text("", bold: true);
    Label HeroProfessionName { get; } = Kit.Text("", alignment: Anchor.MiddleCenter);
    Label HeroGearScore { get; } = Kit.Text("", bold: true);
    TWImage HeroProfessionIcon { get; } = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    ProgressBar HeroLevelBar { get; } = ProgressBar.Create("bar_brass", height: 24);
    Label KingdomName { get; } = Kit.Heading("");
    /// <summary>For what one may do with the hero's kingdom.</summary>
    public SceneObject KingdomProfileButtonGroup { get; } = Kit.Row();
    Label KingdomJoinDate { get; } = Kit.Text("", alignment: Anchor.MiddleCenter);
    protected Label[] HeroMasteryLevels { get; } =
        [.. Enumerable.Range(0, (int)ElementType.Count).Select(static _ => Kit.Text("", bold: true, alignment: Anchor.MiddleCenter))];
    CharacterBonusStatDisplay HeroPrimaryStatDamage { get; } = CharacterBonusStatDisplay.Create("damage");
    CharacterBonusStatDisplay HeroPrimaryStatArmor { get; } = CharacterBonusStatDisplay.Create("armor");
    CharacterBonusStatDisplay HeroPrimaryStatResistance { get; } = CharacterBonusStatDisplay.Create("resistance");
    CharacterBonusStatDisplay HeroPrimaryStatBlock { get; } = CharacterBonusStatDisplay.Create("shield");

    ListCell HeroSummaryCell => summary ??= Cell(
        new SceneObject("Profession", new RectTransform()) { HeroProfessionIcon, HeroProfessionIcon.Image! }.Sized(height: 120), HeroName,
        HeroProfessionName, HeroLevel,
        HeroLevelBar, CoreStats(), Fact("SA_MenuIcons[shield]", HeroGearScore));

    ListCell HeroKingdomCell =>
        kingdom ??= Cell(Kit.Icon("SA_MenuIcons[castle]", 72), KingdomName, KingdomJoinDate, KingdomProfileButtonGroup);

    protected ListCell HeroMasteriesCell => masteries ??= Cell(
        Kit.Text("[MASTERIES_HEADER]", FontSizes.Heading, Palette.Brass, bold: true, alignment: Anchor.MiddleCenter),
        Kit.Row(
            20,
            [.. HeroMasteryLevels.Select(static (level, element) =>
                Kit.Column(6, Kit.Icon(AssetAddressUtility.MasteryIcon(element), 56), level))]));

    protected ListCell HeroPrimaryStatsCell => primaryStats ??= Cell(
        Kit.Row(12, HeroPrimaryStatDamage, HeroPrimaryStatArmor, HeroPrimaryStatResistance, HeroPrimaryStatBlock));

    /// <summary>Stands in the list that it fills, and grows with it.</summary>
    public static T Create<T>() where T : HeroStatList, new()
    {
        var list = new T();
        list.HeroDetailScroller.Object.Growing().Add(list);
        return list;
    }

    protected SceneObject CoreStats() => Kit.Row(
        28, Fact(AssetAddressUtility.CharacterStatIcon("power"), HeroPowerAmount),
        Fact(AssetAddressUtility.CharacterStatIcon("speed"), HeroSpeedAmount),
        Fact(AssetAddressUtility.CharacterStatIcon("vitality"), HeroHealthAmount));

    static SceneObject Fact(string icon, Label amount) => Kit.Row(8, Kit.Icon(icon, IconSize), amount);

    protected static ListCell Cell(params SceneObject[] content)
    {
        var cell = new ListCell();
        _ = new SceneObject("Cell", new RectTransform())
        {
            cell, new VerticalGroup { Padding = new Padding(8, 10), Spacing = 10, ChildAlignment = Anchor.MiddleCenter }, content,
        };
        return cell;
    }
}
