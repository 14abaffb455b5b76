namespace Ostrevan.Client;

/// <summary>What a hero is worth, and a few pages with all the numbers behind it.</summary>
public sealed partial class CharacterStatsTile : VyrnBehaviour, IListSource
{
    const string InactiveColor = "Text_Detail_Light";

    /// <summary>So many of the primary stats stay in sight, whichever page is open.</summary>
    const int StatsInSight = 3;

    static readonly string[] primaryStats = ["Power", "Speed", "Vitality", "Damage", "Armor", "Resistance", "Block"];

    readonly List<CharacterSimpleDisplayStatData> offenseStats = [], defenseStats = [], utilityStats = [];
    TaskHandle cycleDisplayHandle;

    public enum SecondaryDisplayModeType { Invalid = -1, Primary_Stats, Offense_Stats, Defense_Stats, Utility_Stats, Masteries, Count }

    public Label? GearScoreLabel { get; init; }
    public required Label HeaderLabel { get; init; }
    public required CycleValueInt DisplayCycle { get; init; }
    /// <summary>By page.</summary>
    public required IReadOnlyList<CanvasGroupController> SecondaryDisplays { get; init; }
    public required IReadOnlyList<CharacterSimpleStatDisplay> StatDisplays { get; init; }
    public required IReadOnlyList<CharacterSimpleStatDisplay> StatDisplayMasteries { get; init; }
    public required ListView SecondaryStatScroller { get; init; }
    /// <summary>Seconds for a full fade.</summary>
    public float SecondaryDisplayTransitionDurationIn { get; init; } = 0.25f;
    public float SecondaryDisplayTransitionDurationOut { get; init; } = 0.15f;

    public SecondaryDisplayModeType StartDisplayMode { get; private set; }
    public SecondaryDisplayModeType CurrentDisplayMode { get; private set; } = SecondaryDisplayModeType.Invalid;
    public CharacterStats? HeroCharacterStats { get; private set; }
    /// <summary>The list that was shown last.</summary>
    public IReadOnlyList<CharacterSimpleDisplayStatData> CurrentSecondaryDisplayStats { get; private set; } = [];

    /// <param name="startDisplayMode">Invalid for the page that the tile began with before.</param>
    public void Initialise(
        CharacterStats heroCharacterStats, int gearScore, SecondaryDisplayModeType startDisplayMode = SecondaryDisplayModeType.Invalid)
    {
        if (startDisplayMode != SecondaryDisplayModeType.Invalid) StartDisplayMode = startDisplayMode;
        if (!((int)StartDisplayMode).IsInRange(SecondaryDisplays.Count))
            throw new ArgumentException($"Invalid display mode: {StartDisplayMode}");
        DisplayCycle.Init((int)StartDisplayMode, SecondaryDisplays.Count, 0);
        DisplayCycle.OnValueChanged -= CycleIntDisplay;
        DisplayCycle.OnValueChanged += CycleIntDisplay;
        SecondaryStatScroller.Source = this;
        RefreshDisplay(heroCharacterStats, gearScore, reloadStats: false);
        cycleDisplayHandle.Kill();
        SecondaryDisplays.Deactivate();
        foreach (var page in SecondaryDisplays) page.SetAlpha(0);
        SetDisplayActive((int)StartDisplayMode);
    }

    public void RefreshDisplay(CharacterStats heroCharacterStats, int gearScore, bool reloadStats)
    {
        HeroCharacterStats = heroCharacterStats;
        GearScoreLabel?.SetLocalizedText(gearScore);
        foreach (var list in new[] { offenseStats, defenseStats, utilityStats }) list.Clear();
        foreach (var (type, stat) in heroCharacterStats.GetDisplayableSecondaryStats(includeIfZero: true))
            GetStats(type).Add(ColorStatValue(stat));
        if (reloadStats) SecondaryStatScroller.ReloadInPlace();
        RefreshDisplay();
    }

    public void RefreshDisplay()
    {
        if (HeroCharacterStats is not { } stats) return;
        int[] values = [stats.Power, stats.Speed, stats.Vitality, stats.GetDisplayDamage(), stats.Armor, stats.Resistance, stats.Block];
        foreach (var (at, name) in primaryStats.Index())
        {
            var key = name.ToUpperInvariant();
            StatDisplays[at].SetDataWithBase(values[at].Localize(), name);
            StatDisplays[at].SetToolTipData($"[{key}_HEADER]", $"[{key}_TOOLTIP]");
        }
        for (var i = 0; i < StatDisplayMasteries.Count; i++)
        {
            StatDisplayMasteries[i].SetDataWithBase(stats.Masteries.SafeGet(i).Localize(), "masteries", i, smallIcon: false);
            StatDisplayMasteries[i].SetToolTipData($"[STAT_MASTERIES_{i:00}_HEADER]", $"[STAT_MASTERIES_{i:00}_TOOLTIP]");
        }
    }

    public void SetDisplayActive(int displayIndex)
    {
        CurrentDisplayMode = (SecondaryDisplayModeType)displayIndex;
        HeaderLabel.SetLocalizedText($"[{$"{CurrentDisplayMode}".ToUpperInvariant()}_HEADER]");
        var type = CurrentDisplayMode switch
        {
            SecondaryDisplayModeType.Offense_Stats => StatType.Offense,
            SecondaryDisplayModeType.Defense_Stats => StatType.Defense,
            SecondaryDisplayModeType.Utility_Stats => StatType.Utility,
            _ => StatType.None,
        };
        SecondaryStatScroller.Object.SetActive(type != StatType.None);
        if (type != StatType.None)
        {
            CurrentSecondaryDisplayStats = GetStats(type);
            MecUtility.ReloadScrollerWhenActiveInHierarchy(this, SecondaryStatScroller);
        }
        SecondaryDisplays[displayIndex].Activate();
        SecondaryDisplays[displayIndex].BeginFadeInByRate(SecondaryDisplayTransitionDurationIn);
    }

    public void CycleIntDisplay(int newDisplayIndex) =>
        cycleDisplayHandle = Engine.Tasks.StartSingle(CycleAsync(newDisplayIndex), cycleDisplayHandle, under: Object);

    IEnumerator<Wait> CycleAsync(int newDisplayIndex)
    {
        var shown = SecondaryDisplays[(int)CurrentDisplayMode];
        shown.Deactivate();
        yield return Wait.For(shown.BeginFadeOutByRate(SecondaryDisplayTransitionDurationOut));
        SetDisplayActive(newDisplayIndex);
    }

    /// <summary>What the hero has next to nothing of steps back.</summary>
    static CharacterSimpleDisplayStatData ColorStatValue(CharacterSimpleDisplayStatData stat)
    {
        var (name, value) = stat.Value.StartsWith('0') ? (InactiveColor, InactiveColor) : ("Label_Text", "Text_Beige");
        return stat with { Value = TextUtility.ColorString(value, stat.Value), LabelCode = TextUtility.ColorString(name, stat.LabelCode) };
    }

    List<CharacterSimpleDisplayStatData> GetStats(StatType type) => type switch
    {
        StatType.Offense => offenseStats,
        StatType.Defense => defenseStats,
        _ => utilityStats,
    };

    public int GetNumberOfCells(ListView list) => CurrentSecondaryDisplayStats.Count;
    public float GetCellViewSize(ListView list, int dataIndex) =>
        ((RectTransform)CharacterSimpleStatDisplay.Stat.Prototype.Transform).SizeDelta.Y;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(CharacterSimpleStatDisplay.Stat);
        row.SetData(CurrentSecondaryDisplayStats[dataIndex]);
        return row;
    }
}
