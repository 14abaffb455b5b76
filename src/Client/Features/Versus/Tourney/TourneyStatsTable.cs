namespace Ostrevan.Client;

/// <summary>A player's record: in all tourneys of a kind, and in this one.</summary>
public sealed class TourneyStatsTable : VyrnBehaviour
{
    const float NumberWidth = 150;

    static readonly string[] rows = ["[TOURNEY_STAT_POINTS]", "[TOURNEY_STAT_TROPHIES]", "[TOURNEY_STAT_BATTLES]",
        "[TOURNEY_STAT_VICTORIES]", "[TOURNEY_STAT_DEFEATS]"];

    readonly Label[] allTime = CreateNumbers(), thisTourney = CreateNumbers();

    public static TourneyStatsTable Create()
    {
        var table = new TourneyStatsTable();
        Kit.Column(8,
        [
            Line(Kit.Note(""), Number("[TOURNEY_STAT_ALL]"), Number("[TOURNEY_STAT_THIS]")), Kit.Divider(),
            .. rows.Select((name, i) => Line(Kit.Text(name), table.allTime[i], table.thisTourney[i])), Kit.Spacer(),
        ]).Growing().Add(table);
        return table;
    }

    static Label[] CreateNumbers() => [.. rows.Select(_ => Number(""))];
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
            [stats.TotalPoints, trophies, stats.AttackBattles, stats.AttackVictories, stats.AttackDefeats];
        foreach (var (i, number) in numbers.Index()) number.Text = i < values.Length ? values[i].Localize() : "-";
    }
}
