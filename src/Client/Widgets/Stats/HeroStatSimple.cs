namespace Ostrevan.Client;

/// <summary>A hero in few words, and its numbers one after the other.</summary>
public sealed class HeroStatSimple : VyrnBehaviour
{
    static readonly (string Icon, string Title, Func<CharacterStats, int> Value)[] shown =
    [
        ("damage", "[STAT_DAMAGE_HEADER]", static stats => stats.Damage + stats.Power),
        ("shield", "[STAT_BLOCK_HEADER]", static stats => stats.Block), ("power", "[STAT_POWER_HEADER]", static stats => stats.Power),
        ("resistance", "[STAT_RESISTANCE_SHORT_HEADER]", static stats => stats.Resistance),
        ("vitality", "[STAT_VITALITY_HEADER]", static stats => stats.Vitality),
        ("armor", "[STAT_ARMOR_HEADER]", static stats => stats.Armor),
    ];

    readonly Label name = Kit.Text("", bold: true), about = Kit.Note(""), kingdom = Kit.Note("", Palette.Brass);
    readonly Label title = Kit.Note(""), amount = Kit.Text("", FontSizes.Heading, bold: true);
    readonly CanvasGroup group = new() { Alpha = 0 };
    readonly TWImage icon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };

    CharacterStats heroStats = new();

    public float HoldDuration { get; set; } = 1.5f;
    public float FadeDuration { get; set; } = 0.5f;

    /// <summary>What is to be read just now.</summary>
    public string ShownStat => title.Text;

    public SceneObject Build() => new("Hero", new RectTransform())
    {
        this, Kit.Ornament("panel"), new VerticalGroup { Padding = new Padding(24, 18), Spacing = 6 }, name, about, kingdom,
        new SceneObject("Stat", new RectTransform())
        {
            group, new HorizontalGroup { FillsAcross = false, Spacing = 12, ChildAlignment = Anchor.MiddleLeft },
            new SceneObject("Icon", new RectTransform()) { icon, Kit.Stretched(icon.Image!).Object }.Sized(52, 52),
            title.Object.Sized(flexible: 1), amount,
        },
    };

    /// <summary>The number that is seen stays until its time is over.</summary>
    public void UpdateDisplayStats(Member netMember, HeroResource activeHero, CharacterData characterData)
    {
        heroStats = HeroStatList.GetStats(netMember, activeHero, characterData);
        name.PlainText = activeHero.Name;
        about.Text = $"{characterData.Name().Localize()} · {"[LEVEL_N]".Localize(activeHero.Level.Localize())}";
        kingdom.PlainText = LocalizationUtility.GetUgcSafeString(netMember.KingdomNameCachedUgcString, netMember);
        kingdom.Object.SetActive(netMember.IsInKingdom);
    }

    protected override void OnStarted() => Engine.Tasks.Start(ShowStatsAsync().PausedWith(this), under: Object);

    IEnumerator<Wait> ShowStatsAsync()
    {
        for (var i = 0; ; i = (i + 1) % shown.Length)
        {
            icon.SetImageAddress(AssetAddressUtility.CharacterStatIcon(shown[i].Icon));
            title.SetLocalizedText(shown[i].Title);
            amount.Text = shown[i].Value(heroStats).Localize();
            yield return Wait.For(Engine.Tweens.Start(group, Tweened.GroupAlpha, 1, FadeDuration));
            yield return Wait.Seconds(HoldDuration);
            yield return Wait.For(Engine.Tweens.Start(group, Tweened.GroupAlpha, 0, FadeDuration));
        }
    }
}
