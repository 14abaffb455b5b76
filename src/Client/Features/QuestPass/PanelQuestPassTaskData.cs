namespace Ostrevan.Client;

/// <summary>A task of the quest pass. A press leads to where it can be done.</summary>
public sealed class PanelQuestPassTaskData : ItemRow<(TaskResource Task, TaskData? Data)>
{
    const float Height = 122, IconSize = 56, KindWidth = 110, RewardWidth = 96, MarkSize = 40;

    readonly TWImage icon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly ProgressBar bar = ProgressBar.Create("bar_brass", height: 26, isTold: true);
    readonly Label name = Kit.Text(""), help = Kit.Note(""), kind = Kit.Note(""),
        reward = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
    readonly SceneObject way = Kit.Icon("SA_MenuIcons[next]", MarkSize).Object,
        done = Kit.Icon("SA_CommonComponents[check]", MarkSize).Object;
    readonly Button button;

    public PanelQuestPassTaskData()
    {
        reward.Wraps = false;
        foreach (var note in new[] { help, kind }) (note.Wraps, note.MinimumSize) = (false, 12);
        var picture = new SceneObject("Icon", new RectTransform()) { icon, icon.Image! }.Sized(IconSize, IconSize);
        var row = Kit.ListRow(
            this, Go, picture,
            Kit.Column(4, name.Object, help.Object, Kit.Row(12, kind.Object.Sized(KindWidth), bar.Object.Growing())).Growing(),
            reward.Object.Sized(RewardWidth),
            new SceneObject("Mark", new RectTransform())
            {
                Kit.Stretched(way.GetComponent<Image>()!).Object, Kit.Stretched(done.GetComponent<Image>()!).Object,
            }.Sized(MarkSize, MarkSize));
        ((RectTransform)row.Transform).SizeDelta = new(0, Height);
        button = row.GetComponent<Button>()!;
    }

    public required Func<Member> GetMember { get; init; }
    string? Link => Item.Data == null ? null : GameVariables.Inst.GetTaskDeepLink(Item.Data);

    protected override void Show((TaskResource Task, TaskData? Data) item)
    {
        var (task, data) = item;
        if (data == null) return;
        icon.SetImageAddress($"SA_MenuIcons[{data.IconFileBase}]");
        name.Text = Chances.Describe(data, task, GetMember(), QuestPassTaskPanel.FindEnd(task.Context, GetMember().GetDate()));
        help.Text = data.HelpText();
        kind.SetLocalizedText($"[{task.Context.ToUpperInvariant()}]");
        kind.Color = ColorPaletteManager.GetColorForTaskContext(task.Context);
        bar.Initialise(Math.Min(task.Count, data.Amount), data.Amount);
        var horns = (data.Rewards ?? []).GetResourceRewardChanges().FirstOrDefault();
        reward.Text = RewardUtility.GetDisplayResourceRewards(horns, iconFirst: true);
        var canGo = !task.Collected && Link is { } link
            && DeepLinkUtility.CanAccessDeepLink(GetMember(), DeepLinkUtility.CreateDeepLinkQueryString(link));
        button.Interactable = canGo;
        way.SetActive(canGo);
        done.SetActive(task.Collected);
    }

    void Go()
    {
        if (Link is { } link) DeepLinkUtility.TryNavigateToDeeplink(DeepLinkUtility.CreateDeepLinkQueryString(link), GetMember());
    }
}
