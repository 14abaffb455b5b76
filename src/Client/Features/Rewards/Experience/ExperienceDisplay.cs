using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Beside a reward of experience: who gets it, and how it fills level after level. What is too much for the hero goes to the
/// citadel.</summary>
public sealed class ExperienceDisplay : VyrnBehaviour
{
    const float SlideOut = 100;

    TaskHandle xpUpdateTask;

    public required CanvasGroupController HeroXpPortrait { get; init; }
    public required TWImage Portrait { get; init; }
    public required Label LevelLabel { get; init; }
    public required ParticleSystem LevelUpEffect { get; init; }
    public required ProgressBar Bar { get; init; }
    public required VIPXpProgressBar VipXpBar { get; init; }
    public required LevelUpBanner LevelUp { get; init; }

    public float PortraitAppearTime { get; set; } = 0.15f;
    public float XpWaitBeforeTickUpTime { get; set; } = 0.25f;
    public float XpTickUpTime { get; set; } = 0.25f;

    public bool IsPlaying => xpUpdateTask.IsRunning;

    public static ExperienceDisplay Create()
    {
        const float height = 104, barWidth = 380;
        var portrait = Kit.Icon("SA_MenuIcons[star]", height);
        var level = Kit.Text("", bold: true);
        var bar = ProgressBar.Create("bar_brass", barWidth, isTold: true);
        var vip = VIPXpProgressBar.Create(barWidth);
        var effect = RewardShine.CreateSparkle();
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0, BlocksRaycasts = false } };
        vip.Alpha = 0;
        var display = new ExperienceDisplay
        {
            HeroXpPortrait = group, Portrait = new TWImage { Image = portrait }, LevelLabel = level, Bar = bar, VipXpBar = vip,
            LevelUp = LevelUpBanner.Create(), LevelUpEffect = effect,
        };
        var card = Kit.Row(18, portrait, Kit.Column(6, level, bar)).Placed(new Vector2(0.5f));
        ((RectTransform)card.Transform).SizeDelta = new Vector2(barWidth + 140, height);
        foreach (var part in (Component[])[group, group.CanvasGroup, display.Portrait]) card.Add(part);
        portrait.Object.Add(effect.Object.Parent!);
        _ = new SceneObject("Experience",
            new RectTransform()) { display, card, vip.Object.Placed(new Vector2(0.5f)) }.Sized(height: height);
        return display;
    }

    /// <summary>Does nothing for other rewards.</summary>
    /// <param name="levelUpRewards">What the hero's new level has opened.</param>
    public void Play(ResourceChange reward, Member member, IReadOnlyList<ResourceChange> levelUpRewards)
    {
        var play = reward switch
        {
            ChangeExperienceAdd experience when member.GetActiveHero() is { } hero =>
                PlayExperienceGainedAsync(experience.GetXPComponents(hero, member), hero, member, levelUpRewards),
            ChangeIntAdd { ResourceType: "VipExperience" } vip => PlayVIPExperienceGainedAsync(vip.Value, member.VIPExperience),
            _ => null,
        };
        if (play != null) xpUpdateTask = Engine.Tasks.StartSingle(play, xpUpdateTask, under: Object);
    }

    public void Hide()
    {
        foreach (var group in (CanvasGroup?[])[HeroXpPortrait.CanvasGroup, VipXpBar.CanvasGroup])
        {
            if (group is not { Alpha: > 0 }) continue;
            Engine.Tweens.Start(group, Tweened.GroupAlpha, 0, PortraitAppearTime);
            Engine.Tweens.Start(group.Transform, Tweened.LocalPosition, group.Transform.LocalPosition + new Vector3(SlideOut, 0, 0),
                PortraitAppearTime, new TweenOptions(Ease.CubicOut));
        }
    }

    IEnumerator<Wait> PlayExperienceGainedAsync(
        (long Hero, long Citadel) gain, HeroResource hero, Member member, IReadOnlyList<ResourceChange> levelUpRewards)
    {
        try
        {
            if (gain.Hero > 0)
            {
                Portrait.SetImageAddress(
                    AssetAddressUtility.HeroPortrait(DataManager<CharacterData>.Get(hero.CharacterId)?.FileBase, hero.SkinId));
                LevelStep[] steps = [.. ExperienceTrack.Hero.Follow(hero.Experience, gain.Hero)];
                Begin(steps[0]);
                yield return Wait.For(Appear(HeroXpPortrait.CanvasGroup!));
                yield return Wait.Seconds(XpWaitBeforeTickUpTime);
                yield return Wait.For(FillAsync(steps, level => CelebrateHero(level, level == steps[^1].Level ? levelUpRewards : [])));
            }
            if (gain.Citadel > 0 && member.TryGetFollower(Constants.Followers.CitadelHash, out var citadel))
            {
                Portrait.SetImageAddress(AssetAddressUtility.CitadelFollowerPortrait("Citadel"));
                LevelStep[] steps = [.. ExperienceTrack.Citadel.Follow(citadel.Experience, gain.Citadel)];
                Begin(steps[0]);
                if (gain.Hero <= 0) yield return Wait.For(Appear(HeroXpPortrait.CanvasGroup!));
                yield return Wait.Seconds(XpWaitBeforeTickUpTime);
                yield return Wait.For(FillAsync(steps, PlayLevelUpEffect));
            }
        }
        finally
        {
            GameNotificationMenu.EnableNotificationContext(GameNotificationContext.HeroLevelUp);
        }
    }

    void Begin(LevelStep first)
    {
        ShowLevel(first.Level);
        ShowBar(first);
    }

    void ShowLevel(int level) => LevelLabel.SetLocalizedText("[LEVEL_N]", level);

    /// <summary>In the highest level it stays full.</summary>
    void ShowBar(LevelStep step)
    {
        if (!step.IsHighest) Bar.Initialise(step.From, step.Span);
    }

    IEnumerator<Wait> FillAsync(LevelStep[] steps, Func<int, TaskHandle> celebrate)
    {
        AudioManager.PostEvent("XPBarFill");
        foreach (var step in steps)
        {
            if (!step.IsFirst)
            {
                yield return Wait.For(celebrate(step.Level));
                ShowBar(step);
            }
            var seconds = step.IsLast ? XpTickUpTime : XpTickUpTime / 2;
            if (!step.IsHighest) Bar.BeginSet(step.To, seconds);
            yield return Wait.Seconds(seconds);
        }
    }

    /// <summary>The menu takes no input meanwhile. The banner is a task of its own, so that the menu is free again however this one
    /// ends.</summary>
    TaskHandle CelebrateHero(int level, IReadOnlyList<ResourceChange> unlocked)
    {
        var banner = LevelUp.Play(level, unlocked);
        Object.GetComponentInParent<VyrnMenu>()?.DoWithBusyRef(banner);
        MecUtility.DoActionWhenDone(this, banner, () => PlayLevelUpEffect(level));
        return banner;
    }

    TaskHandle PlayLevelUpEffect(int level) => Engine.Tasks.Start(
        LevelUpShow.PlayAsync(LevelLabel, Portrait.Image, LevelUpEffect, () => ShowLevel(level)), under: Object);

    IEnumerator<Wait> PlayVIPExperienceGainedAsync(int gain, int experience)
    {
        LevelStep[] steps = [.. ExperienceTrack.Vip.Follow(experience, gain)];
        VipXpBar.SetLevel(steps[0].Level);
        if (steps[0].IsHighest) VipXpBar.SetMaxLevel();
        else VipXpBar.Initialise(steps[0].From, steps[0].Span);
        yield return Wait.For(Appear(VipXpBar.CanvasGroup!));
        yield return Wait.Seconds(XpWaitBeforeTickUpTime);
        if (!steps[0].IsHighest) AudioManager.PostEvent("XPBarFill");
        foreach (var step in steps)
        {
            if (step.IsHighest) VipXpBar.SetMaxLevel();
            if (!step.IsFirst) yield return Wait.For(VipXpBar.PlayLevelUpEffect(step.Level));
            var seconds = step.IsLast ? XpTickUpTime : XpTickUpTime / 2;
            if (!step.IsHighest)
            {
                if (!step.IsFirst) VipXpBar.Initialise(0, step.Span);
                VipXpBar.BeginSet(step.To, seconds);
            }
            yield return Wait.Seconds(seconds);
        }
    }

    Tween Appear(CanvasGroup group)
    {
        var place = (RectTransform)group.Transform;
        place.AnchoredPosition = new Vector2(-SlideOut, 0);
        Engine.Tweens.Start(place, Tweened.AnchoredPosition, Vector2.Zero, PortraitAppearTime, new TweenOptions(Ease.CubicOut));
        return Engine.Tweens.Start(group, Tweened.GroupAlpha, 1, PortraitAppearTime);
    }
}
