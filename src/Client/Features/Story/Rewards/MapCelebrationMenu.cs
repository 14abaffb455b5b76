using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Celebrates something over its place on the map: the rewards fly out of it.</summary>
public abstract partial class MapCelebrationMenu : VyrnMenu
{
    const float ArrivalSeconds = 0.5f;

    Template? rewardTemplate;
    TaskHandle sequence;

    public FlyingRewards Rewards { get; private set; } = null!;
    public CanvasGroupController RewardCanvasGroup { get; private set; } = null!;
    public MenuTransition ShowTitleTransition { get; private set; } = null!;
    public MenuTransition ShowRewardsLabelGroup { get; private set; } = null!;
    public MenuTransition PopRewardsLabelGroup { get; private set; } = null!;
    public MenuTransition ContinueTextShowTransition { get; private set; } = null!;
    public Label ChapterNameLabel { get; private set; } = null!;
    public Label PartCompleteLabel { get; private set; } = null!;
    public CanvasGroupController PartCompleteLabelCanvasGroupController { get; private set; } = null!;
    /// <summary>Where the part was played.</summary>
    public MapLitterContainer? MapLitterTile { get; protected set; }

    protected bool IsShowingRewards => sequence.IsRunning;
    public override bool InputBlocked => base.InputBlocked || IsShowingRewards;

    public override bool HoldsNoticesBack => true;

    protected static WorldMapController? Map => WorldMapController.Inst.IfExists();

    public override void OnPush()
    {
        ConversationMenu.CloseCurrent();
        base.OnPush();
    }

    protected IEnumerator<Wait> LoadRewardsAsync(IReadOnlyList<ResourceChange> rewards)
    {
        BeginLoadAssetReference(EntryAddress, template => rewardTemplate = template);
        foreach (var transition in (MenuTransition[])[ContinueTextShowTransition, ShowTitleTransition, ShowRewardsLabelGroup])
            transition.InstantReset();
        yield return Wait.While(() => rewardTemplate == null);
        RewardCanvasGroup.SetAlpha(0);
        RewardCanvasGroup.Deactivate();
        Rewards.OnCollectablePressed = ShowDetails;
        Rewards.SetData(FlyingRewards.Sort(rewards), rewardTemplate!, NetMember);
    }

    /// <summary>Beside what it would take the place of.</summary>
    void ShowDetails(ICollectable won) =>
        Send(CollectableKind.Of(won).Messages.ShowDetails, won.CreateLoadoutProgress(NetMember!.GetActiveHero()!.Level));

    /// <summary>What happens there before the rewards fly.</summary>
    protected virtual IEnumerator<Wait> ShowPlaceAsync()
    {
        Celebrate(strength: 0.7f);
        yield break;
    }

    protected TaskHandle BeginRewards() =>
        sequence = Engine.Tasks.StartSingle(RewardsSequenceAsync(), sequence, SingleRule.Keep, under: Object);

    IEnumerator<Wait> RewardsSequenceAsync()
    {
        AudioManager.PostEvent("BossAnnouncement_End");
        if (Map is { } map)
        {
            if (MapLitterTile.Exists()) map.BeginMoveCameraOverPosition(
                (MapLitterTile.MapLitterObject.IfExists() ?? MapLitterTile.Object).Transform.Position, canDragTarget: false);
            map.SetToRewardsLevel();
        }
        yield return Wait.Seconds(ArrivalSeconds);
        yield return Wait.While(() => Map is { IsCameraBlending: true });
        yield return Wait.For(ShowPlaceAsync());
        Rewards.Gather(FindStart());
        yield return Wait.For(ShowTitleTransition.BeginTransition());
        yield return Wait.For(ShowRewardsLabelGroup.BeginTransition());
        yield return Wait.For(Rewards.FlyAsync());
        RewardCanvasGroup.Activate();
        yield return Wait.For(PopRewardsLabelGroup.BeginTransition());
        ContinueTextShowTransition.BeginTransition();
    }

    /// <summary>Where the marker is seen, in the row's own coordinates.</summary>
    Vector3 FindStart()
    {
        var size = Rectangle!.Size;
        var place = size / 2;
        if (MapLitterTile.Exists() && Map?.CameraBrain?.OutputCamera is { } camera)
        {
            var seen = camera.WorldToViewport(MapLitterTile.Transform.Position);
            place = size * new Vector2(seen.X - 0.5f, seen.Y - 0.5f);
        }
        return Rewards.Row.Transform.ToLocal(Transform.ToWorldPoint(new Vector3(place, 0)));
    }

    protected virtual void SkipRewardPush()
    {
        sequence.Kill();
        Rewards.Land();
        ContinueTextShowTransition.InstantSkip();
        ShowTitleTransition.InstantSkip();
        ShowRewardsLabelGroup.KillTransition();
        PopRewardsLabelGroup.InstantSkip();
        RewardCanvasGroup.Activate();
    }

    protected static void Celebrate(float strength)
    {
        ControllerManager.Inst?.VibrateController(strength, duration: 0.25f);
        AudioManager.PostEvent("star_upgrade");
    }
}
