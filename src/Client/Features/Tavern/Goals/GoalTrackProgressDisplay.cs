namespace Ostrevan.Client;

/// <summary>How many steps of a track are behind the player, and what the next one is.</summary>
sealed class GoalTrackProgressDisplay : ItemRow<GoalTrack>
{
    const float IconSize = 56, StepSize = 28, StepGap = 8, TrackWidth = 180, CountWidth = 150;

    readonly TWImage icon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label description = Kit.Text(""), count = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
    readonly SceneObject track = Kit.Row(StepGap);
    readonly List<Image> steps = [];

    public GoalTrackProgressDisplay()
    {
        description.MinimumSize = 14;
        count.Wraps = false;
        track.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var picture = new SceneObject("Icon", new RectTransform()) { icon, icon.Image! }.Sized(IconSize, IconSize);
        Kit.ListRow(this, picture, description.Object.Growing(), track.Sized(TrackWidth), count.Object.Sized(CountWidth));
    }

    protected override void Show(GoalTrack item)
    {
        while (steps.Count < item.Steps.Count)
        {
            steps.Add(Kit.Icon("SA_CommonComponents[pip_off]", StepSize));
            track.Add(steps[^1].Object);
        }
        foreach (var (index, step) in steps.Index())
        {
            step.Object.SetActive(index < item.Steps.Count);
            step.Sprite = Kit.Sprite(index < item.Reached ? "SA_CommonComponents[pip]" : "SA_CommonComponents[pip_off]");
        }
        if (item.Current.GetTaskData() is not { } task) return;
        icon.SetImageAddress($"SA_MenuIcons[{task.IconFileBase}]");
        description.Text = task.Description();
        var done = item.Current.Completed ? task.Amount : Math.Min(item.Current.Count, task.Amount);
        count.SetLocalizedText("[BOUNTY_PROGRESS_N_N]", done.Localize(), task.Amount.Localize());
    }
}
