namespace Ostrevan.Client;

/// <summary>A player's record: in all tourneys of a kind, and in this one.</summary>
public sealed class TourneyStatsTable : VyrnBehaviour
{
    const float NumberWidth = 130;

    static readonly string[] totals = ["[TOURNEY_STAT_POINTS]", "[TOURNEY_STAT_TROPHIES]"],
        battles = ["[TOURNEY_STAT_BATTLES]", "[TOURNEY_STAT_VICTORIES]", "[TOURNEY_STAT_DEFEATS]", "[TOURNEY_STAT_TROPHIES]"],
        times = ["[TOURNEY_STAT_ALL]", "[TOURNEY_STAT_THIS]"];

    /// <summary>The totals, then the battles with those whom the player has challenged, then with those who came.</summary>
    readonly Label[] allTime = CreateNumbers(), thisTourney = CreateNumbers();

    /// <summary>For a light card. The battles stand on the table itself.</summary>
    public SceneObject Totals { get; private set; } = null!;

    /// <summary>The columns of those who came, and the trophies of each side: of one alone they are the total.</summary>
    SceneObject[] visits = [];

    public static TourneyStatsTable Create()
    {
        var table = new TourneyStatsTable();
        var ever = table.allTime;
        var now = table.thisTourney;
        var defenses = totals.Length + battles.Length;
        table.Totals = Kit.Column(4, [Line("", [.. times.Select(Heading)]),
            .. totals.Select((name, row) => Line(name, ever[row], now[row]))]);
        foreach (var label in table.Totals.GetComponentsInChildren<Label>(includeInactive: true)) label.Color = Palette.Ink;
        var visitors = Group("[TOURNEY_STAT_DEFENSE]");
        var visitTimes = Array.ConvertAll(times, Heading);
        SceneObject[] lines = [.. battles.Select((name, row) => Line(name, ever[totals.Length + row], now[totals.Length + row],
            ever[defenses + row], now[defenses + row]))];
        table.visits = [visitors, .. visitTimes.Concat(ever[defenses..]).Concat(now[defenses..]).Select(label => label.Object), lines[^1]];
        Kit.Column(8,
        [
            Kit.Row(12, Kit.Note("").Object.Growing(), Group("[TOURNEY_STAT_ATTACK]"), visitors),
            Line("", [.. times.Select(Heading), .. visitTimes]), Kit.Divider(), .. lines,
        ]).Growing().Add(table);
        return table;
    }

    static Label[] CreateNumbers() =>
        [.. Enumerable.Range(0, totals.Length + 2 * battles.Length).Select(_ => Number(Kit.Text("", bold: true)))];

    static Label Heading(string text) => Number(Kit.Note(text));
    static SceneObject Group(string name) => Number(Kit.Text(name, bold: true)).Object.Sized(2 * NumberWidth + 12);

    static Label Number(Label label)
    {
        label.Alignment = Anchor.MiddleRight;
        label.Wraps = false;
        label.Shrinks = true;
        return label;
    }

    static SceneObject Line(string name, params Label[] numbers) =>
        Kit.Row(12, [Kit.Text(name).Object.Growing(), .. numbers.Select(number => number.Object.Sized(NumberWidth))]);

    public void SetData((TourneyStatsResource? Stats, int Trophies) all, (TourneyStatsResource? Stats, int Trophies) own)
    {
        Show(allTime, all.Stats, all.Trophies);
        Show(thisTourney, own.Stats, own.Trophies);
        foreach (var part in visits) part.SetActive(all.Stats?.DefenseBattles > 0);
    }

    static void Show(Label[] numbers, TourneyStatsResource? stats, int trophies)
    {
        int[] values = stats == null ? [] :
        [
            stats.TotalPoints, trophies,
            stats.AttackBattles, stats.AttackVictories, stats.AttackDefeats, stats.AttackTrophies,
            stats.DefenseBattles, stats.DefenseVictories, stats.DefenseDefeats, stats.DefenseTrophies,
        ];
        foreach (var (i, number) in numbers.Index()) number.Text = i < values.Length ? values[i].Localize() : "-";
    }
}
