namespace Ostrevan.Client;

/// <summary>All about a hero, to scroll through: who it is, what it masters, and every number that is not zero.</summary>
public partial class HeroStatList : VyrnBehaviour, IListSource
{
    /// <summary>For members who joined before anybody wrote it down.</summary>
    const long EarliestJoinDate = 1612310400;

    readonly List<Row> rows = [];

    /// <param name="Cell">A fixed part of the page.</param>
    protected readonly record struct Row(float Height, ListCell? Cell, CharacterDisplayStatData? Entry = null);

    // What the hero is.

    public void UpdateDisplayStats(Member netMember, HeroResource activeHero, CharacterData characterData) => UpdateDisplay(
        GetStats(netMember, activeHero, characterData), activeHero.Name, activeHero.Level,
        LocalizationUtility.GetUgcSafeString(netMember.KingdomNameCachedUgcString, netMember),
        netMember.KingdomJoinDate, netMember.KingdomId, characterData, activeHero.GetGearScore(), activeHero.Experience);

    /// <summary>With all it wears, as in ordinary battles.</summary>
    public static CharacterStats GetStats(Member member, HeroResource hero, CharacterData data)
    {
        // The spells come with the loadout.
        var progress = new CharacterDataProgress(data, hero.Level, hero.GetGearScore(), ignoreSpells: true);
        hero.ActiveLoadout?.AddAllItemStats(member, progress);
        progress.CalculateStats(addSpellSetBonuses: false);
        return member.ApplyAccountStatModifiers(progress.CurrentStats!, pvpStats: false);
    }

    /// <param name="kingdomName">Empty for who belongs to none.</param>
    public void UpdateDisplay(
        CharacterStats heroStats, string heroName, int level, string kingdomName, long kingdomJoinDate, long kingdomId,
        CharacterData? hero, int gearScore, long experience)
    {
        HeroName.PlainText = heroName;
        HeroLevel.SetLocalizedText("[LEVEL_N]", level.Localize());
        HeroProfessionIcon.SetImageAddress(AssetAddressUtility.ProfessionIcon(hero?.Profession ?? ProfessionType.None));
        HeroProfessionName.SetLocalizedText(hero?.Name() ?? "");
        HeroGearScore.Text = gearScore.Localize();
        // Of others nobody knows how far they are.
        HeroLevelBar.Object.SetActive(experience > 0);
        HeroLevelBar.Initialise(ProgressionUtility.Hero.CurrentLevelProgress(experience), 1);
        ShowCore(heroStats);
        ShowKingdom(kingdomName);
        KingdomProfileButtonGroup.SetActive(kingdomName != "");
        KingdomJoinDate.Object.SetActive(kingdomName != "");
        KingdomJoinDate.SetLocalizedText("[KINGDOM_MEMBER_SINCE_N]", LocalizationManager.LocalizeDate(
            Utc.ConvertToDateTime(kingdomJoinDate == 0 ? EarliestJoinDate : kingdomJoinDate).ToLocalTime()));
        var stats = heroStats.GetDisplayableSecondaryStats(includeIfZero: false).Select(entry => entry.Stat).ToArray();
        SetRows(
        [
            new(440, HeroSummaryCell),
            new(kingdomId != 0 && KingdomProfileButtonGroup.Transform.ChildCount > 0 ? 340 : 240, HeroKingdomCell),
            new(210, HeroMasteriesCell), .. heroStats is { Damage: 0, Power: 0, Armor: 0, Resistance: 0, Block: 0 }
                ? Array.Empty<Row>() : [new Row(250, HeroPrimaryStatsCell)],
            .. stats.Length > 0 ? [new Row(78, null, new("[STATS_HEADER]"))] : Array.Empty<Row>(),
            .. stats.Select(stat => new Row(48, null, stat)),
        ]);
    }

    public void ShowKingdom(string name) => KingdomName.PlainText = name == "" ? "[NOT_IN_KINGDOM]".Localize() : name;

    /// <param name="compareToStats">What the hero would have without what is on it.</param>
    /// <param name="fighter">Whose armour and resistance wear off.</param>
    /// <param name="tellsWhatIsMissing">Shields that the character does not have are told as 0, so that two pages can be compared.</param>
    protected void ShowCore(
        CharacterStats stats, CharacterStats? compareToStats = null, PuzzleCharacter? fighter = null, bool tellsWhatIsMissing = false)
    {
        foreach (var (label, name) in new[] { (HeroPowerAmount, "Power"), (HeroSpeedAmount, "Speed"), (HeroHealthAmount, "Vitality") })
            label.Text = Write(stats.GetDisplayableStat(name, compareToStats));
        for (var i = 0; i < HeroMasteryLevels.Length; i++)
            HeroMasteryLevels[i].Text = Write(stats.GetDisplayableStat("Masteries", compareToStats, i));
        Show(HeroPrimaryStatDamage, "Damage",
            stats.Damage + stats.Power == 0 ? null : stats.GetDamageDisplayableStat(compareToStats, label: StatLabel.Caps));
        Show(HeroPrimaryStatArmor, "Armor", Now("Armor", fighter?.Armor));
        Show(HeroPrimaryStatResistance, "Resistance", Now("Resistance", fighter?.Resistance));
        Show(HeroPrimaryStatBlock, "Block", stats.GetDisplayableStat("Block", compareToStats, label: StatLabel.Caps));

        // Spells also protect who wears nothing.
        CharacterSimpleDisplayStatData? Now(string name, ProgressMaxValue? left) => stats.GetDisplayableStat(
            name, label: StatLabel.Caps, forceGetValue: left is { Current: > 0 }) is { } stat
            ? stat with { Value = left is { } now ? now.Current.Localize() : stat.Value } : null;

        void Show(CharacterBonusStatDisplay display, string name, CharacterSimpleDisplayStatData? stat)
        {
            display.Object.SetActive(stat != null || tellsWhatIsMissing);
            if (stat == null) display.SetData("0", CharacterStatExtensions.BuildStatDisplayName(name, StatLabel.Caps), "");
            else display.SetData(stat.CopyColourTagFromCompareValueToValue().Value, stat.LabelCode, stat.CompareValue);
        }
    }

    static string Write(CharacterSimpleDisplayStatData? stat) => stat == null ? "0"
        : stat.CompareValue == "" ? stat.Value
            : $"{stat.CopyColourTagFromCompareValueToValue().Value}</color> {TextUtility.SizePercentString(60, stat.CompareValue)}";

    // The list.

    protected void SetRows(IEnumerable<Row> next)
    {
        rows.Clear();
        rows.AddRange(next);
        if (HeroDetailScroller.Source == null) HeroDetailScroller.Source = this;
        else HeroDetailScroller.Reload();
    }

    public int GetNumberOfCells(ListView list) => rows.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => rows[dataIndex].Height + GetExtraHeight(rows[dataIndex].Entry);

    /// <summary>For what is too long for its row.</summary>
    protected virtual float GetExtraHeight(CharacterDisplayStatData? entry) => 0;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex) => rows[dataIndex] switch
    {
        { Cell: { } cell } => cell,
        { Entry: CharacterSimpleDisplayStatData stat } => Fill(list.TakeCell(CharacterSimpleStatDisplay.Stat), row => row.SetData(stat)),
        { Entry: CharacterStatusDisplayData status } =>
            Fill(list.TakeCell(CharacterSimpleStatusDisplay.Template), row => row.SetData(status)),
        { Entry: CharacterSpellDisplayData spell } => Fill(list.TakeCell(CharacterSimpleSpellDisplay.Template), row => row.SetData(spell)),
        { Entry: CharacterGearSetEffectDisplayData effect } =>
            Fill(list.TakeCell(CharacterSimpleGearSetEffectDisplay.Template), row => row.SetData(effect)),
        var (_, _, entry) => Fill(list.TakeCell(CharacterSimpleStatDisplay.Header), row => row.SetData("", entry!.LabelCode)),
    };

    static T Fill<T>(T row, Action<T> fill)
    {
        fill(row);
        return row;
    }
}
