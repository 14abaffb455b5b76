using System.Numerics;
using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>An adventure on the list: what it is, how far the player is, and how long there is time.</summary>
public sealed class AdventureSelectTile : ItemRow<AdventureSelectTile.Offer>
{
    const float Height = 420, PictureShare = 0.46f;

    readonly MetroTile tile;
    readonly TWImage portrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label time = Kit.Text("", FontSizes.Note, Palette.Light, bold: true);
    readonly ProgressBar progress = ProgressBar.Create("bar_brass", isTold: true);
    readonly GearScoreRow scores = GearScoreRow.Create();
    readonly DissolveEffect dissolve = new();
    TaskHandle ending;

    public AdventureSelectTile()
    {
        tile = PictureTile.Create(() => Open!(Item.Event.Id), PictureShare, isBelow: false, tile =>
        [
            PictureTile.Line(Kit.Hourglass(time)), tile.TitleText!.Object, tile.SubTitleText!.Object, progress.Object,
            scores.Object,
        ]);
        tile.Object.Add(new SceneObject("Character", new RectTransform()) { portrait, portrait.Image! }
            .Within(new(0.02f, 0.02f), new(PictureShare, 0.94f)));
        tile.Object.Add(dissolve);
        tile.Object.Add(this);
        ((RectTransform)tile.Transform).SizeDelta = new Vector2(0, Height);
    }

    public required Func<Member> FindMember { get; init; }
    public required Action<int> Open { get; init; }
    /// <summary>There is no time left, and the tile has gone.</summary>
    public required Action Ended { get; init; }

    /// <summary>What a tile tells of the player's way.</summary>
    /// <param name="Run">The one that the scores are about.</param>
    readonly record struct Standing(string Subtitle, int Percent, string Text, AdventureEventProgressResource? Run = null);

    protected override void Show(Offer offer)
    {
        var (adventure, map) = offer;
        var member = FindMember();
        var now = FindMember().GetDate();
        var hero = member.GetActiveHero()!;
        var isRunning = adventure.StartDate <= now && now < adventure.EndDate;
        ending.Kill();
        dissolve.EffectFactor = 0;
        var standing = isRunning ? Describe(offer, member, hero) : new("[COMING_SOON]", 0, "[LOCKED]");
        tile.SetLayout(new MetroTile.Config
        {
            BackgroundImageOverride = adventure.BackgroundAddress ?? "", TitleText = adventure.Name ?? "", SubTitleText = standing.Subtitle,
            Locked = !isRunning || !map.HeroCanAccess(hero),
        });
        progress.Initialise(standing.Percent, 100);
        progress.TextValue!.SetLocalizedText(standing.Text);
        scores.Object.SetActive(standing.Run != null);
        if (standing.Run is { } run)
        {
            var difficulty = adventure.GetBattleDifficultyData(run);
            scores.SetData(hero.GetGearScore(), FindNextFight(run, map) is { } fight
                ? MeasuredScores.OfStop(fight.GetRules(), difficulty, hero.Level) : difficulty.OverrideGearScore);
        }
        portrait.SetImageAddress(adventure.DisplayCharacterAddress);
        MecUtility.BeginUpdateCountdownLabel(time, isRunning ? adventure.EndDate : adventure.StartDate, member.GetDateOffset(),
            () => ending = Engine.Tasks.StartSingle(EndAsync(offer), ending, under: Object), isRunning ? "[ENDS_IN_N]" : "[STARTS_IN_N]");
    }

    /// <summary>Talks and goods may come before it.</summary>
    static NodeStepBattle? FindNextFight(AdventureProgressResource run, AdventureData map)
    {
        run.GetNextStep(map, out var nodes, out var step, maxDepth: -1);
        if (nodes is not [var next, ..]) return null;
        var node = map.GetNode(next);
        return node.GetStep<NodeStepBattle>(step)
            ?? (node.ConnectedNodes ?? []).Select(map.GetNextStep<NodeStepBattle>).FirstOrDefault(static fight => fight != null);
    }

    static Standing Describe(Offer offer, Member member, HeroResource hero)
    {
        var (adventure, map) = offer;
        var runs = member.GetAllAdventureEventProgressResources(adventure.Id);
        var run = runs.FindLast(run => run.ActiveDifficulty && !run.RewardCollected || !run.Completed);
        var hasCompleted = runs.Exists(run => run.Completed);
        var done = adventure.Repeatable ? "[REPLAY]" : "[COMPLETE]";
        if (!map.HeroCanAccess(hero) && (adventure.Repeatable || !hasCompleted))
            return new("[AVAILABLE]", 0, "[LEVEL_N_REQUIRED]".Localize(map.LevelRequired));
        return run switch
        {
            null when hasCompleted => new("[AVAILABLE]", 100, done),
            null => new("[AVAILABLE]", 0, "[NOT_STARTED]"),
            { Completed: true, RewardCollected: true } => new("[COMPLETE]", 100, done),
            { Completed: true } => new("[COMPLETE]", 100, Tell(100)),
            _ => new("[IN_PROGRESS]", run.GetPercentCompleted(map), Tell(run.GetPercentCompleted(map)), run),
        };

        static string Tell(int percent) => "[N_PERCENT_COMPLETE]".Localize(percent);
    }

    /// <summary>One that has begun goes on; one that is over falls to dust.</summary>
    IEnumerator<Wait> EndAsync(Offer offer)
    {
        yield return Wait.NextFrame;
        if (FindMember().GetDate() >= offer.Event.EndDate)
        {
            tile.Interactable = false;
            yield return Wait.For(dissolve.Play());
            Ended();
        }
        else Show(offer);
    }

    public sealed record Offer(AdventureEventData Event, AdventureData Map);
}
