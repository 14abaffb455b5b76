namespace Ostrevan.Client;

/// <summary>A player's record: in all tourneys of a kind, and in this one.</summary>
public sealed class TourneyStatsTable : VyrnBehaviour
{
    const float NumberWidth = 150;

    /// <summary>What both columns tell of a player's points, of those whom the player has challenged, and of those who came.</summary>
    static readonly (string? Heading, string[] Rows)[] groups =
    [
        (null, ["[TOURNEY_STAT_POINTS]", "[TOURNEY_STAT_TROPHIES]"]),
        ("[TOURNEY_STAT_ATTACK]", BattleRows), ("[TOURNEY_STAT_DEFENSE]", BattleRows),
    ];

    static string[] BattleRows =>
        ["[TOURNEY_STAT_BATTLES]", "[TOURNEY_STAT_VICTORIES]", "[TOURNEY_STAT_DEFEATS]", "[TOURNEY_STAT_TROPHIES]"];

    readonly Label[] allTime = CreateNumbers(), thisTourney = CreateNumbers();

    public static TourneyStatsTable Create()
    {
        var table = new TourneyStatsTable();
        List<SceneObject> lines = [Line(Kit.Note(""), Number("[TOURNEY_STAT_ALL]"), Number("[TOURNEY_STAT_THIS]")), Kit.Divider()];
        var row = 0;
        foreach (var (heading, names) in groups)
        {
            if (heading != null) lines.Add(Kit.Note(heading).Object);
            foreach (var name in names) lines.Add(Line(Kit.Text(name), table.allTime[row], table.thisTourney[row++]));
        }
        Kit.Column(6, [.. lines, Kit.Spacer()]).Growing().Add(table);
        return table;
    }

    static Label[] CreateNumbers() => [.. groups.SelectMany(group => group.Rows).Select(_ => Number(""))];
    static Label Number(string text) => Kit.Text(text, bold: true, alignment: Anchor.MiddleRight);

    static SceneObject Line(Label name, Label all, Label own) =>
        Kit.Row(12, name.Object.Growing(), all.Object.Sized(NumberWidth), own.Object.Sized(NumberWidth));

    public void SetData((TourneyStatsResource? Stats, int Trophies) all, (TourneyStatsResource? Stats, int Trophies) own)
    {
        Show(allTime, all.Stats, all.Trophies);
        Show(thisTourney, own.Stats, own.Trophies);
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
